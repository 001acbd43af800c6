/*
 * Turns finished missions into points and leaves it to `Boxes` to turn points into items. Both
 * share the `points` cell: `ClaimEach` adds to it, and the boxes compute from it how many are
 * reached. `ClaimAll` opens boxes before it claims, so its order decides what one call pays.
 */
namespace Game;

/// <summary>Daily or weekly missions: each is claimed once, for points that open boxes.</summary>
public sealed class PointMissions : MissionList
{
    private readonly DB_PrefInt[] claimed;
    private readonly DB_PrefInt points;

    private PointMissions(
        Quest_type kind,
        DB_PrefInt[] counters,
        DB_PrefInt[] claimed,
        DB_PrefInt points,
        DB_PrefInt openedBoxes,
        DB_PrefInt bonusBoxes
    )
        : base(kind, counters)
    {
        this.claimed = claimed;
        this.points = points;
        Boxes = new PointBoxes(kind, points, openedBoxes, bonusBoxes);
    }

    public PointBoxes Boxes { get; }
    public int Points => points.Value;

    /// <summary>Once the last box is reached, more points are worth nothing.</summary>
    public bool NeedsPoints => Points < PointBoxes.FullPoints;

    /// <summary>
    /// With full points, finished missions no longer count as something to claim, though `Claim`
    /// would still accept one.
    /// </summary>
    public override bool CanClaimAny => Boxes.CanOpenAny || (NeedsPoints && CanClaimAnyMission());

    public override bool IsClaimed(int mission) => claimed[mission].Value == 1;

    public override MissionGain Claim(int mission) => new([], ClaimEach([mission]));

    /// <summary>Opens the boxes reached so far, then claims the missions; the boxes these reach stay closed.</summary>
    public override MissionGain ClaimAll() =>
        CanClaimAny ? new(Boxes.Open(Boxes.Reached - 1), ClaimEach(Enumerable.Range(0, Rows.Length))) : new([]);

    internal static PointMissions Daily(DB_PlayerGameData data) =>
        new(
            Quest_type.Daily,
            data.dailyMissionCount,
            data.dailyMissionClear,
            data.dailyProgressNum,
            data.dailyGetBox,
            data.dailyGetAdsBox
        );

    internal static PointMissions Weekly(DB_PlayerGameData data) =>
        new(
            Quest_type.Weekly,
            data.weeklyMissionCount,
            data.weeklyMissionClear,
            data.weeklyProgressNum,
            data.weeklyGetBox,
            data.weeklyGetAdsBox
        );

    /// <summary>
    /// Counting stops at the goal, and false spares `Missions.Report` a needless notification. The
    /// last addition may overshoot: 9 of 10 plus 5 gives 14.
    /// </summary>
    internal override bool AddProgress(int mission, int count) =>
        !IsReached(mission) && base.AddProgress(mission, count);

    private int ClaimEach(IEnumerable<int> missions)
    {
        var gained = 0;
        // `CanClaim` is evaluated lazily, right before each mission is claimed, so a mission
        // listed twice would pay once.
        foreach (var mission in missions.Where(CanClaim))
        {
            claimed[mission].Value = 1;
            gained += Rows[mission].Pays;
        }
        // Nothing claimed means no save, no quest progress and no event.
        if (gained == 0)
            return 0;
        points.Value += gained;
        // Counts once per call, however many missions it claimed.
        if (Kind == Quest_type.Daily)
            QuestManager.Instance.ProgressQuest("ClearDailyQuest", 1);
        Missions.SaveClaim();
        return gained;
    }
}
