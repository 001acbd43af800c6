using Engine;
using Protocol;

namespace Game;

// Pages outside the game. The server may replace their addresses.
public sealed partial class QVServerAction
{
    private const double ExternalMoveSeconds = 20;

    private double lastExternalMove = double.NegativeInfinity;
    private Dictionary<string, string> pages = new(LinkPages.Defaults);

    public string URL_COMMUNITY_KOR => pages["urlCommuKOR"];
    public string URL_COMMUNITY_ENG => pages["urlCommuENG"];

    /// <summary>False when there is no browser.</summary>
    public static bool OpenExternalURL(string url)
    {
        Input.IgnoreSecondPress(); // a double click must not open the page twice
        Ins.lastExternalMove = Time.RealNow; // the next loss of focus comes from this
        return App.Current.Device.OpenUrl(url);
    }

    public string GetMarketURL() => pages["urlGooglePlay"];

    public string GetRecommendURL() => pages["urlGooglePlayRec"];

    public void OPEN_STORE() => OpenExternalURL(GetMarketURL());

    public void GoTo_Market_And_Quit() => LeaveFor(GetMarketURL());

    public void Goto_CAFE_Page_And_Quit() =>
        LeaveFor(
            pages[
                "urlCommu"
                    + Texts.Language switch
                    {
                        "Korean" => "KOR",
                        "Japanese" => "JPN",
                        "Chinese-TC" => "TWN",
                        "English" => "ENG",
                        _ => "GLO",
                    }
            ]
        );

    public void Goto_CAFE_Page_QnA_GoogleGameService() => LeaveFor(KoreanOrEnglish("urlQna"));

    private void Goto_CAFE_Page() => OpenExternalURL(KoreanOrEnglish("urlCommu"));

    private bool TakeExternalMove()
    {
        var isMoving = Time.RealNow - lastExternalMove <= ExternalMoveSeconds;
        lastExternalMove = double.NegativeInfinity;
        return isMoving;
    }

    private string KoreanOrEnglish(string page) => pages[page + (Texts.Language == "Korean" ? "KOR" : "ENG")];

    private static void LeaveFor(string page)
    {
        OpenExternalURL(page);
        GameEnd.FinishGame();
    }
}
