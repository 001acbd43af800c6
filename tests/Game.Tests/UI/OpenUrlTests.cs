/*
 * Asks for the coupon link in two languages and checks how the single address passed to the device
 * ends: Korean gets the coupons page, German the English chat.
 */
using Engine;
using Xunit;

namespace Game.Tests.UI;

public class OpenUrlTests
{
    [Theory]
    [InlineData("Korean", "coupons")]
    [InlineData("German", "chat/en")]
    public void Coupons_have_a_page_in_Korean_only(string language, string page)
    {
        using var game = new TestGame();
        Texts.Language = language;
        new SceneObject("link").Add<OpenURL>().CouponURL();
        Assert.EndsWith("/" + page, Assert.Single(game.Device.Asked));
    }
}
