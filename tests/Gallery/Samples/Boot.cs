/*
 * Supplies pictures of the title screen in its various states, of the choice of gender and of the
 * opening. Title prepares the first group: it starts a fresh player in the title scene with a
 * server that never answers, stops the screen's own logic, and only then lets the sample switch on
 * the parts it wants. The other two start in the battle like ordinary samples.
 */
using Engine;
using Game;
using Game.Boot;
using Game.Tests;

namespace Gallery;

internal sealed class BootSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            Title("scenes/Title", game => game.Get<Box>("tapToStart").Object.SetActive(true)),
            Title("title/logging in", game => game.Get<Box>("loggingIn").Object.SetActive(true)),
            Title(
                "title/guest",
                game =>
                {
                    game.Get<Box>("guest").Object.SetActive(true);
                    game.Get<Box>("guest").Object.InChildren<Label>()!.Text = Texts.Format(
                        "PlayAs",
                        "NightOwlCaptain8"
                    );
                }
            ),
            Title(
                "title/after a logout",
                game =>
                {
                    foreach (var name in (string[])["signIn", "guestButton", "browserButton"])
                        game.Get<Box>(name).Object.SetActive(true);
                    game.Get<PushButton>("guestButton").Words.Text = Texts.Get("PlayAsGuest");
                }
            ),
            Title(
                "title/another player",
                game =>
                {
                    foreach (var name in (string[])["tapToStart", "guestButton", "otherPlayerButton"])
                        game.Get<Box>(name).Object.SetActive(true);
                    game.Get<Label>("player").Text = "Robin of the Woods";
                    game.Get<PushButton>("guestButton").Words.Text = Texts.Format("PlayAs", "@48151623");
                }
            ),
            Title("title/terms", game => game.Get<PrivacyPolicyPopup>().OpenPopup()),
            Title("title/privacy", game => game.Get<Game.Screens.PolicyPages>().ShowPrivacy()),
            Title("title/languages", game => game.Get<ModalPanel>("languagePanel").Open()),
            Title(
                "title/companion and download",
                game =>
                {
                    game.Get<TitleArt>().ShowCompanion(5);
                    var gauge = game.Get<DownloadGauge>();
                    gauge.Object.SetActive(true);
                    // 48 shifted left by 20 bits is 48 * 1,048,576 = 50,331,648, which is 48 MiB
                    // in bytes.
                    gauge.ShowSize(48 << 20);
                    gauge.Show(0.42f);
                }
            ),
            new("popups/GenderSelectPopup", game => Open(game, new GenderSelectPopupArgs(() => { })))
            {
                Player = Players.Fresh,
            },
            new("situations/opening", _ => Game.Battle.StageManager.Instance.PlayOpeningSequence())
            {
                Player = Players.Fresh,
                Seconds = 1.55f,
            },
        ];

    /// <summary>The server never answers, and the sample decides what the title offers.</summary>
    private static Sample Title(string name, Action<TestGame> fill) =>
        new(
            name,
            game =>
            {
                game.OutsideWorkTimeout = TimeSpan.Zero;
                // The scene gets to run before its screen is looked up and disabled.
                game.Frames();
                // From here on the screen no longer updates itself, so it cannot undo what the
                // sample shows or hides.
                game.Get<TitleScreen>().Enabled = false;
                // Whatever was already moving gets two seconds to come to rest, so the fill works
                // on a still title.
                game.Seconds(2);
                fill(game);
            }
        )
        {
            // Fresh comes first, so that the first scene set here is the one that counts.
            Player = options =>
            {
                Players.Fresh(options);
                options.FirstScene = SceneNames.Title;
                // Added to the handlers that may be there already, and run before the title can
                // ask for the server. The task is never completed, so whoever awaits the endpoint
                // waits on without an error.
                options.BeforeFirstScene += () =>
                    ServerAddress.Ins.Endpoint = new TaskCompletionSource<ServerEndpoint>().Task;
            },
        };
}
