namespace Game;

internal sealed class MissionBadges : BadgeSet
{
    private static bool IsOpen => Unlocks.IsOpen(Feature.Missions);

    public override void Register(RedDotManager badges)
    {
        var (daily, weekly, repeat) = (Missions.Daily, Missions.Weekly, Missions.Repeat);
        badges.RegisterCondition(
            RedDotKey.QUEST_DAILY,
            () => IsOpen && (daily.Boxes.CanTakeAnyBonus || daily.CanClaimAny)
        );
        badges.RegisterCondition(RedDotKey.QUEST_WEEKLY, () => IsOpen && weekly.CanClaimAny);
        badges.RegisterCondition(RedDotKey.QUEST_REPEAT, () => IsOpen && repeat.CanClaimAny);
    }
}
