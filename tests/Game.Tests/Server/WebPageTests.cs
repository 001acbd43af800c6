using Engine;
using Game.Screens;
using Xunit;

namespace Game.Tests.Server;

public sealed class WebPageTests
{
    /// <summary>A new server has no addresses.</summary>
    [Theory, InlineData(""), InlineData("https://game.example")]
    public void Only_pages_with_an_address_are_offered(string address)
    {
        using var game = new TestGame(Players.Midway);
        foreach (var name in (string[])["urlGooglePlay", "urlGooglePlayRec", "urlCommuENG"])
            WebPages.SetAddress(name, address);
        game.Open(GameScenePopupIndex.ChatPopup);

        var exists = address != "";
        Assert.Equal(exists, game.Get<OpenURL>("communityButton").Object.Active);
        EventTabType[] tabs = [EventTabType.CafeTab, EventTabType.ReviewTab, EventTabType.FriendReferralTab];
        Assert.All(tabs, tab => Assert.Equal(exists, EventTabs.IsOffered(tab)));
    }

    [Theory, InlineData("Korean", "https://coupons.example"), InlineData("German", "https://chat.example")]
    public void Coupons_have_a_page_of_their_own_in_Korean_only(string language, string page)
    {
        using var game = new TestGame();
        _ = game.App;
        QVGameSetting.Ins.s_url_coupon = "https://coupons.example";
        WebPages.SetAddress("urlCommuENG", "https://chat.example");
        Texts.Language = language;
        Assert.Equal(page, WebPages.AddressOf(WebPage.Coupons));
    }
}
