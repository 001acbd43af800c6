/*
 * Works switches, sliders and buttons by mouse and keys and compares what they show with what they
 * report. The first test goes through the real option popup; the others create a template on a
 * bare canvas, so nothing else can react.
 */
using System.Numerics;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests.UI;

/// <summary>The kit's own templates, used as a player does.</summary>
public sealed class ControlTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Settings_change_by_mouse_and_by_keys()
    {
        game.OutsideWorkTimeout = TimeSpan.Zero;
        game.Frames();
        // A task that never completes, so no answer about the server arrives during the test.
        ServerAddress.Ins.Endpoint = new TaskCompletionSource<ServerEndpoint>().Task; // no message of a missing server
        game.Open(GameScenePopupIndex.OptionPopup);
        var row = game.Get<SwitchRow>("vibration");
        var knob = row.Object.Find("knob")!.Get<Box>()!;
        var changes = new List<bool>();
        row.Object.Get<SwitchToggle>()!.Init(changes.Add);
        var before = knob.Place;
        game.Tap(row.Object.Child("text")!.Get<Label>()!);
        game.Seconds(0.5f);
        // The knob's two places mirror each other around the middle, so switching turns the sign
        // of X.
        Assert.Equal(-before.X, knob.Place.X, 0.01);

        Interface.Focused = row.Toggle;
        game.Key(Key.Space);
        // The tap on the label switched it off and the space bar on again, each reported once.
        Assert.Equal([false, true], changes);

        var slider = game.Get<Slider>("music/slider");
        var track = slider.Object.Child("track")!.Get<Box>()!;
        // A point on the track's left edge, 3 units above its bottom. Dragging a quarter of the
        // width from there gives 0.25, and one press of the right arrow adds 0.05.
        var left = track.Object.Space!.ToScreen(track.Object.ToWorld(track.Rect.Min + new Vector2(0, 3)));
        game.Drag(left, left + new Vector2(track.Size.X / 4, 0));
        Assert.Equal(0.25f, slider.Value, 0.01f);
        Interface.Focused = slider;
        game.Key(Key.Right);
        Assert.Equal(0.3f, slider.Value, 0.01f);
    }

    [Fact]
    public void A_switch_set_while_hidden_shows_its_new_state()
    {
        var row = Templates.Create<SwitchToggle>("SwitchRow", new SceneObject("canvas").Add<Canvas>().Object);
        var knob = row.Object.Find("knob")!.Get<Box>()!;
        var off = knob.Place;

        row.Object.SetActive(false);
        row.SetOnWithoutNotify(true);
        row.Object.SetActive(true);
        // No frame has run since activation, so the knob must move at once and not by animation.
        Assert.Equal(-off.X, knob.Place.X, 0.01);
    }

    [Fact]
    public void A_button_that_is_switched_off_again_in_every_frame_allocates_nothing()
    {
        var button = Templates.Create<PushButton>("PushButton", new SceneObject("canvas").Add<Canvas>().Object);
        // Assigns the same value again and again, as code that refreshes in every frame does.
        Assert.Equal(0, Garbage.Of(() => button.IsOff = true));
    }

    [Fact]
    public void Buttons_react_to_hover_and_press_at_once()
    {
        var button = Templates.Create<PushButton>("PushButton", new SceneObject("canvas").Add<Canvas>().Object);
        var clicks = 0;
        button.Clicked.Add(() => clicks++);
        var face = button.Object.Child("face")!.Get<Image>()!;
        var middle = new Vector2(640, 360);
        game.Frames(2);
        Assert.Equal("btn_slate", face.Sprite?.Name);

        // No frame runs between these inputs and the checks, so the button has to react within the
        // input itself.
        game.Move(middle);
        Assert.True(face.Flash > 0);
        game.Press(middle);
        Assert.Equal("btn_slate_pressed", face.Sprite?.Name);
        Assert.Equal(-4, button.Object.Child("body")!.Get<Box>()!.Place.Y, 0.01);
        game.Lift(middle);
        game.Move(Vector2.Zero);
        Assert.Equal((0, "btn_slate", 1), (face.Flash, face.Sprite?.Name, clicks));

        button.Kind = ButtonKind.Red;
        button.IsOff = true;
        button.Object.Get<Refusal>()!.Reason = "Not enough material";
        game.Seconds(0.4f); // the second click of a double click is not told
        game.Tap(middle);
        // Switched off, the button shows the slate face although its kind is red, and the tap
        // gives the reason instead of a click.
        Assert.Equal(("btn_slate", 1), (face.Sprite?.Name, clicks));
        Assert.Equal("Not enough material", game.Get<Label>("countText").Text);
        button.IsOff = false;
        // The keyboard reaches the button once it is on again, and Enter counts as the second
        // click.
        game.Key(Key.Tab);
        game.Frames();
        Assert.NotNull(button.Object.Child("FocusRing"));
        game.Key(Key.Enter);
        Assert.Equal(2, clicks);
    }
}
