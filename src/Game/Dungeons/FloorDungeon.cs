/*
 * Runs the dungeons whose progress is one saved number, the count of cleared floors. NextFloor,
 * CanFight and CanSweep derive from it, and Win raises it. Win and Sweep both take the keys
 * through Settle and then pay through PaySweep. SweepPreview uses the same FixedRewards, but
 * states the soul stone as a chance instead of drawing it.
 */
using Engine;
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>A dungeon whose floors are won one after another. Floors count from 0.</summary>
public sealed class FloorDungeon(Func<DB_PlayerGameData, DB_PrefInt> clearedCell, Func<DungeonData, FloorTable> table)
    : Dungeon
{
    private const int RunsPerSoulStone = 100;

    public FloorTable Table => table(Tables);

    /// <summary>How many floors are cleared.</summary>
    public int Cleared => clearedCell(Data).Value;

    /// <summary>The floor to beat; the last one when all are cleared.</summary>
    public int NextFloor => Math.Clamp(Cleared, 0, Table.Floors - 1);

    /// <summary>Otherwise its only floor has no name and no list.</summary>
    public bool HasSeveralFloors => Table.Floors > 1;

    public static string FloorName(int floor) => Texts.Format("DungeonFloor", floor + 1);

    public override string Title(int floor) =>
        HasSeveralFloors ? Texts.Format("DungeonTitle", Name, FloorName(floor)) : Name;

    /// <summary>
    /// With five floors and two cleared, floors 0 to 2 can be fought and 0 to 1 swept. With all
    /// five cleared NextFloor stays at 4, so the last one can be repeated.
    /// </summary>
    public override bool CanFight(int floor) => floor >= 0 && floor <= NextFloor;

    public override bool CanSweep(int floor) => CanFight(floor) && floor < Cleared;

    public override MonsterEntry LeaderOf(int floor) => Table.Bosses[floor % Table.Bosses.Length];

    public override List<Reward> SweepPreview(int floor, int runs)
    {
        var rewards = FixedRewards(floor, runs);
        // A table without soul stones has null here, and the comparison is then false.
        if (floor >= Table.FirstSoulStoneFloor)
            rewards.Add(new Reward(RandomSoulStone, runs) { Chance = 1m / RunsPerSoulStone });
        return rewards;
    }

    /// <summary>Settles a won run.</summary>
    public DungeonResult? Win(int floor) =>
        Settle(
            1,
            () =>
            {
                // Max keeps the count when an earlier floor is won again. The next line reads it
                // after this write, so the run just won counts towards FloorsBeforeRetry.
                clearedCell(Data).Value = Math.Max(Cleared, floor + 1);
                var repeats = Cleared >= Table.FloorsBeforeRetry;
                return PaySweep(floor, 1) with
                {
                    OffersRetry = repeats,
                    OffersNextFloor = repeats && floor + 1 < Table.Floors,
                };
            }
        );

    protected override DungeonResult PaySweep(int floor, int runs)
    {
        var rewards = FixedRewards(floor, runs);
        if (floor >= Table.FirstSoulStoneFloor)
            rewards.AddRange(Rewards.Merge(Enumerable.Range(0, runs).Select(_ => DrawSoulStone())));
        return new DungeonResult(this, floor, Rewards.Pay(rewards));
    }

    /// <summary>Mostly nothing.</summary>
    private static Reward DrawSoulStone()
    {
        if (Data.mineSoulSeed.Int(0, RunsPerSoulStone) != 0)
            return new Reward(Null, 0);
        // The first three stones have 16.7 of 100 each; the remaining 49.9 go to the last.
        var stone = Data.mineSoulSeed.Float(0, 100) switch
        {
            < 16.7f => SoulStoneShort,
            < 33.4f => SoulStoneLong,
            < 50.1f => SoulStoneMagic,
            _ => SoulStoneCastle,
        };
        return new Reward(stone, 1);
    }

    /// <summary>Whole numbers where the player holds whole ones, so that what is shown is what comes.</summary>
    private List<Reward> FixedRewards(int floor, int runs) =>
        [
            .. Table.Rewards.Select(reward => new Reward(
                reward.Type,
                Items.Of(reward.Type)!.Held.Round(AmountOfRun(reward, floor) * runs)
            )),
        ];

    private decimal AmountOfRun(FloorReward reward, int floor)
    {
        var amount = Math.Round(reward.ByStage?.At(Table.StageOf(floor)) ?? reward.First + reward.PerFloor * floor);
        double scaled = RewardFactor * (float)amount;
        // SpiritSoul ignores the reward factor. Hero stones and parts lose their fraction per run,
        // before FixedRewards multiplies by the runs: 3 at a factor of 1.5 gives 4.5, cut to 4, so
        // ten runs pay 40 and not 45.
        return (decimal)(
            reward.Type switch
            {
                SpiritSoul => amount,
                HeroStone or Part => Math.Truncate(scaled),
                _ => scaled,
            }
        );
    }
}
