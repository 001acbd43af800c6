/*
 * Stages message boxes, toasts, the waiting bar and the suspension notice, with texts of different
 * lengths and languages. Several samples open the equipment popup first, so that the box or bar
 * has something to cover. Suspend and Toasts hold the steps that more than one sample uses.
 */
using Engine;
using Game;

namespace Gallery;

internal sealed class MessagesSamples : SampleSet
{
    /// <summary>
    /// Also the building block of the very long text, which repeats it eight times with blank lines
    /// between.
    /// </summary>
    private const string English =
        "You are fighting a boss. Changing your equipment ends this fight. Do you want to leave it?";
    private const string Korean =
        "게임 서버와의 연결이 끊어졌습니다. 진행 상황은 이 기기에 저장되어 있으며 서버에 다시 연결되면 전송됩니다. "
        + "지금 다시 시도하시겠습니까, 아니면 연결 없이 계속하시겠습니까?";
    /// <summary>
    /// Used in the German sample and again as the older of two stacked boxes.
    /// </summary>
    private const string German =
        "Die Verbindung zum Spielserver wurde unterbrochen. Dein Fortschritt bleibt auf diesem Gerät gespeichert "
        + "und wird übertragen, sobald der Server wieder erreichbar ist. Möchtest du es jetzt noch einmal "
        + "versuchen oder ohne Verbindung weiterspielen?";

    public override IEnumerable<Sample> Samples =>
        [
            new("situations/box with one button", _ => UI_PopUp.MakePopUp_OK("Saved", "OK.")),
            new(
                "situations/box with two buttons",
                game =>
                {
                    Open(game, GameScenePopupIndex.EquipPopup);
                    UI_PopUp.MakePopUp_OK_CANCEL("Leave the fight?", English);
                    // Runs with the popup and the box already open, so the picture shows how
                    // toasts are layered with them.
                    Toasts(game);
                }
            ),
            new(
                "situations/box with three buttons, Korean",
                game =>
                {
                    // Set before anything opens, so that the popup below the box is built in the
                    // same language.
                    Texts.Language = "Korean";
                    Open(game, GameScenePopupIndex.EquipPopup);
                    UIPopUp.MakePopUp_OK_MID_CANCEL("연결 끊김", Korean, null);
                }
            ),
            new(
                "situations/box with three buttons, German",
                _ =>
                {
                    // The longest wording goes with three captions of its own, which tries the
                    // width of the buttons as well as the text.
                    Texts.Language = "German";
                    UIPopUp.MakePopUp_OK_MID_CANCEL(
                        "Verbindung zum Server unterbrochen",
                        German,
                        "Jetzt noch einmal versuchen",
                        null,
                        "Weiterspielen",
                        null,
                        "Abbrechen"
                    );
                }
            ),
            new(
                "situations/box with a very long text",
                _ => UI_PopUp.MakePopUp_OK("Maintenance", string.Join("\n\n", Enumerable.Repeat(English, 8)))
            ),
            new(
                "situations/box over box over popup",
                game =>
                {
                    Open(game, GameScenePopupIndex.EquipPopup);
                    UI_PopUp.MakePopUp_OK_MID_CANCEL("Older", German, null);
                    UI_PopUp.MakePopUp_OK("Newer", "This one has to be answered first.");
                    // Sent last, when a popup and two boxes are stacked, so the picture shows
                    // where the key takes the focus.
                    game.Key(Key.Tab);
                }
            ),
            new("situations/suspended account", Suspend),
            new(
                "situations/suspended account, support has an address",
                game =>
                {
                    // Has to come before Suspend, because the notice is built from the addresses
                    // known at that moment.
                    WebPages.SetAddress("urlSupportMail", "support@game.example");
                    Suspend(game);
                }
            ),
            new("situations/toasts in battle", Toasts),
            new(
                "situations/waiting",
                game =>
                {
                    Open(game, GameScenePopupIndex.EquipPopup);
                    UI_Controller.Ins.ShowProgressBar_Server(60);
                    // The text is set after the bar is shown, so it replaces whatever the bar
                    // started with.
                    UI_Controller.Ins.SetProgressBarText_Server("Loading 64 %");
                }
            ),
        ];

    /// <summary>
    /// Packs the suspension into one string, as an error: the name, a colon, then six fields parted
    /// by bars. One of the two dates has a time of day and the other has none, so both forms get
    /// read.
    /// </summary>
    private static void Suspend(TestGame game) =>
        GameEnd.ShowError($"{Suspension.ErrorName}:hack|2026-01-01|2026-02-01 00:00:00|3|12|Anna");

    /// <summary>
    /// Sends three messages 0.3 seconds apart, so that older ones are still on screen when the next
    /// arrives. Both texts turn localize off because they are finished sentences, not keys to look
    /// up.
    /// </summary>
    private static void Toasts(TestGame game)
    {
        var toasts = BaseSimpleToastManager.Instance;
        toasts.SetToast("Opens with mission 65", localize: false);
        game.Seconds(0.3f);
        toasts.ShowGains(StageClearRewards.Of(30, 31));
        game.Seconds(0.3f);
        toasts.SetToast("Not enough material", localize: false);
    }
}
