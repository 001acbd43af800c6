/*
 * Shows OptionPopup as it opens, with the sign-in form filled in, and with each of three panels.
 * Every sample goes through OpenOptions, because the form and the panels are looked up in the
 * opened popup.
 */
using Engine;
using Game;
using Game.Screens;

namespace Gallery;

internal sealed class OptionSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            new("popups/OptionPopup", OpenOptions),
            new(
                "popups/OptionPopup, link",
                game =>
                {
                    OpenOptions(game);
                    game.Get<SignInForm>().Open(forNewAccount: true);
                    game.Get<Field>("password").Text = "a long secret";
                }
            ),
            Panel("couponPanel"),
            Panel("languagePanel"),
            Panel("policies"),
        ];

    private static void OpenOptions(TestGame game)
    {
        // The server is silenced and the identity set before the popup opens, so it starts out
        // with a fixed server number and user id.
        KeepServerSilent(game);
        Identity.Ins.ServerNumber = 3;
        Identity.Ins.UserId = "k7RfTwBq82mXvEo5Nc0Zq3Lm";
        Open(game, GameScenePopupIndex.OptionPopup);
    }

    /// <summary>
    /// The name serves twice, as the end of the sample's title and as the key that finds the
    /// ModalPanel.
    /// </summary>
    private static Sample Panel(string name) =>
        new(
            $"popups/OptionPopup, {name}",
            game =>
            {
                OpenOptions(game);
                game.Get<ModalPanel>(name).Open();
            }
        );
}
