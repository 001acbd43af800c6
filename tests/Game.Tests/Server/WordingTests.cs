using System.Text.RegularExpressions;
using Engine;
using GameServer;
using Xunit;

namespace Game.Tests.Server;

public sealed class WordingTests : IDisposable
{
    private readonly TestServer testServer = new();
    private readonly TestGame game;

    public WordingTests()
    {
        testServer.Server.Get<Config>().Set("urlSupportMail", "help@game.example");
        game = testServer.Play();
        TestServer.LogIn(game);
    }

    public void Dispose()
    {
        game.Dispose();
        testServer.Dispose();
    }

    [Theory]
    [InlineData("setting_client_version_wrong_version:1.2.3", "Game Program Version Error\nERROR 1.2.3", true)]
    [InlineData("wrong_initiation_data_2:ignored", "Game Data Reset Error\nERROR CODE : 10022RD", true)]
    [InlineData("account_register_nickname_length_error", "A nickname has at most 8 characters.", false)]
    [InlineData("something_new:detail", "ERROR CODE : something_new", false)]
    public void Error_names_have_their_words(string message, string text, bool stops)
    {
        var error = ErrorTable.Find(message, "RD")!.Value;

        Assert.Equal((text, stops), (error.Text, error.Stops));
    }

    [Theory]
    [InlineData("hack|2026-01-01|2026-02-01|3|12|Anna", "Hacking suspension")]
    [InlineData("2026-02-01", "Malicious user suspension")]
    public void A_suspension_names_its_reason_and_end(string detail, string reason) =>
        Assert.Equal(
            $"Reason: {reason}\n\nYour account has been suspended.\nPlease contact help@game.example in order to file a claim.\n●Suspension ends on: 2026-02-01\n\n( UIDGS : {Identity.Ins.UserId} )",
            Suspension.Parse(detail).Text
        );

    [Fact]
    public void A_suspended_player_can_write_and_is_asked_again()
    {
        GameEnd.ShowError("account_login_check_validation_ban:hack|2026-01-01|2026-02-01|3|12|Anna");
        game.Tap("answers/ok");

        var mail = Uri.UnescapeDataString(((FakeDevice)game.App.Device).Asked.Single());
        Assert.StartsWith("url mailto:help@game.example?", mail);
        Assert.Contains("Region: Japan\nServer: 12\nNickname: Anna\n", mail);
        Assert.Single(Steps.Messages());
        game.Seconds(0.4f);
        game.Tap("answers/cancel");
        Assert.True(game.App.IsQuitting);
    }

    [Theory]
    [InlineData("SUSPENDED_ACCOUNT")]
    [InlineData("SUSPENDED_BY_POLICY_VIOLATION")]
    [InlineData("MESSAGE_SERVER_TOO_MANY_CONNECTION")]
    [InlineData("MESSAGE_SERVER_DB_CONNECTION_FAIL")]
    [InlineData("MESSAGE_SERVER_CONNECTION_FAIL")]
    public void Without_an_address_no_language_speaks_of_a_mail(string term)
    {
        foreach (var language in Texts.Languages)
        {
            Texts.Language = language;
            WebPages.SetAddress("urlSupportMail", "help@game.example");
            var whole = SupportMail.TextWithAddress(term);
            WebPages.SetAddress("urlSupportMail", "");
            var first = SupportMail.TextWithAddress(term);
            Assert.Matches($"^{Regex.Escape(first)}\n.*help@game.example", whole);
            Assert.NotEqual("", first);
        }
    }

    [Fact]
    public void Without_an_address_a_suspended_player_can_only_close_the_game()
    {
        WebPages.SetAddress("urlSupportMail", "");
        GameEnd.ShowError("account_login_check_validation_ban:2026-02-01");
        game.Tap("answers/ok");
        Assert.True(game.App.IsQuitting);
    }
}
