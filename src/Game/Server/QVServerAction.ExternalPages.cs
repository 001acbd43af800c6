using Engine;

namespace Game;

// The way to pages outside the game.
public sealed partial class QVServerAction
{
    private const double ExternalMoveSeconds = 20;

    private double lastExternalMove = double.NegativeInfinity;

    /// <summary>False when there is no browser.</summary>
    public static bool OpenExternalURL(string url)
    {
        Input.IgnoreSecondPress(); // a double click must not open the page twice
        Ins.lastExternalMove = Time.RealNow; // the next loss of focus comes from this
        return App.Current.Device.OpenUrl(url);
    }

    public void OPEN_STORE() => OpenExternalURL(WebPages.AddressOf(WebPage.Store));

    public void GoTo_Market_And_Quit() => LeaveFor(WebPage.Store);

    public void Goto_CAFE_Page_And_Quit() => LeaveFor(WebPage.RegionalCommunity);

    public void Goto_CAFE_Page_QnA_GoogleGameService() => LeaveFor(WebPage.SignInHelp);

    private void Goto_CAFE_Page() => OpenExternalURL(WebPages.AddressOf(WebPage.Community));

    private bool TakeExternalMove()
    {
        var isMoving = Time.RealNow - lastExternalMove <= ExternalMoveSeconds;
        lastExternalMove = double.NegativeInfinity;
        return isMoving;
    }

    private static void LeaveFor(WebPage page)
    {
        OpenExternalURL(WebPages.AddressOf(page));
        GameEnd.FinishGame();
    }
}
