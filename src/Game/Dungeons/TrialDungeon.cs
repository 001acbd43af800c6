namespace Game;

/// <summary>Monsters without end, each stronger than the last. A run pays by its kills, a sweep by the record.</summary>
public sealed class TrialDungeon : Dungeon
{
    public const int KillsPerBoss = 20;
    public const int TrialSpawnMaxCount = 80;

    /// <summary>A field that stays full for so long ends the run.</summary>
    public const float OverflowSeconds = 5;
    private const double GrowthPerKill = 1.8;
    private const int StagesPerEquipment = 25;
    private const int BestEquipment = 16;
    private const int StagesPerBoxRank = 100;

    private static int ClearStage => Math.Max(Data.clearStage.Value, 0);

    public static MoneyVisualType BoxFor(bool isCore) =>
        RandomRewards.BoxOf((Rank)Math.Min(ClearStage / StagesPerBoxRank, (int)Rank.S), isCore);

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
    public override List<Reward> Preview(int floor) => WithBoxes(GoldFor(1), ExpFor(1));

    public override List<Reward> SweepPreview(int floor, int runs) =>
        WithBoxes(Data.trialBestGold.Value * runs, Data.trialBestExp.Value * runs);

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

    private static List<Reward> WithBoxes(decimal gold, decimal exp) =>
        [
            new(MoneyVisualType.Gold, gold),
            new(MoneyVisualType.Exp, exp),
            new(BoxFor(isCore: false), 0),
            new(BoxFor(isCore: true), 0),
        ];

    /// <summary>Grants bows and cores of one item number, and returns the boxes that stand for them.</summary>
    private static List<Reward> DrawEquipment(int index, int draws, int copies)
    {
        List<Reward> boxes = [];
        for (var draw = 0; draw < draws; draw++)
        {
            var isCore = EquipmentDrops.Cal_equip_type(Math.Min(index, BestEquipment), copies);
            boxes.Add(new Reward(BoxFor(isCore), copies));
        }
        return boxes;
    }

    private DungeonResult Pay(decimal gold, decimal exp, int kills, int bossKills, int runs)
    {
        var given = Rewards.Pay([new(MoneyVisualType.Gold, gold * runs), new(MoneyVisualType.Exp, exp * runs)]);
        var (usual, better) = DrawsFor(kills, bossKills);
        var index = ClearStage / StagesPerEquipment;
        var boxes = Rewards.Merge([.. DrawEquipment(index, usual, runs), .. DrawEquipment(index + 1, better, runs)]);
        return new DungeonResult(this, 0, [.. given, .. boxes.OrderBy(box => box.Type)])
        {
            Kills = (kills, Data.trialBestKill.Value),
        };
    }
}
