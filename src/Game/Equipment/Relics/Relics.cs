using Engine;

namespace Game;

/// <summary>
/// The relic cube: one charge deals an offer of three, of which the player keeps one. The offer is saved when it is
/// paid, and stays until a card is kept.
/// </summary>
public static class Relics
{
    private const int CardCount = 3;
    private const int NoRelic = -1;
    private const int RelicsPerRarity = 5;
    private const int RollsPerPercent = 1000;

    private static readonly int[] KeepsForLevel = [0, 10, 30, 60, 100, 160, 250, 390, 590, 890];
    private static readonly int[] DiamondsByRarity = [10, 15, 20, 100, 500, 1500, 3000];
    private static readonly int[] FirstOffer = [22, 3, 4];

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static IReadOnlyList<RelicDataInfo> Table => Assets.Table<RelicDataInfo>();

    /// <summary>From 0; players see it plus one.</summary>
    public static int CubeLevel => Math.Clamp(Data.relicSummonLevel.Value, 0, TopLevel);

    /// <summary>The share of the way to the next level.</summary>
    public static float LevelProgress =>
        CubeLevel == TopLevel
            ? 1
            : (float)(Data.relicSummonAllCount.Value - KeepsForLevel[CubeLevel])
                / (KeepsForLevel[CubeLevel + 1] - KeepsForLevel[CubeLevel]);

    public static bool IsAutoOpen => CubeLevel > 0;
    public static bool HasOffer => Array.TrueForAll(Data.relicSave, card => card.Value != NoRelic);
    public static bool CanOpen => HasOffer || Charge.CanPay;

    /// <summary>The card that the automatic mode keeps: the highest relic that still has an effect, else the highest.</summary>
    public static int BestCard =>
        Enumerable.Range(0, CardCount).MaxBy(card => (HasEffect(Offered(card)), Offered(card)));

    private static int TopLevel => KeepsForLevel.Length - 1;
    private static bool IsFirstOffer => Data.relicSummonAllCount.Value == 0;
    private static Cost Charge => new(MoneyVisualType.RelicCost, 1);

    public static int Owned(int relic) => Data.relicCount[relic].Value;

    public static bool IsFull(int relic) => Owned(relic) >= Table[relic].maxCount;

    public static int Offered(int card) => Data.relicSave[card].Value;

    /// <summary>The very first offer leaves no choice: its first card is a gift of a high rarity.</summary>
    public static bool IsLocked(int card) => IsFirstOffer && card > 0;

    /// <summary>The diamonds paid in place of a relic that is full.</summary>
    public static int GetChangedia(Rank rarity) => DiamondsByRarity[(int)rarity];

    /// <summary>Makes sure that an offer is pending; only a new one takes a charge.</summary>
    public static bool Deal()
    {
        if (HasOffer)
            return true;
        if (!Charge.Pay())
            return false;
        for (var card = 0; card < CardCount; card++)
            Data.relicSave[card].Value = IsFirstOffer ? FirstOffer[card] : Draw();
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.RelicChange);
        return true;
    }

    public static bool Keep(int card)
    {
        if (!HasOffer || IsLocked(card))
            return false;
        var relic = Offered(card);
        Give(relic, GetChangedia(Table[relic].rarity));
        foreach (var saved in Data.relicSave)
            saved.Value = NoRelic;
        Data.relicSummonCount.Value++;
        Data.relicSummonAllCount.Value++;
        Data.relicPoint.Value++;
        Data.relicPntAcc.Value++;
        if (CubeLevel < TopLevel && Data.relicSummonAllCount.Value >= KeepsForLevel[CubeLevel + 1])
            Data.relicSummonLevel.Value++;

        RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryRelicChange);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryRelicExChange);
        QuestManager.Instance.ProgressQuest("SummonRelic", 1);
        QuestManager.Instance.ProgressQuest("SummonRelic_", 1);
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        return true;
    }

    /// <param name="roll">From 1 to 99,999. One beyond the sum of the odds is the most common rarity.</param>
    public static Rank RarityOf(int roll, int cubeLevel)
    {
        var odds = Assets.Table<RelicSummonInfo>()[cubeLevel].summonPer;
        var threshold = 0f;
        for (var rarity = Rank.D; rarity <= Rank.SSS; rarity++)
        {
            threshold += odds[(int)rarity] * RollsPerPercent;
            if (roll <= threshold)
                return rarity;
        }
        return Rank.D;
    }

    /// <summary>Whether one more copy would strengthen the player.</summary>
    private static bool HasEffect(int relic) => !IsFull(relic) && !StatLimits.IsReached(Table[relic].Stat);

    /// <returns>The diamonds paid because the player has all copies; else 0.</returns>
    internal static int Give(int relic, int diamondsIfFull)
    {
        if (IsFull(relic))
        {
            GameManager.GrantDiamond(diamondsIfFull, DiaGainSource.Relic);
            return diamondsIfFull;
        }
        Data.relicCount[relic].Value++;
        return 0;
    }

    private static int Draw()
    {
        var first = (int)RarityOf(Data.relicSeed.Int(1, 100 * RollsPerPercent), CubeLevel) * RelicsPerRarity;
        return Data.relicSeed.Int(first, first + RelicsPerRarity);
    }
}
