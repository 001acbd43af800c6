using System.Text.Json;
using Engine;
using Game.Tests.Server;
using GameServer;
using Protocol;
using Xunit;

namespace Game.Tests.Platform;

public sealed class HouseAdTests : IDisposable
{
    private const string OnePixel = "R0lGODlhAQABAIAAAP///wAAACH5BAAAAAAALAAAAAABAAEAAAICRAEAOw==";

    private static readonly HouseAd Ad = new()
    {
        RESULT = "OK",
        imgUrl = "http://pictures.test/fair",
        rewardWaitSec = 5,
        closeSec = 3,
    };

    private readonly TestServer server = new();
    private readonly PictureHost pictures = new();
    private string outcome = "";

    public void Dispose() => server.Dispose();

    [Theory, InlineData("{0}s", "5s"), InlineData("{1}", "5"), InlineData("", "5")]
    public void A_countdown_without_a_usable_format_is_the_bare_number(string format, string text) =>
        Assert.Equal(text, (Ad with { waitTextFormat = format }).FormatWaitText(5));

    [Theory]
    [InlineData(0, "https://fair.test/", 1, "reward"), InlineData(1, "file:///bin/sh", 0, "cancel")]
    public void It_ends_by_its_buttons_opens_only_web_links_and_fetches_its_picture_once(
        int closeEnable,
        string link,
        int opened,
        string expected
    )
    {
        using var game = Start(JsonSerializer.Serialize(Ad with { closeEnable = closeEnable, linkAos = link }));
        for (var showing = 0; showing < 2; showing++)
        {
            Show(game);
            game.Tap("banner");
            game.Key(Key.Escape);
            Assert.Equal(("", 0, null), (outcome, Time.Scale, Scenes.Object("takeReward")));
            game.Seconds(5);
            game.Key(Key.Escape);
            if (closeEnable == 0)
                game.Tap("takeReward");
            game.Seconds(0.1f);
            Assert.Equal((expected, 1), (outcome, Time.Scale));
        }
        var calls = ((FakeDevice)App.Current.Device).Asked;
        Assert.Equal((1, 2 * opened), (pictures.Requests, calls.Count(call => call == $"url {link}")));
    }

    [Theory]
    [InlineData("""{"RESULT":"NO"}"""), InlineData("<html>"), InlineData("""{"RESULT":"OK","imgUrl":"/etc/x"}""")]
    [InlineData("""{"RESULT":"OK","imgUrl":"http://pictures.test/broken"}""")]
    public void Without_a_usable_advertisement_it_cancels_and_says_so(string answer)
    {
        using var game = Start(answer);
        Show(game);
        Assert.Equal(("cancel", Texts.Get("AD_POPUP_2")), (outcome, Steps.Messages().Single()));
    }

    private TestGame Start(string answer)
    {
        server.Server.Get<Config>().Set("server_house_ad", answer);
        var game = server.Play(configure: address => address.CreateHandler = () => pictures);
        TestServer.LogIn(game);
        return game;
    }

    private void Show(TestGame game)
    {
        outcome = "";
        QVAds.Ins.Show_HouseRewardedAd(1016, () => outcome += "reward", () => outcome += "cancel");
        game.Seconds(1);
    }

    private sealed class PictureHost() : DelegatingHandler(new SocketsHttpHandler { UseProxy = false })
    {
        public int Requests { get; private set; }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken ct)
        {
            if (request.RequestUri!.Host != "pictures.test")
                return base.SendAsync(request, ct);
            Requests++;
            var picture = request.RequestUri.AbsolutePath == "/fair" ? Convert.FromBase64String(OnePixel) : [1, 2];
            return Task.FromResult(new HttpResponseMessage { Content = new ByteArrayContent(picture) });
        }
    }
}
