/*
 * Tries out the small building blocks of the interface: tabs, held buttons, lists, gauges, card
 * rows and the safe area. The constructor starts a game on a content folder written just for these
 * tests and creates its one screen, on which the tests find controls by the names in the markup.
 * Most numbers expected below follow from sizes given there, so a change to the markup changes
 * them too. The last test needs no screen at all and only calculates.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests.UI;

public sealed class KitTests : IDisposable
{
    /// <summary>
    /// A line that starts with "==" names the file that the text below it goes into. "script" lists
    /// the components under test, and "count" repeats an element, as with the 40 items of 50 each
    /// in the list.
    /// </summary>
    private readonly ContentFolder content = new(
        """
        == templates/Screen.xml
        <Canvas>
          <Row name="tabs" script="UITabGroup" size="400 50" at="top left">
            <Tab name="diamonds" tabType="DiaTab" content="stones" />
            <Tab name="events" tabType="EventTab" content="feasts" />
            <Tab name="deals" tabType="HotDealTab" content="deal" />
          </Row>
          <Box name="stones" /><Box name="feasts" /><Box name="deal" />
          <Image name="hold" script="Button HoldButton BaseEffectClick"
                 effectTemplate="Sparks" size="100" at="bottom left" />
          <Image name="atOnce" script="Button HoldRepeatButton" size="100" at="bottom" />
          <Image name="slow" script="Button BaseHoldButton" size="100" at="bottom right" />
          <Row name="shares" script="Splitter" ratios="1 2 1" size="400 50"><Box count="3" size="90 50" /></Row>
          <Box name="gauge" script="MaskedGauge" origin="Top" size="20 200"><Panel name="fill" size="fill" /></Box>
          <Box name="marks" script="GaugeMarkerPlacer" stepPercent="30" includeZero="true"
               invertY="false" size="20 200">
            <Prototype name="check" size="4" />
          </Box>
          <Template name="list" script="Scroll ScrollRectFocusHelper" size="200 500">
            <Image name="view" size="fill">
              <Column name="content" size="fill 0" at="top"><Box count="40" name="item" size="100 50" /></Column>
            </Image>
          </Template>
        </Canvas>
        == templates/Sparks.xml
        <Particles auto="true" bursts="3" life="0.5" />
        == templates/Tab.xml
        <Image script="Button UITab" size="100 50"><Box name="onObj" active="false" /><Box name="offObj" /></Image>
        """
    );
    private readonly TestGame game;

    public KitTests()
    {
        // Cannot be a field initialiser, as those may not use another instance field, here the
        // content.
        game = content.Start();
        Templates.Find("Screen")!.Create();
        // The layout has to run before sizes and positions can be read.
        game.Frames(2);
    }

    public void Dispose()
    {
        // The game goes before the folder that it was started from.
        game.Dispose();
        content.Dispose();
    }

    [Fact]
    public void One_tab_is_selected_and_locked_ones_never()
    {
        var group = game.Get<UITabGroup>();
        var selected = new List<string>();
        group.OnSelected.Add(t => selected.Add(t.Object.Name));
        group.Init();

        group.Select(new EventTab());
        // Selecting the tab that is already selected is not reported again.
        group.Select(new EventTab());
        game.Tap("diamonds");
        group.SetLock<DiaTab>(true);
        // Locking the current tab also takes its content away.
        Assert.False(Scenes.Object("stones")?.Active ?? false);
        game.Tap("diamonds");
        group.ReselectIfCurrentLocked();
        group.Select<DiaTab>();

        // The repeated choice, the tap on the locked tab and the last Select add nothing. The
        // third entry is the way back to "events" after the lock, reported once. Init did not
        // report anything either.
        Assert.Equal(["events", "diamonds", "events"], selected);
        Assert.Equal(["feasts"], new[] { "stones", "feasts", "deal" }.Where(n => Scenes.Object(n) != null));
    }

    /// <summary>
    /// Each row is a rhythm in seconds from the press. "hold" waits 0.15 s, so that a touch that
    /// slides away does nothing, and speeds up later: its steps are 0.8, 0.5, 0.5, 0.1 and 0.1 s
    /// apart. The other two fire at once and repeat every 0.1 s after a pause of 0.4 or 1 s.
    /// </summary>
    [Theory]
    [InlineData("hold", 2.2f, "0.15 0.95 1.45 1.95 2.05 2.15")]
    [InlineData("atOnce", 0.65f, "0 0.4 0.5 0.6")]
    [InlineData("slow", 1.25f, "0 1 1.1 1.2")]
    public void Held_buttons_repeat_at_their_own_pace(string name, float seconds, string times)
    {
        var hold = game.Get<HoldRepeat>(name);
        var fired = new List<double>();
        var place = hold.Object.Get<Box>()!;
        var at = place.Object.Space!.ToScreen(hold.Object.ToWorld(place.Rect.Center));
        // One frame ahead, because the press is only handled in the next frame.
        var begin = Time.RealNow + 1 / 60.0;
        // Rounds to twentieths of a second so that frame lengths do not matter: 0.167 s becomes 3
        // / 20 = 0.15. The quotient is exactly the number that parsing "0.15" gives, so the lists
        // can be compared without a tolerance.
        hold.Action = () => fired.Add(Math.Round((Time.RealNow - begin) * 20) / 20);
        game.Press(at);
        game.Seconds(seconds);
        game.Lift(at);
        // Anything that still fired after the button was let go would lengthen the list.
        game.Seconds(1);
        Assert.Equal(
            times.Split(' ').Select(t => double.Parse(t, System.Globalization.CultureInfo.InvariantCulture)),
            fired
        );
    }

    [Theory, InlineData("hold"), InlineData("atOnce"), InlineData("slow")]
    public void A_held_button_stops_for_good_when_it_is_disabled(string name)
    {
        var hold = game.Get<HoldRepeat>(name);
        var button = game.Get<Button>(name);
        var steps = 0;
        hold.Action = () =>
        {
            steps++;
            // Disables the button from within its own step, in the middle of the hold.
            button.Interactable = false;
        };
        var place = hold.Object.Get<Box>()!;
        game.Press(place.Object.Space!.ToScreen(hold.Object.ToWorld(place.Rect.Center)));
        game.Seconds(0.3f);
        // Enabled again while the press still lasts. The two seconds after it are longer than the
        // longest first pause, 1 s, so a hold that resumed would show.
        button.Interactable = true;
        game.Seconds(2);
        Assert.Equal(1, steps);
    }

    [Fact]
    public void A_tap_or_a_key_is_one_step_and_sliding_away_none()
    {
        var steps = 0;
        game.Get<HoldButton>().Action = () => steps++;
        // A tap is shorter than the 0.15 s of waiting and still counts as one step.
        game.Tap("hold");
        Assert.Equal(1, steps);
        Assert.True(game.Get<Particles>().HasParticles);
        // Both drags last 0.1 s, less than the wait before a held step, and end as slides and not
        // as taps.
        game.Drag(new Vector2(20, 20), new Vector2(80, 80), 0.1f);
        game.Drag(new Vector2(50, 50), new Vector2(50, 300), 0.1f);
        Assert.Equal(1, steps);
        Interface.Focused = game.Get<Button>("hold");
        game.Key(Key.Space);
        Assert.Equal(2, steps);
    }

    [Fact]
    public void A_list_moves_no_further_than_needed_to_show_an_item()
    {
        var helper = game.Get<ScrollRectFocusHelper>();
        var content = game.Get<Box>("list/view/content");
        helper.FocusByIndex(3, instant: true);
        // Item 3 ends at 200 and the view is 500 high, so nothing has to move.
        Assert.Equal(0, content.Place.Y, 0.01);
        helper.FocusByIndex(10, instant: true);
        // Item 10 ends at 11 * 50 = 550. With a margin of 20 below it and a view of 500, the
        // content moves up by 70.
        Assert.Equal(550 + 20 - 500, content.Place.Y, 0.01);
        helper.FocusByIndex(39, instant: false);
        game.Seconds(0.5f);
        // The last item would need 2000 + 20 - 500 = 1520, but the content ends at 2000, so the
        // movement stops at 1500.
        Assert.Equal(1500, content.Place.Y, 0.5);
        game.Get<Scroll>("list").CenterOnItem(game.Get<Box>("item20"), animation: true);
        game.Seconds(0.4f);
        // Centring differs from focusing: the middle of item 20 is at 20 * 50 + 25 = 1025, and
        // half the view is taken off.
        Assert.Equal(1025 - 250, content.Place.Y, 0.5);
    }

    [Fact]
    public void Rows_are_shared_and_gauges_filled()
    {
        // 400 shared as 1 : 2 : 1; the width of 90 in the markup is overruled.
        Assert.Equal([100, 200, 100], game.Get<Splitter>().Object.Children.Select(c => c.Get<Box>()!.Size.X));
        // Steps of 30 percent from zero; the next would be at 120 and is left out.
        Assert.Equal(
            [0, 0.3f, 0.6f, 0.9f],
            game.Get<GaugeMarkerPlacer>().Object.Children.Select(c => c.Get<Box>()!.AnchorMin.Y)
        );

        var gauge = game.Get<MaskedGauge>();
        var fill = gauge.Object.Child("fill")!.Get<Box>()!;
        gauge.SetValue(1.7f);
        // Values above 1 are cut to 1, which fills the whole 200.
        Assert.Equal((1, 200), (gauge.Value, fill.Size.Y));
        gauge.SetValueSmooth(0, 1);
        game.Seconds(0.5f);
        Assert.Equal(0.5f, gauge.Value, 0.02f);
        // Takes over from the unfinished movement at its present value: from 0.5 to 1 in 0.5 s
        // makes 0.75 after half of it, or 150 of 200.
        gauge.SetValueSmooth(1, 0.5f);
        game.Seconds(0.25f);
        Assert.Equal(0.75f, gauge.Value, 0.03f);
        Assert.Equal(150, fill.Size.Y, 5f);
    }

    /// <summary>
    /// Three cards of 100 do not overlap even in a room of 200. Four in 340 leave (340 - 100) / 3 =
    /// 80 per step, a gap of -20; in 200 the same sum would give about -67, but the overlap stops
    /// at 30. With a shrink of 5 and a spacing of 10, each card after the third takes 5 off the
    /// gap: 10 - 2 * 5 = 0 for five cards and 10 - 5 * 5 = -15 for eight.
    /// </summary>
    [Theory]
    [InlineData(3, 100, 200, 0, 0)]
    [InlineData(4, 100, 200, 0, -30)]
    [InlineData(4, 100, 340, 0, -20)]
    [InlineData(5, 100, 900, 5, 0)]
    [InlineData(8, 100, 900, 5, -15)]
    public void Cards_overlap_from_a_number_on(int count, float width, float room, float shrink, float gap)
    {
        var hand = new SceneObject("hand", Scenes.Find<Canvas>()!.Object).Add<OverlapHorizontalLayoutGroup>();
        hand.ShrinkPerItem = shrink;
        hand.Spacing = shrink > 0 ? 10 : 0;
        hand.Object.Get<Box>()!.Size = new Vector2(room, 100);
        for (var i = 0; i < count; i++)
            new SceneObject("card", hand.Object).GetOrAdd<Box>().Size = new Vector2(width, 80);
        var cards = hand.Object.Children;
        Assert.Equal(width + gap, cards[1].LocalPosition.X - cards[0].LocalPosition.X, 0.01);
    }

    /// <summary>
    /// Rectangles are x, y, width and height on a screen of 2400 by 1000. "side" gives back the
    /// margin on the side without a camera, "tight" also moves the other edge up to the cut-out: 20
    /// + 60 = 80 instead of 100. "bottom" gives back the lower margin. In the last row the cut-out
    /// spans the whole width, and the side margins stay as they are.
    /// </summary>
    [Theory]
    [InlineData(true, false, true, "100 0 2300 1000", "20 400 60 60", "80 0 2320 1000")] // only the cut-out
    [InlineData(true, false, false, "100 0 2200 1000", "20 400 60 60", "100 0 2300 1000")] // only its side
    [InlineData(true, false, true, "100 0 2200 1000", "2320 400 60 60", "0 0 2320 1000")] // a camera on the right
    [InlineData(false, true, true, "100 40 2200 960", "0 0 2400 50", "100 0 2200 1000")] // a cut-out that cannot be
    public void Screens_keep_clear_of_the_camera(
        bool side,
        bool bottom,
        bool tight,
        string safe,
        string cutout,
        string expected
    )
    {
        // Anything but four numbers gives an empty rectangle.
        static Rect Read(string text) =>
            text.Split(' ').Select(float.Parse).ToArray() is [var x, var y, var w, var h]
                ? new Rect(x, y, w, h)
                : default;
        Assert.Equal(
            Read(expected),
            new SafeAreaRule(side, bottom, tight).Apply(new Vector2(2400, 1000), Read(safe), Read(cutout))
        );
    }
}
