/*
 * Three gift pages that lead to something outside the game and differ in when they pay. The forum
 * page pays on the tap itself; the other two call PayOnReturn with seconds from the game settings,
 * so their gift waits for a long enough absence.
 */
using Engine;

namespace Game.Screens;

// Each is offered only while its page on the web exists.

public sealed class ForumPage : GiftPage
{
    protected override OneTimeGift Gift => OneTimeGift.Forum;

    public void OpenForum()
    {
        Pay();
        QVServerAction.OpenExternalURL(WebPages.AddressOf(WebPage.Forum));
    }
}

public sealed class ReviewPage : GiftPage
{
    protected override OneTimeGift Gift => OneTimeGift.Review;

    public void OpenStore()
    {
        // Armed before the store opens, because OnAway ignores a departure while unarmed.
        PayOnReturn(QVGameSetting.Ins.i_event_review_sec);
        QVServerAction.Ins.OPEN_STORE();
    }
}

public sealed class ReferralPage : GiftPage
{
    protected override OneTimeGift Gift => OneTimeGift.Referral;

    public void Share()
    {
        PayOnReturn(QVGameSetting.Ins.i_event_friend_sec);
        App.Current.Device.Share(Texts.Format("FriendReferralShareMessage", WebPages.AddressOf(WebPage.Referral)));
        BaseSimpleToastManager.Instance.SetToast("OptionCopied");
    }
}
