using Engine;

namespace Game.Screens;

public sealed class ForumPage : GiftPage
{
    protected override OneTimeGift Gift => OneTimeGift.Forum;

    public void OpenForum()
    {
        if (OpenURL.BoardOf(QVGameSetting.Ins.s_url_cafe) is not { Length: > 0 } link)
            return;
        Pay();
        QVServerAction.OpenExternalURL(link);
    }
}

public sealed class ReviewPage : GiftPage
{
    protected override OneTimeGift Gift => OneTimeGift.Review;

    public void OpenStore()
    {
        if (QVServerAction.Ins.GetMarketURL() is not { Length: > 0 } link)
            return;
        PayOnReturn(QVGameSetting.Ins.i_event_review_sec);
        QVServerAction.OpenExternalURL(link);
    }

    public void OpenBoard() => QVServerAction.OpenExternalURL(OpenURL.BoardOf(QVGameSetting.Ins.s_url_event_review));
}

public sealed class ReferralPage : GiftPage
{
    protected override OneTimeGift Gift => OneTimeGift.Referral;

    public void Share()
    {
        if (QVServerAction.Ins.GetRecommendURL() is not { Length: > 0 } link)
            return;
        PayOnReturn(QVGameSetting.Ins.i_event_friend_sec);
        App.Current.Device.Share(Texts.Format("FriendReferralShareMessage", link));
        BaseSimpleToastManager.Instance.SetToast("OptionCopied");
    }
}

public sealed class BugReportPage : Component
{
    public void OpenBoard()
    {
        if (OpenURL.BoardOf(QVGameSetting.Ins.s_url_event_bug) is { Length: > 0 } link)
            App.Current.Device.OpenUrl(link);
    }
}
