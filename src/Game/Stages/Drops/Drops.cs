namespace Game;

/// <summary>What a kill is worth at a stage. Many rewards are priced in these amounts.</summary>
public static class Drops
{
    private const float CurveBase = 10;
    private const int SteepExpStages = 50;
    private const int SpiritStoneDoublings = 39;
    private const decimal SlowSpiritStoneGrowth = 1.01m;

    /// <param name="stage">Counted from 1.</param>
    public static decimal CalGoldByStage(int stage)
    {
        stage = Math.Max(stage, 1);
        var gold = MathF.Pow(stage, 2.02f) * CurveBase * MathF.Pow(1.3f, (stage - 1) / Stages.StagePerChapter);
        return Math.Round(Amounts.SafeToDecimal(stage % Stages.StagesPerBlock == 0 ? gold * 1.5f : gold));
    }

    /// <param name="stage">Counted from 1.</param>
    public static decimal CalExpByStage(int stage)
    {
        stage = Math.Max(stage, 1);
        var exp =
            Math.Pow(Math.Min(stage, SteepExpStages), 1.9)
            * CurveBase
            * Math.Pow(Math.Max(1, (double)stage / SteepExpStages), 1.3);
        return Math.Round(Amounts.SafeToDecimal(stage % Stages.StagesPerBlock == 0 ? exp * 1.5 : exp));
    }

    public static decimal CalGoldByNowStage() => CalGoldByStage(Stages.Now + 1);

    public static decimal CalExpByNowStage() => CalExpByStage(Stages.Now + 1);

    public static decimal CalGoldByClearStage() => CalGoldByStage(Stages.Cleared);

    public static decimal CalExpByClearStage() => CalExpByStage(Stages.Cleared);

    public static decimal GetEffectiveGoldPerKill(bool includeFever) =>
        CalGoldByNowStage() * AmountFactor(StatString.GoldAmount, includeFever);

    public static decimal GetEffectiveExpPerKill(bool includeFever) =>
        CalExpByNowStage() * AmountFactor(StatString.ExpAmount, includeFever);

    public static float GetEffectiveDropPercent(float percent) =>
        percent * (1 + StatManager.Instance.Stats.Final(StatString.ItemP));

    /// <summary>It doubles with every chapter, and from the forty-first on grows slowly.</summary>
    public static decimal CalSpiritStoneDropAmount(int stageIndex)
    {
        var chapter = Stages.ChapterOf(Math.Max(stageIndex, 0));
        decimal amount = 16L << Math.Min(chapter, SpiritStoneDoublings);
        for (var slow = SpiritStoneDoublings; slow < chapter; slow++)
            amount *= SlowSpiritStoneGrowth;
        return Math.Floor(amount);
    }

    /// <summary>How much of an item one drop brings at a stage, without any bonus.</summary>
    public static decimal AmountOf(MoneyVisualType item, int stageIndex) =>
        item switch
        {
            MoneyVisualType.Gold => CalGoldByStage(stageIndex + 1),
            MoneyVisualType.Exp => CalExpByStage(stageIndex + 1),
            MoneyVisualType.EnchantStone => 2 * (stageIndex + 1),
            MoneyVisualType.Part => 3 * (stageIndex + 1),
            MoneyVisualType.SpiritStone => CalSpiritStoneDropAmount(stageIndex),
            >= MoneyVisualType.MaterialHelmet and <= MoneyVisualType.MaterialBoots => 5 * (stageIndex + 1),
            _ => 1,
        };

    /// <summary>What the player's bonus makes of gold or experience. Only kills count a running fever.</summary>
    public static decimal AmountFactor(StatString key, bool includeFever = false)
    {
        var stat = StatManager.Instance.Stats.GetStat<DropAmountStat>(key);
        return (decimal)(1 + (float)(includeFever ? stat.GetFinalValue() : stat.GetFinalValueWithoutFever()));
    }
}
