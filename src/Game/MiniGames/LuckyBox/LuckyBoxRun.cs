namespace Game;

/// <summary>One run, from a stake that is already taken to an explosion or a payout, which it grants.</summary>
public sealed class LuckyBoxRun(int stake, Random random)
{
    public const int StageSeconds = 20;

    /// <summary>The stage whose box is opened next, from 1.</summary>
    public int Stage { get; private set; } = 1;
    public decimal Multiplier { get; private set; } = 1;
    public bool IsOver { get; private set; }
    public bool HasExploded { get; private set; }
    public bool CanCashOut => !IsOver && Stage > 1;
    public decimal Payout => Math.Round(stake * Multiplier, MidpointRounding.AwayFromZero);

    /// <summary>Risks the box. Surviving the last one cashes out.</summary>
    public void Open()
    {
        if (IsOver)
            return;
        var box = LuckyBox.Stage(Stage);
        IsOver = HasExploded = random.NextSingle() < box.ExplosionChance;
        Multiplier = HasExploded ? 0 : box.Multiplier;
        if (HasExploded)
            return;
        if (Stage < LuckyBox.StageCount)
            Stage++;
        else
            CashOut();
    }

    public void CashOut()
    {
        if (!CanCashOut)
            return;
        IsOver = true;
        var room = int.MaxValue - Items.Amount(LuckyBox.Coins); // a grant that overflows is refused whole
        Rewards.Pay(new Reward(LuckyBox.Coins, Math.Min(Payout, room)));
    }
}
