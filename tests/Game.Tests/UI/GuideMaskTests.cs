/*
 * Checks the mask that guides a player to one control: what can be pressed through it, when it
 * appears and when it gives way. The constructor puts two buttons, "target" and "other", on a
 * canvas, and every button made by Control writes its name to the shared list when clicked. Taps
 * empties that list, taps and returns the names, so a test reads directly which presses came
 * through.
 */
using System.Numerics;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests.UI;

public sealed class GuideMaskTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the game exists before the canvas and the
    /// guide are asked for.
    /// </summary>
    private readonly TestGame game = new();
    private readonly Canvas canvas = new SceneObject("canvas").Add<Canvas>();
    private readonly GuideMaskController guide = GuideMaskController.Instance;
    private readonly List<string> clicked = [];
    private readonly Button target;
    private readonly Button other;

    public GuideMaskTests()
    {
        target = Control("target", -200);
        other = Control("other", 200);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Only_the_target_and_what_is_allowed_can_be_pressed()
    {
        guide.ShowUntilClick(target);
        game.Frames();
        // While the mask is still opening, not even the target can be pressed.
        Assert.Equal("", Taps());
        game.Seconds(0.5f);
        guide.AddHole(other);
        // A hole only shows what is beneath it: "other" is tapped first and does not answer.
        Assert.Equal("target", Taps(other, target));
        Assert.False(guide.IsShowing);

        guide.Show(target, introDuration: 0);
        guide.AllowTemp(other);
        // AllowTemp does let presses through, unlike a hole. It lasts until the mask is next
        // changed: ShowBlockAll below shuts out both buttons again.
        Assert.Equal("other target", Taps(other, target));
        guide.ShowBlockAll();
        Assert.Equal("", Taps());
        // Given before Show and still valid after it.
        guide.AllowAlways(other);
        guide.Show(target, introDuration: 0);
        Assert.Equal("other target", Taps(other, target));
        // Show keeps the mask after a click on its target, where ShowUntilClick ended it above.
        Assert.True(guide.IsShowing);
    }

    [Fact]
    public void The_opening_waits_for_its_target()
    {
        target.Object.SetActive(false);
        guide.Show(target, introDuration: 0);
        Assert.Equal("", Taps(target));
        target.Object.SetActive(true);
        game.Seconds(0.4f); // or it would be a double click on the mask
        Assert.Equal("target", Taps(target));
    }

    [Fact]
    public void Mask_and_arrow_wait_for_a_popup_that_is_hidden_while_it_loads()
    {
        var popup = new SceneObject("popup", canvas.Object);
        var loading = popup.Add<Group>();
        popup.Add<Box>().Size = new Vector2(200, 100);
        var list = popup.Add<Scroll>();
        list.Content = new SceneObject("content", popup).Add<Box>();
        list.Content.Size = new Vector2(200, 1000);
        var row = Control("row", 0, list.Content.Object).Object;
        row.Add<GuideAnchor>().Target = GuideTarget.Mine;
        var asked = Control("asked", 0, list.Content.Object);
        // Lies 400 down in a list whose window is only 100 high, so the ping has to scroll to it.
        asked.Object.Get<Box>()!.Place = new Vector2(0, -400);

        loading.Alpha = 0;
        guide.ShowUntilClick(GuideTarget.Mine);
        Guide.Ping(asked);
        game.Seconds(2);
        // Both were asked for two seconds ago, but an alpha of 0 on the group above them counts as
        // hidden, so neither is shown.
        Assert.False(guide.IsShowing);
        Assert.Null(GuidePing.Instance.ShownAt);

        loading.Alpha = 1;
        game.Frames();
        Assert.True(guide.IsShowing);
        // The mask goes first; the arrow is looked for only after it has been hidden.
        guide.Hide();
        game.Seconds(1);
        Assert.Equal(asked.Object, GuidePing.Instance.ShownAt?.Object);
        Assert.True(list.View.Rect.Contains(asked.Object.Get<Box>()!.In(list.View).Center));
    }

    [Theory]
    [InlineData(3.1f, 0.2f, false)]
    [InlineData(3.1f, 1.2f, true)] // too slowly
    [InlineData(1, 0.2f, true)] // too early
    public void Repeated_taps_beside_the_target_close_the_mask(float wait, float pause, bool stays)
    {
        target.Object.Add<GuideAnchor>().Target = GuideTarget.Mine;
        guide.ShowUntilClick(GuideTarget.Mine);
        game.Seconds(wait);
        for (var i = 0; i < 3; i++)
        {
            game.Tap(Vector2.One);
            game.Seconds(pause);
        }
        // In the first row the taps come at 3.1, 3.3 and 3.5 s and close the mask. IsAsked turns
        // false with it, so the request is dropped and the mask will not come back by itself.
        Assert.Equal((stays, stays), (guide.IsShowing, guide.IsAsked));
    }

    [Fact]
    public void Leaves_no_garbage_while_the_mouse_rests_on_it()
    {
        guide.Show(target);
        guide.AllowTemp(other);
        game.Move(game.Device.Size / 2);
        // Lets the opening finish before anything is measured, since only the state of rest has to
        // be free of garbage.
        game.Seconds(0.5f);
        Assert.Equal(
            0,
            Garbage.Of(() =>
            {
                for (var i = 0; i < 50; i++)
                    game.App.Step(1 / 60f);
            })
        );
    }

    /// <summary>
    /// Taps the middle of the given buttons in order, or "other" and then "target" if none is
    /// given. Returns the names of those that answered, parted by spaces, or "" if none did.
    /// </summary>
    private string Taps(params Button[] at)
    {
        clicked.Clear();
        foreach (var button in at.Length > 0 ? at : [other, target])
            game.Tap(button.Object.Space!.ToScreen(button.Object.Position));
        return string.Join(' ', clicked);
    }

    /// <summary>
    /// Makes a button of 100 by 50 at the given x, under the canvas unless a parent is given.
    /// Callers keep the buttons apart: at -200 and 200 they do not overlap.
    /// </summary>
    private Button Control(string name, float x, SceneObject? parent = null)
    {
        var panel = new SceneObject(name, parent ?? canvas.Object).Add<Panel>();
        panel.Box.Place = new Vector2(x, 0);
        panel.Box.Size = new Vector2(100, 50);
        var button = panel.Object.Add<Button>();
        button.Clicked.Add(() => clicked.Add(name));
        return button;
    }
}
