/*
 * Fills templates and stages battle situations for the pictures, with one action for each name.
 * The actions lie in a single dictionary: names that begin with "situations/" are listed by
 * Situations, while the others carry the path of a template. Has tells whether a name has an
 * action, and Fill runs it on the game it is given. An action drives the running game through its
 * managers, by taps and by letting game time pass, so the order of its steps decides what lies on
 * top of what and what is still moving.
 */
using System.Numerics;
using Engine;
using Game;

namespace Gallery;

/// <summary>Contents for templates that are empty by themselves, and situations in the battle that no file describes.</summary>
internal static class Samples
{
    /// <summary>
    /// Body of the box with two buttons and of the one in "patterns/System", and repeated eight
    /// times for the very long text.
    /// </summary>
    private const string English =
        "You are fighting a boss. Changing your equipment ends this fight. Do you want to leave it?";
    private const string Korean =
        "게임 서버와의 연결이 끊어졌습니다. 진행 상황은 이 기기에 저장되어 있으며 서버에 다시 연결되면 전송됩니다. 지금 다시 시도하시겠습니까, 아니면 연결 없이 계속하시겠습니까?";
    /// <summary>
    /// Also the body of the older box in the stack of boxes. The language is not switched there, as
    /// a literal is shown without a lookup.
    /// </summary>
    private const string German =
        "Die Verbindung zum Spielserver wurde unterbrochen. Dein Fortschritt bleibt auf diesem Gerät gespeichert und wird übertragen, sobald der Server wieder erreichbar ist. Möchtest du es jetzt noch einmal versuchen oder ohne Verbindung weiterspielen?";

