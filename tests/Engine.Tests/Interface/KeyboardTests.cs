/*
 * Presses buttons by key, Tab and tap and checks which of them answer, above all when presses
 * follow quickly or something lies in front. Control makes a button on a panel and logs its name
 * in pressed at each click, before any listener that a test adds, so pressed tells the whole
 * course of a test. Buttons are placed by their screen x at half height, so a tap at (100, 360)
 * meets a button made with 100. Where two share a place, the later one lies in front.
 */
using System.Numerics;
using Engine;
using Xunit;

public class KeyboardTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly Canvas canvas = new SceneObject("canvas").Add<Canvas>();
    private readonly List<string> pressed = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void Tab_goes_to_what_a_tap_would_reach()
    {
        Control("first", 100);
        Control("off", 300).Interactable = false;
        var second = Control("second", 500);
        Control("covered", 700);
        // A tap at 700 would land on this panel, so Tab passes over the button behind it and goes
        // from second back to first.
        var cover = AddPanel("cover", 700);

        Assert.Equal("first second first", Tabs(3));
        game.Key(Key.Enter);
        Assert.Equal(["first"], pressed);

        cover.Object.Destroy();
        Assert.Equal("second covered", Tabs(2));
        // A press on an empty place takes the focus away.
        game.Press(Vector2.One);
        Assert.Null(Interface.Focused);

        Assert.Equal("first second", Tabs(2));
        second.Object.SetActive(false);
        Assert.Null(Interface.Focused);
    }

    [Fact]
    public void A_key_presses_its_button_unless_something_lies_in_front()
    {
        Control("close", 100).Keys = [Key.Escape];
        var backs = 0;
        Input.Back.Add(() => backs++);
        game.Key(Key.Escape);
        // The first Escape was used up by the button. Now that it is covered, the key goes on to
        // Back instead.
        AddPanel("cover", 100);
        game.Key(Key.Escape);
        Assert.Equal(["close"], pressed);
        Assert.Equal(1, backs);
    }

    [Fact]
    public void Only_the_second_press_of_a_double_click_is_ignored_also_while_it_is_held()
    {
        Control("buy", 100).Keys = [Key.Enter];
        var input = game.App.Shared<InputQueue>();
        input.HappenedAt = 0;
        game.Key(Key.Enter);
        Input.IgnoreSecondPress();
        // The key goes down again at 0.2 and is still held at 0.4. The later repeat belongs to a
        // press already ignored, so it must not count either; only lifting the key makes the next
        // press a new one.
        foreach (var repeat in (double[])[0.2, 0.4])
        {
            input.HappenedAt = repeat;
            input.Press(Key.Enter);
            game.Frames();
        }
        input.Lift(Key.Enter);
        Assert.Equal(["buy"], pressed);

        game.Key(Key.Enter);
        Assert.Equal(["buy", "buy"], pressed);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_double_press_does_not_answer_what_it_has_asked(bool byKey)
    {
        var (delete, confirm) = (Control("delete", 100), Control("confirm", 100));
        delete.Keys = confirm.Keys = [Key.Enter];
        // The flag holds back taps, not keys: confirm answers a key after 0.4 seconds, while the
        // series of taps below is ignored at that same interval.
        confirm.IgnoresStrayTaps = byKey; // keys are pressed on purpose
        confirm.Object.SetActive(false);
        delete.Clicked.Add(() => confirm.Object.SetActive(true));
        Press();
        Press();
        Assert.Equal(["delete"], pressed);
        game.Seconds(0.4f);
        Press();
        Assert.Equal(["delete", "confirm"], pressed);

        void Press()
        {
            if (byKey)
                game.Key(Key.Enter);
            else
                game.Tap(new Vector2(100, 360));
        }
    }

    [Theory, InlineData(0.125f), InlineData(0.4f), InlineData(1)]
    public void A_series_of_taps_pays_for_nothing_that_comes_under_it_until_the_player_has_paused(float interval)
    {
        var (claim, buy) = (Control("claim", 100), Control("buy", 100));
        buy.IgnoresStrayTaps = true;
        buy.Object.SetActive(false);
        claim.Clicked.Add(() => buy.Object.SetActive(true));
        // The first tap brings buy up over claim. The other eleven land on buy and are ignored,
        // even a full second apart, because each carries the series on.
        for (var i = 0; i < 12; i++)
            TapAndWait(interval);
        Assert.Equal(["claim"], pressed);

        game.Seconds(1);
        // With claim gone, the tap that comes while buy is hidden presses nothing. The other three
        // press buy though they are only 0.4 seconds apart, as it was already there before the
        // pause ended or has answered since.
        claim.Object.SetActive(false);
        foreach (var isShown in new[] { true, true, false, true }) // it may hide while it does what it was pressed for
        {
            buy.Object.SetActive(isShown);
            TapAndWait(0.4f);
        }
        Assert.Equal(["claim", "buy", "buy", "buy"], pressed);

        void TapAndWait(float seconds)
        {
            game.Tap(new Vector2(100, 360));
            game.Seconds(seconds - 2 / 60f); // a tap takes two frames
        }
    }

    [Fact]
    public void A_double_click_on_the_place_of_a_hidden_button_does_not_press_it_when_it_comes_back()
    {
        var (summon, place) = (Control("summon", 100), new Vector2(100, 360));
        summon.Clicked.Add(() => summon.Object.SetActive(false));
        game.Tap(place);
        game.Seconds(0.5f);
        // This tap meets no button, yet it counts as the first half of a double click, so the one
        // right after the button's return is ignored.
        game.Tap(place);
        summon.Object.SetActive(true);
        game.Tap(place);
        Assert.Equal(["summon"], pressed);
    }

    [Fact]
    public void A_quick_press_of_a_neighbour_or_another_key_is_no_double_click()
    {
        var (buy, leave) = (Control("buy", 100), Control("leave", 200));
        // The buttons meet at x = 150, so these places are only 20 apart but on different buttons.
        // Of the four taps just the second repeats the press before it, and only that one is
        // dropped.
        var (onBuy, onLeave) = (new Vector2(140, 360), new Vector2(160, 360));
        leave.Keys = [Key.Escape];
        buy.Clicked.Add(Input.IgnoreSecondPress);
        foreach (var place in new[] { onBuy, onBuy, onLeave, onBuy })
            game.Tap(place);
        game.Key(Key.Escape);
        Assert.Equal(["buy", "leave", "buy", "leave"], pressed);
    }

    [Fact]
    public void A_panel_closes_before_the_window_around_it()
    {
        // The panel sits one level deeper than the window, which is made later. The first Escape
        // goes to the panel all the same, and the window gets the second once the panel is hidden.
        var panel = Control("panel", 100, new SceneObject("contents", canvas.Object));
        panel.Clicked.Add(() => panel.Object.SetActive(false));
        panel.Keys = Control("window", 300).Keys = [Key.Escape];
        game.Key(Key.Escape);
        game.Key(Key.Escape);
        Assert.Equal(["panel", "window"], pressed);
    }

    [Fact]
    public void Quick_presses_of_Escape_close_one_thing_after_another()
    {
        var close = Control("close", 100);
        close.Keys = [Key.Escape];
        // Escape is not held back by this request, unlike Enter in the double click test above.
        close.Clicked.Add(Input.IgnoreSecondPress);
        game.Key(Key.Escape);
        game.Key(Key.Escape);
        Assert.Equal(["close", "close"], pressed);
    }

    [Fact]
    public void A_held_key_presses_once()
    {
        Control("merge", 100).Keys = [Key.Enter];
        var input = game.App.Shared<InputQueue>();
        // Presses without a lift between them are one held key, so only the first of the five
        // counts.
        for (var i = 0; i < 5; i++)
        {
            input.Press(Key.Enter);
            game.Frames();
        }
        input.Lift(Key.Enter);
        game.Key(Key.Enter);
        Assert.Equal(["merge", "merge"], pressed);
    }

    private string Tabs(int times) =>
        string.Join(
            ' ',
            Enumerable
                .Range(0, times)
                .Select(_ =>
                {
                    game.Key(Key.Tab);
                    return Interface.Focused?.Object.Name;
                })
        );

    private Button Control(string name, float x, SceneObject? parent = null)
    {
        var button = AddPanel(name, x, parent).Object.Add<Button>();
        button.Clicked.Add(() => pressed.Add(name));
        return button;
    }

    private Panel AddPanel(string name, float x, SceneObject? parent = null)
    {
        var panel = new SceneObject(name, parent ?? canvas.Object).Add<Panel>();
        // Places count from the centre of the canvas, so half its width of 1280 is taken off.
        panel.Box.Place = new Vector2(x - 640, 0);
        panel.Box.Size = new Vector2(100, 50);
        return panel;
    }
}
