namespace Game;

/// <summary>The goblins caught in a bounty hunt, counted as if it had begun with the first wave.</summary>
public readonly record struct BountyCatch(int Ordinary, int Golden)
{
    public int Sum => Ordinary + Golden;
}

/// <summary>Waves of goblins against a short clock. A hunt pays by the records, and starts where they end.</summary>
public sealed class BountyDungeon : Dungeon
{
    /// <summary>The golden one follows them.</summary>
    public const int OrdinaryPerWave = 10;
    private const int KillsWorthPerGoblin = 21;
    private const int DiamondsPerGolden = 250;
    private const int MaxDiamonds = 10_000;

    public FloorTable Table => Tables.Bounty;

    public BountyCatch Best =>
        new(Math.Max(Data.bountyGoldBestKill.Value, 0), Math.Max(Data.bountyDiaBestKill.Value, 0));

    /// <summary>The first wave that was never cleared, counted from 0.</summary>
    public int ClearWave => Math.Min(Best.Ordinary / OrdinaryPerWave, Best.Golden);

    public static decimal GoldFor(BountyCatch kills) =>
        kills.Sum * KillsWorthPerGoblin * Drops.CalGoldByClearStage() * Drops.AmountFactor(StatString.GoldAmount);

    public static int DiamondsFor(BountyCatch kills) =>
        (int)Math.Min(kills.Golden * DiamondsPerGolden * RewardFactor, MaxDiamonds);

    public override bool CanFight(int floor) => ClearWave < Table.Floors;

    public override bool CanSweep(int floor) => Best.Ordinary > 0;

    public override MonsterEntry LeaderOf(int floor) => Table.Bosses[0];

    public override List<Reward> SweepPreview(int floor, int runs) =>
        [
            new(MoneyVisualType.Gold, Math.Max(GoldFor(Best), Data.bountyBestGold.Value) * runs),
            new(MoneyVisualType.Diamond, DiamondsFor(Best) * runs),
        ];

    /// <summary>Settles a hunt, however far it came.</summary>
    public DungeonResult? Finish(BountyCatch kills) =>
        Settle(
            1,
            () =>
            {
                var isRecord = kills.Sum > Best.Sum;
                return RecordAndPay(kills, 1) with { OffersRetry = CanFight(0), IsRecord = isRecord };
            }
        );

    protected override DungeonResult PaySweep(int floor, int runs) => RecordAndPay(Best, runs);

    private DungeonResult RecordAndPay(BountyCatch kills, int runs)
    {
        Data.bountyGoldBestKill.Value = Math.Max(Best.Ordinary, kills.Ordinary);
        Data.bountyDiaBestKill.Value = Math.Max(Best.Golden, kills.Golden);
        Data.bountyBestGold.Value = Math.Max(Data.bountyBestGold.Value, GoldFor(kills));
        Data.bountyBestDiamond.Value = Math.Max(Data.bountyBestDiamond.Value, DiamondsFor(kills));
        var given = Rewards.Pay(SweepPreview(0, runs), DiaGainSource.Bounty);
        Missions.Report(Deed.ClearBounty, runs);
        return new DungeonResult(this, 0, given) { Kills = (kills.Sum, Best.Sum) };
    }
}
