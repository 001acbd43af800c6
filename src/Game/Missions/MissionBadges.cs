namespace Game;

internal sealed class MissionBadges : BadgeSet
{
    private const int FirstQuestWithMissions = 55;

    private static bool IsOpen => DB_PlayerGameData.Ins.nowQuestNum.Value >= FirstQuestWithMissions;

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
