using Engine;
using Protocol;

namespace Game;

/// <summary>What the game links to outside of itself.</summary>
public enum WebPage
{
    Store,
    Referral,
    Community,
    RegionalCommunity,
    SignInHelp,
    SupportMail,
    Forum,
    ReviewBoard,
    BugBoard,
    Coupons,
    GameRules,
    ForumRules,
    ItemChances,
}

/// <summary>
/// The addresses of the pages. A page exists only once an operator has set its address; until then nothing in the game
/// leads there.
/// </summary>
public static class WebPages
{
    private static Dictionary<string, string> Sent => App.Current.Shared<SentAddresses>();
    private static QVGameSetting Settings => QVGameSetting.Ins;
    private static bool IsKorean => Texts.Language == "Korean";

    public static bool Exists(WebPage page) => AddressOf(page) != "";

    /// <summary>Empty for a page that does not exist.</summary>
    public static string AddressOf(WebPage page) =>
        page switch
        {
            WebPage.Store => Find("urlGooglePlay"),
            WebPage.Referral => Find("urlGooglePlayRec"),
            WebPage.Community => Find(IsKorean ? "urlCommuKOR" : "urlCommuENG"),
            WebPage.RegionalCommunity => Find("urlCommu" + Region()),
            WebPage.SignInHelp => Find(IsKorean ? "urlQnaKOR" : "urlQnaENG"),
            WebPage.SupportMail => Find("urlSupportMail"),
            WebPage.Forum => BoardOf(Settings.s_url_cafe),
            WebPage.ReviewBoard => BoardOf(Settings.s_url_event_review),
            WebPage.BugBoard => BoardOf(Settings.s_url_event_bug),
            WebPage.Coupons => BoardOf(Settings.s_url_coupon),
            WebPage.GameRules => IsKorean ? Settings.s_url_privacy_policy : PostOf(11),
            WebPage.ForumRules => IsKorean ? Settings.s_url_operating_policy : PostOf(14),
            _ => PostOf(298),
        };

    internal static void ReadAddresses(ServerAnswer answer)
    {
        foreach (var name in LinkPages.Names)
            SetAddress(name, answer.Text(name));
    }

    internal static void SetAddress(string name, string address) => Sent[name] = address;

    private static string Find(string name) => Sent.GetValueOrDefault(name, "");

    private static string Region() =>
        Texts.Language switch
        {
            "Korean" => "KOR",
            "Japanese" => "JPN",
            "Chinese-TC" => "TWN",
            "English" => "ENG",
            _ => "GLO",
        };

    /// <summary>Only the Korean forum has a board for each subject.</summary>
    private static string BoardOf(string koreanBoard) => IsKorean ? koreanBoard : Find("urlCommuENG");

    private static string PostOf(int number) =>
        Settings.s_url_cafe == "" ? "" : $"{Settings.s_url_cafe.TrimEnd('/')}/tarnwickello/{number}";

    private sealed class SentAddresses : Dictionary<string, string>;
}
