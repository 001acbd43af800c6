/*
 * Works on the saved daily and repeat cells directly, but takes goals and rewards from its own
 * tables instead of the mission rows. Missions pay points or diamonds, and points reach steps,
 * which are paid strictly in order through `Pay`. Daily claims and points are read back through
 * `Missions.Daily`, so both views agree on what is claimed and how many boxes are reached.
 */
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>
/// A short mission list with built-in goals and rewards, over the same cells as <see cref="Missions"/>. No screen
/// offers it beside the mission popup: the two would pay different rewards for one claim.
/// </summary>
public static class PanelMissions
{
    private const int RepeatDiamonds = 50;

    // csharpier-ignore
    private static readonly (int Goal, int Points)[] Daily =
        [(10, 20), (500, 10), (1, 30), (10, 10), (1, 20), (10, 10), (10, 20), (1, 20)];
    /// <summary>
    /// Indexed by mission, like the repeat counters.
    /// </summary>
    private static readonly int[] RepeatGoals = [1, 1000, 1, 5, 50, 50, 50, 150, 150, 150, 150];
    private static readonly Reward[][] Steps =
    [
        [new(EventAddMoney1, 1)],
        [new(Diamond, 500)],
        [new(BountyEnter, 1), new(EventAddMoney1, 1)],
        [new(WeaponSummonTicket, 10), new(EventAddMoney1, 2)],
        [new(Diamond, 2000), new(EventAddMoney1, 7)],
    ];

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>
    /// An index outside the table gives 0, which the claim methods take to mean that there is no
    /// such mission.
    /// </summary>
    public static int GetDailyTarget(int mission) => Daily.ElementAtOrDefault(mission).Goal;

    public static int GetDailyReward(int mission) => Daily.ElementAtOrDefault(mission).Points;

    public static int GetRepeatTarget(int mission) => RepeatGoals.ElementAtOrDefault(mission);

    public static IReadOnlyList<Reward> Preview(int step) => Steps[step];

    /// <summary>
    /// Steps count from 0: 60 points reach three boxes, so steps 0, 1 and 2.
    /// </summary>
    public static bool IsReached(int step) => step < Missions.Daily.Boxes.Reached;

    public static void CheckProgress(Quest_type kind, int mission, int count)
    {
        // Weekly missions have no table here. Any other kind that is not daily goes to the repeat
        // counters.
        if (kind == Quest_type.Weekly)
            return;
        (kind == Quest_type.Daily ? Data.dailyMissionCount : Data.repeatMissionCount)[mission].Value += count;
        Missions.NotifyChanged();
    }

    public static void GetDailyQuestReward(int mission)
    {
        var goal = GetDailyTarget(mission);
        if (goal == 0 || Missions.Daily.IsClaimed(mission) || Missions.Daily.Count(mission) < goal)
            return;
        // 1 is the value that `PointMissions.IsClaimed` looks for, so the mission popup shows it
        // as claimed too.
        Data.dailyMissionClear[mission].Value = 1;
        Data.dailyProgressNum.Value += GetDailyReward(mission);
        Missions.NotifyChanged();
    }

    public static void AllGetDailyReward()
    {
        for (var mission = 0; mission < Daily.Length; mission++)
            GetDailyQuestReward(mission);
    }

    public static List<Reward> GetRepeatQuestReward(int mission)
    {
        var goal = GetRepeatTarget(mission);
        if (goal == 0)
            return [];
        var counter = Data.repeatMissionCount[mission];
        // Whole multiples of the goal are paid and the remainder stays: a count of 120 with a goal
        // of 50 pays 2 * 50 = 100 diamonds and leaves 20.
        var given = Rewards.Pay(new Reward(Diamond, RepeatDiamonds).Times(counter.Value / goal), DiaGainSource.Repeat);
        counter.Value %= goal;
        Missions.NotifyChanged();
        return given;
    }

    public static List<Reward> AllGetRepeatReward() =>
        [.. Enumerable.Range(0, RepeatGoals.Length).SelectMany(GetRepeatQuestReward)];

    /// <summary>Pays only the very next step, once its points are reached.</summary>
    public static List<Reward> GetStepReward(int step) => Pay(step, Data.dailyGetBox);

    /// <summary>Pays the reached steps below this one, then claims every daily mission.</summary>
    public static List<Reward> GetAllStepReward(int step)
    {
        // Goes upwards from 0, since each payment makes the next step payable; steps paid before
        // return nothing. Points from the daily claims below come too late for this call.
        List<Reward> given = [.. Enumerable.Range(0, step).SelectMany(GetStepReward)];
        AllGetDailyReward();
        return given;
    }

    public static void GetStepAdsReward(int step, Action<List<Reward>> paid)
    {
        // Checked before the advertisement, so that none is shown for nothing, and again in `Pay`,
        // because the cells may have changed meanwhile.
        if (IsNext(step, Data.dailyGetAdsBox))
            PointBoxes.AfterAdvertisement(() => paid(Pay(step, Data.dailyGetAdsBox)));
    }

    /// <summary>
    /// The cell holds how many steps are paid, which is also the index of the next one. This keeps
    /// a step from being skipped or paid twice.
    /// </summary>
    private static bool IsNext(int step, DB_PrefInt paidSteps) => IsReached(step) && paidSteps.Value == step;

    private static List<Reward> Pay(int step, DB_PrefInt paidSteps)
    {
        if (!IsNext(step, paidSteps))
            return [];
        paidSteps.Value++;
        Missions.NotifyChanged();
        return Rewards.Pay(Steps[step], DiaGainSource.Daily);
    }
}
