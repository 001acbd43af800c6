/*
 * Fires random popup requests at the manager, with few or no frames between them, and checks after
 * a pause that the screen is consistent. Each round runs one to eight acts, waits three seconds
 * and calls Check. The seed fixes the whole sequence, so a failure can be repeated, and the story
 * of the round goes into the failure message. The counts of hides and answers run on through all
 * rounds.
 */
using System.Numerics;
using Engine;
using Game.Boot;
using Xunit;
using Id = Game.Define.GameScenePopupIndex;

namespace Game.Tests.UI;

/// <summary>Random popup requests in quick succession must never leave the player at a dead screen.</summary>
public sealed class PopupStormTests : IDisposable
{
    /// <summary>
    /// Has to stay above the next field: initialisers run in order, and the manager is fetched from
    /// the game that this one starts.
    /// </summary>
    private readonly TestGame game = new(GameStart.Prepare);
    private readonly PopupManager popups = PopupManager.Instance;
    private readonly List<string> story = [];
    private int hides;
    private int answers;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(7)]
    [InlineData(9)]
    public void Leaves_one_popup_in_sight_or_the_battle(int seed)
    {
        var random = new Random(seed);
        for (var round = 0; round < 25; round++)
        {
            story.Clear();
            for (var n = random.Next(1, 9); n > 0; n--)
            {
                Act(random);
                // From 0 to 13 frames. With 0 the next request arrives before the last one has had
                // a frame to run.
                game.Frames(random.Next(14));
            }
            game.Seconds(3);
            Check();
        }
    }

    private void Act(Random random)
    {
        // One in three is a note; the rest is split evenly, so each of the three popups is equally
        // likely.
        var note = random.Next(3) == 0;
        var id =
            note ? Id.ItemDescPopup
            : random.Next(2) == 0 ? Id.SkillPopup
            : Id.EquipPopup;
        var animated = random.Next(4) > 0;
        // Two of the popups are made here, and made again after a "destroy" act has removed them.
        // EquipPopup is left to the manager.
        if (id != Id.EquipPopup && Find(id) == null)
            popups.Register(Make(id, note ? PopupOpenMode.Overlay : PopupOpenMode.Single));
        (string Name, Action Do)[] acts =
        [
            ("show", () => popups.ShowPopup(id, animated)),
            ("show", () => popups.ShowPopup(id, animated)),
            ("hide", () => popups.HidePopup(id, animated, () => answers++)),
            ("hide", () => popups.HidePopup(id, animated, () => answers++)),
            ("show nothing instead of", () => popups.ShowPopup(Id.PvpPopup)), // it has no template
            ("hide all", popups.RequestHidePopupAll),
            ("replace by", () => popups.RequestHideAllAndShowPopup(id)),
            ("replace all by nothing", () => popups.RequestHideAllAndShowPopup(Id.PvpPopup)),
            ("notice", () => popups.EnqueueSequentialPopup(id)),
            ("destroy", () => Find(id)?.Object.Destroy()),
            ("Escape", () => game.Key(Key.Escape)),
            ("click beside", () => game.Tap(new Vector2(3, 300))),
            ("resize", () => game.Device.Size = new Vector2(random.Next(800, 2000), random.Next(500, 1100))),
        ];
        // Show and hide stand in the list twice, so each has 2 chances in 13 and the other acts 1.
        var act = acts[random.Next(acts.Length)];
        // Only these acts pass a callback, so in the end there must be as many answers as hides,
        // even where the popup was not open.
        if (act.Name == "hide")
            hides++;
        story.Add($"{act.Name} {id}");
        act.Do();
    }

    private void Check()
    {
        var open = popups.IsOpenAnyPopup();
        var seen = UIManager.Instance.Popups.Children.Where(p => p.Active).ToList();
        var sheet = game.Get<Panel>("popupBackgroundImage");
        var state = $"top {popups.GetCurrentPopup()}, seen {string.Join(' ', seen)}, after {string.Join(", ", story)}";
        // A popup is in sight exactly when the manager says one is open, and then the top one must
        // be active. This catches both an invisible popup on the stack and a forgotten one on the
        // screen.
        Assert.True(seen.Count > 0 == open && (!open || popups.GetCurrentPopup() is { Active: true }), state);
        // Sheet and hud are opposites: a sheet left over without a popup, or a hidden hud, would
        // be the dead screen.
        Assert.True(sheet.Object.Active == open && game.Get<Canvas>("hud").Enabled != open, state);
        // A scale other than one means that an animation was cut off and never finished.
        Assert.True(seen.TrueForAll(p => p.LocalScale == Vector2.One) && hides == answers, state);
    }

    private static PopupObjectParent? Find(Id id) =>
        UIManager
            .Instance.Popups.Children.Select(c => c.Get<PopupObjectParent>())
            .FirstOrDefault(p => p.IsAlive() && p.PopupId == id);

    private static TestPopup Make(Id id, PopupOpenMode mode)
    {
        // Placed under the popup layer, where Find and Check look. Id and mode are set before the
        // caller registers the popup.
        var popup = new SceneObject(id.ToString(), UIManager.Instance.Popups).Add<TestPopup>();
        popup.Id = id;
        popup.Mode = mode;
        return popup;
    }

    private sealed class TestPopup : PopupObjectParent
    {
        public Id Id;
        public PopupOpenMode Mode;

        public override Id PopupId => Id;
        public override PopupOpenMode OpenMode => Mode;
    }
}
