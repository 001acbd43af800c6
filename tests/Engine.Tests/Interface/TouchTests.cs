/*
 * Plays pointer and key input into a game and checks which callbacks follow and in what order. The
 * simpler tests place panels with AddPanel on the canvas of the class's own game and collect words
 * or counts from the callbacks. The tests of scrolling and typing write a template as text, start
 * a second game from it, called own, and send their input there. In those, the canvas must be
 * created after Start, because neither it nor the template lookup is told which game to use.
 */
using System.Numerics;
using Engine;
using Xunit;

public class TouchTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly Canvas canvas = new SceneObject("canvas").Add<Canvas>();
    private readonly List<string> log = [];

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Writes one word for each callback. A test replaces Log with its own list, so that several
    /// recorders share one sequence. A cancelled press also arrives through OnUp and is told apart
    /// by its phase.
    /// </summary>
    private sealed class PressRecorder : Component, IPress, IClick
    {
        public List<string> Log = [];

        void IPress.OnDown(Pointer p) => Log.Add("down");

        void IPress.OnUp(Pointer p) => Log.Add(p.Phase == PointerPhase.Cancelled ? "cancelled" : "up");

        void IPress.OnExit(Pointer p) => Log.Add("exit");

        void IClick.OnClick(Pointer p) => Log.Add("click");
    }

    private sealed class DragRecorder : Component, IDrag
    {
        public List<string> Log = [];

        void IDrag.OnDragBegin(Pointer p) => Log.Add("drag");

        void IDrag.OnDragEnd(Pointer p) => Log.Add("dropped");
    }

    /// <summary>
    /// With anchors and pivot at zero, x and y are the distance of the panel's corner from the same
    /// corner of its parent, so tests can work out pointer positions directly: a panel at 100, 100
    /// of size 100 by 50 has its middle at 150, 125.
    /// </summary>
    private Panel AddPanel(string name, SceneObject parent, float x, float y, float width, float height)
    {
        var panel = new SceneObject(name, parent).Add<Panel>();
        panel.Box.AnchorMin = Vector2.Zero;
        panel.Box.AnchorMax = Vector2.Zero;
        panel.Box.Pivot = Vector2.Zero;
        panel.Box.Place = new Vector2(x, y);
        panel.Box.Size = new Vector2(width, height);
        return panel;
    }

    /// <summary>
    /// The view is 100 high and the content 40 for each row, hung from the top: ten rows make 400,
    /// of which 300 can be scrolled.
    /// </summary>
    private static ContentFolder ListOf(int rows) =>
        new(
            $"""
            == templates/List.xml
            <Template script="Box" size="200 100">
              <Panel name="view" script="Box Scroll Clip" size="200 100">
                <Column name="content" script="Box" size="200 {rows
                * 40}" anchorMin="0.5 1" anchorMax="0.5 1" pivot="0.5 1">
                  <Panel name="item" count="{rows}" script="Box Button" size="200 40" />
                </Column>
              </Panel>
            </Template>
            """
        );

    private static void ShowList() => Templates.Find("List")!.Create(new SceneObject("canvas").Add<Canvas>().Object);

    /// <summary>
    /// Leaving the panel gives an exit and an up but no click. If a parent takes drags, the same
    /// move cancels the press and the parent gets the drag. A press also ends when its component is
    /// disabled or the app loses focus, and the later lift must then add nothing.
    /// </summary>
    [Theory]
    [InlineData("tap", "down up click")]
    [InlineData("leave", "down exit up")]
    [InlineData("pull", "down cancelled drag dropped")]
    [InlineData("off", "down cancelled")]
    [InlineData("switch", "down cancelled")]
    public void Every_press_ends_once_and_only_a_plain_tap_clicks(string gesture, string expected)
    {
        var back = AddPanel("back", canvas.Object, 0, 0, 1280, 720);
        if (gesture == "pull")
            back.Object.Add<DragRecorder>().Log = log;
        var recorder = AddPanel("front", back.Object, 100, 100, 100, 50).Object.Add<PressRecorder>();
        recorder.Log = log;
        var at = new Vector2(150, 125);
        game.Press(at);
        // Sixty units up from the middle is outside the front panel, which reaches only 25 from
        // there, but still on the back one.
        if (gesture is "leave" or "pull")
            game.Move(at + new Vector2(0, 60));
        if (gesture == "off")
            recorder.Enabled = false;
        if (gesture == "switch")
            game.App.SetFocus(false);
        game.Frames();
        game.Lift(gesture is "leave" or "pull" ? at + new Vector2(0, 60) : at);
        Assert.Equal(expected, string.Join(' ', log));
    }

    [Fact]
    public void Locked_and_covering_things_block_but_open_groups_let_through()
    {
        var button = AddPanel("button", canvas.Object, 0, 0, 200, 100).Object.Add<Button>();
        button.Clicked.Add(() => log.Add("click"));
        var cover = AddPanel("cover", canvas.Object, 0, 0, 1280, 720);
        cover.Color = Color.Clear;
        // The cover has a clear color and still blocks; the error names what was in the way.
        Assert.Contains("cover", Assert.Throws<InvalidOperationException>(() => game.Tap(button)).Message);
        cover.Object.Add<Group>().BlocksTouch = false;
        game.Tap(button);
        Assert.Equal(["click"], log);
        // A group that is not interactable turns off the buttons below it. Here the tap does not
        // throw; it just has no effect.
        canvas.Object.Add<Group>().Interactable = false;
        game.Tap(button);
        Assert.Equal(ButtonState.Off, button.State);
        Assert.Equal(["click"], log);
    }

    [Theory, InlineData(false, 0), InlineData(true, 1)]
    public void A_button_clicks_once_when_released_or_when_pressed(bool actsOnPress, int clicksBeforeRelease)
    {
        var button = AddPanel("button", canvas.Object, 0, 0, 200, 100).Object.Add<Button>();
        button.ActsOnPress = actsOnPress;
        var clicks = 0;
        button.Clicked.Add(() => clicks++);

        game.Press(new Vector2(100, 50));
        game.Frames();
        Assert.Equal(clicksBeforeRelease, clicks);
        game.Lift(new Vector2(100, 50));

        Assert.Equal(1, clicks);
    }

    /// <summary>
    /// The first tap disables the button from inside its own click. With ActsOnPress that happens
    /// while the pointer is still down, and the release must not count as a refused tap. Only the
    /// second tap is refused.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_click_that_disables_its_button_is_not_also_refused(bool actsOnPress)
    {
        var button = AddPanel("button", canvas.Object, 0, 0, 200, 100).Object.Add<Button>();
        button.ActsOnPress = actsOnPress;
        button.Clicked.Add(() => log.Add("clicked"));
        button.Clicked.Add(() => button.Interactable = false);
        button.Refused.Add(() => log.Add("refused"));

        game.Tap(button);
        game.Tap(button);

        Assert.Equal(["clicked", "refused"], log);
    }

    [Fact]
    public void A_scroll_follows_the_pointer_springs_back_and_shows_a_tapped_item()
    {
        using var content = ListOf(rows: 10);
        using var own = content.Start();
        ShowList();
        var scroll = own.Get<Scroll>();
        var clicks = 0;
        own.Get<Button>("item7").Clicked.Add(() => clicks++);
        Assert.Equal(1, scroll.Position.Y);
        // Moving by 100 of 300 takes the position from 1, the top, to about 0.67.
        own.Drag(new Vector2(640, 340), new Vector2(640, 440));
        Assert.InRange(scroll.Position.Y, 0.5f, 0.75f);
        // The view now shows roughly 100 to 200 from the top and item7 lies lower, so the tap has
        // to scroll it into view first.
        own.Tap("item7");
        Assert.Equal(1, clicks);
        var (top, input) = (scroll.Content.Place.Y, own.App.Shared<InputQueue>());
        input.Press(new Vector2(640, 340));
        input.Move(new Vector2(640, 380)); // in the same frame, as on a slow computer
        own.Frames(2);
        // The content has moved by the full 40, so no part of the way is lost to recognizing the
        // drag.
        Assert.Equal(top + 40, scroll.Content.Place.Y);
        own.Seconds(1);
        own.Lift(new Vector2(640, 400)); // a move that is reported only with the release
        // The lift is 60 above the press, and those last 20 must count. After a second of holding
        // still hardly any glide may be added.
        Assert.InRange(scroll.Content.Place.Y, top + 60, top + 70);
        // Two pulls of 300 go past the top, from where the list must spring back.
        own.Drag(new Vector2(640, 400), new Vector2(640, 100));
        own.Drag(new Vector2(640, 400), new Vector2(640, 100));
        own.Seconds(2);
        Assert.Equal(1, scroll.Position.Y, 0.01f);
    }

    [Fact]
    public void A_gliding_list_stops_for_a_click_and_when_it_closes()
    {
        using var content = ListOf(rows: 100);
        using var own = content.Start();
        ShowList();
        var (scroll, middle, clicks) = (own.Get<Scroll>(), new Vector2(640, 360), 0);
        // All rows count into one number, so it does not matter which one is under the pointer
        // when the glide stops.
        foreach (var row in scroll.Content.Object.Children)
            row.Get<Button>()!.Clicked.Add(() => clicks++);

        own.Drag(middle, middle + new Vector2(0, 45), 0.05f);
        own.Press(middle);
        own.Frames(6);
        own.Lift(middle);
        Assert.Equal(1, clicks);

        // The list is closed while it glides. Its place is noted after closing and must be the
        // same a second after reopening, so no speed may survive.
        own.Drag(middle, middle + new Vector2(0, 45), 0.05f);
        scroll.Object.SetActive(false);
        var place = scroll.Content.Place;
        scroll.Object.SetActive(true);
        own.Seconds(1);
        Assert.Equal(place, scroll.Content.Place);
    }

    /// <summary>
    /// The limit counts UTF-16 units: two Korean letters take 2 and each emoji 2, so two emoji fill
    /// the 6 and the third is left out whole. Backspace removes a whole emoji as well.
    /// </summary>
    [Fact]
    public void A_field_takes_typed_text_up_to_its_limit_and_never_splits_a_surrogate_pair()
    {
        using var content = new ContentFolder(
            """
            == templates/Name.xml
            <Panel size="300 40" script="Box Field" limit="6">
              <Label name="label" script="Box" size="300 40" />
              <Label name="placeholder" text="Name" />
            </Panel>
            """
        );
        using var own = content.Start();
        var root = new SceneObject("canvas").Add<Canvas>();
        var field = Templates.Find("Name")!.Create(root.Object).Get<Field>()!;
        // Typing without focus goes nowhere, here before the first tap and again after Enter,
        // which submits and ends the input.
        own.Type("lost");
        own.Tap(field);
        own.Type("한글");
        own.Type("😀😀😀");
        Assert.Equal("한글😀😀", field.Text);
        own.Key(Key.Backspace);
        own.Key(Key.Home);
        own.Key(Key.Delete);
        own.Type("K");
        Assert.Equal("K글😀", field.Text);
        var submitted = "";
        field.Submitted.Add(text => submitted = text);
        own.Key(Key.Enter);
        own.Type("lost");
        Assert.Equal("K글😀", submitted);
        Assert.Equal(["text on", "text off"], own.Device.Asked);
        own.Tap(field);
        own.Type("\u2060"); // draws nothing, yet the caret stands behind it
        Assert.Equal(CaretAtEnd("...ab"), CaretAtEnd("…ab")); // one character that is drawn as three dots
        // The field was tapped again above, so it is destroyed while in use and must still tell
        // the device to end text input.
        field.Object.Destroy();
        Assert.Equal("text off", own.Device.Asked[^1]);

        Vector2 CaretAtEnd(string text)
        {
            field.Text = text;
            own.Key(Key.End);
            return own.Get<Panel>("mark").Object.Position;
        }
    }

    /// <summary>
    /// One letter is typed and a second is still being composed when the button is tapped. The
    /// field must take over the composed letter before the click handler reads its text, or the
    /// handler would find only the first.
    /// </summary>
    [Fact]
    public void A_press_elsewhere_ends_typing_so_that_a_button_finds_the_whole_text()
    {
        using var content = new ContentFolder(
            """
            == templates/Form.xml
            <Template>
              <Panel name="field" size="300 40" script="Box Field">
                <Label name="label" script="Box" size="300 40" />
              </Panel>
              <Panel name="button" size="100 40" at="center 0 100" script="Button" />
            </Template>
            """
        );
        using var own = content.Start();
        var form = Templates.Find("Form")!.Create(new SceneObject("canvas").Add<Canvas>().Object);
        own.Frames();
        var field = own.Get<Field>();
        var found = "";
        own.Get<Button>().Clicked.Add(() => found = field.Text);
        own.Tap(field);
        own.Type("안");
        own.Compose("녕");
        own.Tap("button");
        own.Type("lost");
        Assert.Equal(("안녕", "안녕"), (found, field.Text));
    }
}
