/*
 * Moves the server clock through six weeks and collects the companions of the banner settings.
 * Each week exactly one of the six elements may have a banner, and together they must name every
 * number below Wire.Species.
 */
using Protocol;
using Xunit;

namespace GameServer.Tests;

public sealed class BannerTests
{
    [Fact]
    public void Every_companion_comes_to_the_banner_of_its_element()
    {
        using var server = new TestServer();
        var shown = new SortedSet<int>();
        for (var week = 0; week < 6; week++)
        {
            server.Clock.Now += TimeSpan.FromDays(7);
            var settings = server.Get<GameSettings>().Values;
            var banners = Enumerable
                .Range(1, 6)
                .Select(element => settings[$"s_zirer_attribute{element}_number"].Text());
            shown.UnionWith(Assert.Single(banners, banner => banner != "").Split(',').Select(int.Parse));
        }
        Assert.Equal(Enumerable.Range(0, Wire.Species), shown);
    }
}
