namespace Game;

/// <summary>Monsters without end, each stronger than the last. A run pays by its kills, a sweep by the record.</summary>
public sealed class TrialDungeon : Dungeon
{
    public const int KillsPerBoss = 20;
    public const int TrialSpawnMaxCount = 80;

    /// <summary>A field that stays full for so long ends the run.</summary>
    public const float OverflowSeconds = 5;
    private const double GrowthPerKill = 1.8;
    private const int StagesPerGear = 25;
    private const int HighestGear = 16;

    /// <summary>The item number of most gear that a run draws.</summary>
    private static int UsualGear => Math.Min(Math.Max(Data.clearStage.Value, 0) / StagesPerGear, HighestGear);
    private static int BetterGear => Math.Min(UsualGear + 1, HighestGear);

    public static Reward BoxFor(bool isCore) => RandomRewards.BoxOf(UsualGear, isCore);

    /// <summary>Of a monster that comes after so many kills.</summary>
    public static MonsterStatData StatsAfter(int kills, bool isBoss)
    {
        var factor = Math.Pow(GrowthPerKill, kills) * (isBoss ? 3 : 1);
        return new MonsterStatData(AtkPower: 15 * factor, Defense: 0, Hp: 30 * factor);
    }

    public static decimal GoldFor(int kills) =>
        ByKills(Drops.CalGoldByClearStage() * Drops.AmountFactor(StatString.GoldAmount), kills);

    public static decimal ExpFor(int kills) =>
        ByKills(Drops.CalExpByClearStage() * Drops.AmountFactor(StatString.ExpAmount), kills);

    /// <summary>How many pieces of the stage's equipment a run draws, and how many of the next better.</summary>
    public static (int Usual, int Better) DrawsFor(int kills, int bossKills)
    {
        var bossFactor = bossKills * 0.5f + 1;
        var killFactor = kills / KillsPerBoss * 0.05f + 2;
        return (Draws(kills / 5), Draws(kills / 10));

        int Draws(int batches) => (int)MathF.Ceiling(bossFactor * (killFactor * batches));
    }

    public override bool CanFight(int floor) => true;

    public override bool CanSweep(int floor) => Data.trialBestKill.Value > 0;

    public override MonsterEntry LeaderOf(int floor) => Tables.TrialBoss;

    /// <summary>That of a single kill.</summary>
    public override List<Reward> Preview(int floor) =>
        [new(MoneyVisualType.Gold, GoldFor(1)), new(MoneyVisualType.Exp, ExpFor(1)), .. BoxesOfKill()];

    public override List<Reward> SweepPreview(int floor, int runs) =>
        [
            new(MoneyVisualType.Gold, Data.trialBestGold.Value * runs),
            new(MoneyVisualType.Exp, Data.trialBestExp.Value * runs),
            .. BoxesOfKill().Select(box => box with { Amount = 0, Chance = null }),
        ];

    public DungeonResult? Finish(int kills, int bossKills) =>
        Settle(
            1,
            () =>
            {
                var (gold, exp) = (GoldFor(kills), ExpFor(kills));
                var isRecord = kills > Data.trialBestKill.Value;
                if (isRecord)
                    (Data.trialBestKill.Value, Data.trialBestGold.Value, Data.trialBestExp.Value) = (kills, gold, exp);
                Data.trialBestBossKill.Value = Math.Max(Data.trialBestBossKill.Value, bossKills);
                return Pay(gold, exp, kills, bossKills, 1) with { OffersRetry = true, IsRecord = isRecord };
            }
        );

    protected override DungeonResult PaySweep(int floor, int runs) =>
        Pay(
            Data.trialBestGold.Value,
            Data.trialBestExp.Value,
            Data.trialBestKill.Value,
            Data.trialBestBossKill.Value,
            runs
        );

    private static decimal ByKills(decimal perKill, int kills) =>
        perKill * kills * (decimal)(kills * 0.5f * 0.05f + 2) * (kills / KillsPerBoss + 1) / 2;

    /// <summary>With the chances of the first kills. Later ones bring more, as they do of gold.</summary>
    private static IEnumerable<Reward> BoxesOfKill()
    {
        const int kills = 10;
        var (usual, better) = DrawsFor(kills, bossKills: 0);
        return from isCore in new[] { false, true }
            from draws in new[] { (Gear: UsualGear, Count: usual), (Gear: BetterGear, Count: better) }
            group draws.Count * EquipmentDrops.ChanceOf(isCore) / kills by (draws.Gear, isCore) into same
            select RandomRewards.BoxOf(same.Key.Gear, same.Key.isCore, 1) with
            {
                Chance = same.Sum(),
            };
    }

    /// <summary>Grants bows and cores of one item number, and returns the boxes that stand for them.</summary>
    private static Reward[] DrawGear(int number, int draws, int copies) =>
        [
            .. Enumerable
                .Range(0, draws)
                .Select(_ => RandomRewards.BoxOf(number, EquipmentDrops.Cal_equip_type(number, copies), copies)),
        ];

    private DungeonResult Pay(decimal gold, decimal exp, int kills, int bossKills, int runs)
    {
        var given = Rewards.Pay([new(MoneyVisualType.Gold, gold * runs), new(MoneyVisualType.Exp, exp * runs)]);
        var (usual, better) = DrawsFor(kills, bossKills);
        var boxes = Rewards.Merge([.. DrawGear(UsualGear, usual, runs), .. DrawGear(BetterGear, better, runs)]);
        return new DungeonResult(this, 0, [.. given, .. boxes.OrderBy(box => (box.Type, box.Index))])
        {
            Kills = (kills, Data.trialBestKill.Value),
        };
    }
}
