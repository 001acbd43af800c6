namespace Game;

internal sealed class SocialBadges : BadgeSet
{
    public override void Register(RedDotManager badges)
    {
        badges.RegisterCondition(RedDotKey.MAIL_CHECK, () => MailController.Instance.HasReceivableMail);
        // Later than the rankings themselves: a new player has enough to do.
        badges.RegisterCondition(RedDotKey.RANK, () => Unlocks.IsOpen(Feature.Calendar) && !StageRankRewards.IsClaimed);
    }
}
