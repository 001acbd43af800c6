namespace Game;

internal sealed class SocialBadges : BadgeSet
{
    public override void Register(RedDotManager badges)
    {
        badges.RegisterCondition(RedDotKey.MAIL_CHECK, () => MailController.Instance.HasReceivableMail);
        badges.RegisterCondition(RedDotKey.RANK, () => Unlocks.IsOpen(Feature.Rankings) && !StageRankRewards.IsClaimed);
    }
}