    /// <summary>
    /// Nothing runs while the dictionary is built; an action waits for Fill. The entries are set by
    /// index, so a name written twice would silently keep the later action instead of throwing.
    /// </summary>
    private static readonly Dictionary<string, Action<TestGame>> All = new()
    {
        ["situations/box with one button"] = _ => UI_PopUp.MakePopUp_OK("Saved", "OK."),
        ["situations/box with two buttons"] = game =>
        {
            // The popup is opened first, so that the box and then the toasts come up over
            // something.
            Open(game, Define.GameScenePopupIndex.EquipPopup);
            UI_PopUp.MakePopUp_OK_CANCEL("Leave the fight?", English);
            Toasts(game);
        },
        ["situations/box with three buttons, Korean"] = game =>
        {
            // Set before the popup opens, so that the texts it looks up on opening are already
            // Korean and match the literals of the box.
            Texts.Language = "Korean";
            Open(game, Define.GameScenePopupIndex.EquipPopup);
            UIPopUp.MakePopUp_OK_MID_CANCEL("연결 끊김", Korean, null);
        },
        ["situations/box with three buttons, German"] = _ =>
        {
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
        },
        ["situations/box with a very long text"] = _ =>
            UI_PopUp.MakePopUp_OK("Maintenance", string.Join("\n\n", Enumerable.Repeat(English, 8))),
        ["situations/box over box over popup"] = game =>
        {
            // Builds three layers from the bottom up: the popup, the older box, the newer box.
            Open(game, Define.GameScenePopupIndex.EquipPopup);
            UI_PopUp.MakePopUp_OK_MID_CANCEL("Older", German, null);
            UI_PopUp.MakePopUp_OK("Newer", "This one has to be answered first.");
            // Pressed only once both boxes are open, so the key meets the whole stack.
            game.Key(Key.Tab);
        },
        ["situations/toasts in battle"] = Toasts,
        ["situations/waiting"] = game =>
        {
            Open(game, Define.GameScenePopupIndex.EquipPopup);
            // The callback is empty, so the bar has nothing to carry out in the game behind it.
            UI_Controller.Ins.Object.InChildren<UI_Progressbar>()!.Show(60, "Loading 64 %", () => { });
        },
        ["situations/guide"] = game =>
            GuideMaskController.Instance.Show(game.Get<MainGameButton>("equip"), new Vector2(2), 12),
        ["situations/battle with the menu open"] = game =>
        {
            game.Seconds(2);
            game.Tap("menu/expandMenuButton");
        },
        ["situations/battle against a boss"] = game =>
        {
            game.Tap("closeObj");
            game.Tap("challengeModeButton");
            game.Seconds(8);
        },
        ["situations/battle, change of scenery"] = game => game.Seconds(59.5f),
        ["patterns/Dialogue"] = game =>
        {
            // The pattern is a template and not the battle, so the canvas is switched on, the
            // sheet hidden and a goblin put into the world by hand before the mask is laid around
            // the target.
            Scenes.Object("hud")!.Get<Canvas>()!.Enabled = true;
            Scenes.Object("sheet")!.SetActive(false);
            Templates
                .Find("Unit")!
                .Create(Scenes.Find<World>()!.Object, new Vector2(8.52f, 1.96f))
                .InChildren<Skeleton>()!
                .Data = Skeletons.Get("goblin");
            game.Get<GuideMask>("mask").Show(game.Get<Box>("target"), default, 24, 6, default, 0);
        },
        ["kit/Bubble"] = game =>
        {
            var bubble = game.Get<StatusInfoPanel>();
            bubble.SetPosition(bubble.StartPosition);
            bubble.SetText("BattlePower", "PopupUnlockQuest");
            bubble.Open();
        },
        ["patterns/System"] = game =>
        {
            game.Get<UI_PopUp>("box").Show("Leave the fight?", English, new Answer("Yes"), cancel: new Answer("No"));
            (string Words, string? Icon)[] toasts =
            [
                ("Opens with mission 65", null),
                ("You received 10", "item_weapon_summon_ticket"),
                ("Not enough material", null),
            ];
            for (var i = 0; i < toasts.Length; i++)
            {
                // Row i of the array goes to the object named "toast" and i, here toast0 to
                // toast2. A further row needs a further object in the template. A row without an
                // icon hands null to the image.
                var toast = game.Get<BaseSimpleToast>($"toast{i}").Object;
                toast.InChildren<Label>()!.Text = toasts[i].Words;
                toast
                    .Child("rewardImg")!
                    .Get<Image>()!
                    .Show(toasts[i].Icon == null ? null : Sprites.Get(toasts[i].Icon!));
            }
        },
        ["patterns/Controls"] = _ => ControlStates.Show(),
        ["patterns/ScrollList"] = game =>
        {
            game.Frames(2);
            var list = game.Get<SampleDynamicScrollView>();
            // The text grows from 1 to 13 sentences and starts again every seven rows, so that
            // heights differ: row 6 has 1 + 6 * 2 = 13, row 7 has 1 + 0 * 2 = 1. The flag after
            // the text is true for the last row alone.
            for (var i = 1; i <= 10_000; i++)
                list.AddData(
                    new($"{i}. " + string.Concat(Enumerable.Repeat("Somebody wrote this row. ", 1 + i % 7 * 2))),
                    i == 10_000,
                    false
                );
            // Half way down the 10,000 rows, so that the list has rows to show both above and
            // below.
            list.MoveIndexCentered(5_000);
        },
        ["situations/guide at the right edge"] = game =>
            GuideMaskController.Instance.Show(game.Get<MainGameButton>("territory"), new Vector2(2), 12),
    };

    public static IEnumerable<string> Situations =>
        All.Keys.Where(name => name.StartsWith("situations/", StringComparison.Ordinal));

    public static bool Has(string name) => All.ContainsKey(name);

    /// <summary>
    /// A name without an action leaves the game as it is, so a caller need not ask Has first.
    /// </summary>
    public static void Fill(string name, TestGame game)
    {
        if (All.TryGetValue(name, out var fill))
            fill(game);
    }

    /// <summary>
    /// The half second lets the popup settle before the caller puts a box or a bar over it.
    /// </summary>
    private static void Open(TestGame game, Define.GameScenePopupIndex popup)
    {
        PopupManager.Instance.ShowPopup(popup);
        game.Seconds(0.5f);
    }

    /// <summary>
    /// The toasts start at 0, 0.3 and 0.6 seconds, so they are caught at different stages of their
    /// way. No time passes after the third; how far it gets is up to whoever takes the picture.
    /// </summary>
    private static void Toasts(TestGame game)
    {
        var toasts = BaseSimpleToastManager.Instance;
        toasts.SetToast("Opens with mission 65", localize: false);
        game.Seconds(0.3f);
        toasts.SetToast(Sprites.Get("item_zirer_summon_ticket"), 10);
        game.Seconds(0.3f);
        toasts.SetToast("Not enough material", localize: false);
    }
}
