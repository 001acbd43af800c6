namespace Game;

internal sealed class GuildBadges : BadgeSet
{
    public override void Register(RedDotManager badges) =>
        badges.RegisterCondition(
            RedDotKey.GUILD,
            () =>
                Unlocks.IsOpen(Feature.Guild)
                && (DB_PlayerGameData.Ins.guildNo.Value == 0 || DB_PlayerGameData.Ins.guildAttendance.Value == 0)
        );
}
