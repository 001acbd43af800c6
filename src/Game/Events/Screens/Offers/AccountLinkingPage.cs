/*
 * Switches the page between two states, linked and not linked, read afresh from the server client
 * on each Refresh. Refresh runs when the page is enabled and when the client raises Linked, so the
 * link buttons can give way to the claim button while the page is open. Claim hands over to Pay of
 * GiftPage.
 */
using Engine;

namespace Game.Screens;

/// <summary>Links a guest to an account, and then offers the gift for it.</summary>
public sealed class AccountLinkingPage : GiftPage
{
    [Wired]
    private SceneObject linkButton = null!,
        browserButton = null!,
        linkedMark = null!,
        claimButton = null!;

    [Wired]
    private Label hint = null!;

    protected override OneTimeGift Gift => OneTimeGift.AccountLinking;

    private static QVServerAction Client => QVServerAction.Ins;

    public override void OnWake()
    {
        base.OnWake();
        Client.Linked.Add(Refresh, this);
        // Only this case replaces the hint; otherwise the label keeps the text it already has.
        if (ServerAddress.Ins.IsOwn)
            hint.Term = "DataFolderHint";
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Refresh();
    }

    public void Link()
    {
        if (QVServerAction.CheckOnline())
            Object.InParents<EventPopup>()!.SignInForm.Open(forNewAccount: true);
    }

    public void LinkInBrowser()
    {
        if (QVServerAction.CheckOnline())
            QVAuth.Ins.SignInInBrowser();
    }

    public void Claim() => Pay();

    private void Refresh()
    {
        var isLinked = Client.HasLinkedAccount;
        linkButton.SetActive(!isLinked);
        browserButton.SetActive(!isLinked && Client.OffersBrowserSignIn);
        linkedMark.SetActive(isLinked);
        claimButton.SetActive(isLinked);
    }
}
