/*
 * Ties a red dot to each mission tab, lit only while the missions are unlocked and something waits
 * to be collected.
 */
namespace Game;

internal sealed class MissionBadges : BadgeSet
{
    private static bool IsOpen => Unlocks.IsOpen(Feature.Missions);

    public override void Register(RedDotManager badges)
    {
        var (daily, weekly, repeat) = (Missions.Daily, Missions.Weekly, Missions.Repeat);
        badges.RegisterCondition(RedDotKey.QUEST_DAILY, () => HasReward(daily));
        badges.RegisterCondition(RedDotKey.QUEST_WEEKLY, () => HasReward(weekly));
        badges.RegisterCondition(RedDotKey.QUEST_REPEAT, () => IsOpen && repeat.CanClaimAny);
    }

    /// <summary>
    /// `CanClaimAny` covers closed boxes but not their bonuses, so these are asked for separately.
    /// </summary>
    private static bool HasReward(PointMissions missions) =>
        IsOpen && (missions.Boxes.CanTakeAnyBonus || missions.CanClaimAny);
}
