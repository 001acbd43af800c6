/*
 * Checks the message boxes, which ask for an answer, and the toasts, which pass by themselves. The
 * boxes' answers write a word to the shared list, so a test can tell which answer ran and how
 * often. Seen turns the toasts on show into one text of words and heights, in which neighbours are
 * 45 apart. Time is moved by hand through the game, and several results depend on how long was
 * waited.
 */
using Engine;
using Xunit;

namespace Game.Tests.UI;

public sealed class MessageTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly List<string> said = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void Enter_does_not_answer_where_something_would_be_lost()
    {
        // WarnOfLoss takes Enter away as a quick yes, while Escape still means no.
        UI_PopUp.MakePopUp_OK_CANCEL("Leave", "For good?", () => said.Add("yes"), () => said.Add("no"))!.WarnOfLoss();
        game.Frames();
        game.Key(Key.Enter);
        Assert.Empty(said);
        game.Key(Key.Escape);
        Assert.Equal(["no"], said);
    }

    [Fact]
    public void A_long_message_beside_a_picture_stays_within_the_window()
    {
        BaseSimpleToastManager.Instance.IsBesidePicture = true;
        BaseSimpleToastManager.Instance.SetToast("CastleHasFallen");
        game.Frames(2);
        var toast = game.Get<BaseSimpleToast>().Object;
        // Takes the toast's lower left corner to the screen; a negative X would mean that the text
        // runs out on the left.
        Assert.True(toast.Space!.ToScreen(toast.ToWorld(toast.Get<Box>()!.Rect.Min)).X > 0);
    }

    [Theory]
    [InlineData("tap ok", "yes")]
    [InlineData("tap ok twice", "yes")]
    [InlineData("tap ok, then cancel", "yes")]
    [InlineData("Enter", "yes")]
    [InlineData("Escape", "no")]
    [InlineData("Tab Tab Space", "later")]
    public void Boxes_are_answered_once_by_hand_or_key_also_while_the_game_stands_still(string how, string expected)
    {
        // Stops the game's own time; boxes have to close by real time or they would stay for good.
        Time.Scale = 0;
        var quick = UI_PopUp.MakePopUp_OK_MID_CANCEL(
            "Quick",
            "At once",
            () => said.Add("yes"),
            () => said.Add("later"),
            () => said.Add("no")
        );
        // The two methods are handed over so that Answer can call them directly, past the input,
        // after the box has been answered.
        Answer(quick!.Ok, quick.CLICK_OK, quick.CLICK_CANCEL);
        Assert.Equal([expected], said);

        said.Clear();
        // Lets the first box disappear and keeps the next tap clear of the last one.
        game.Seconds(0.4f);
        var slow = UIPopUp.MakePopUp_OK_MID_CANCEL(
            "Slow",
            "After it has gone",
            () => said.Add("yes"),
            () => said.Add("later"),
            () => said.Add("no")
        );
        Answer(slow!.Ok, slow.CLICK_OK, slow.CLICK_CANCEL);
        // This kind of box runs its answer only once it has closed, so nothing has been said yet.
        Assert.Empty(said);
        game.Seconds(0.4f);
        Assert.Equal([expected], said);
        // Both boxes are gone; one left behind would go on covering the game.
        Assert.Empty(UI_Controller.Ins.UI_ROOT.Children);

        void Answer(PushButton ok, Action again, Action cancel)
        {
            game.Frames();
            // Without "tap", the text is a list of keys to press in order. Two Tabs and Space
            // reach the middle answer.
            if (!how.StartsWith("tap"))
            {
                foreach (var key in how.Split(' '))
                    game.Key(Enum.Parse<Key>(key));
                return;
            }
            game.Tap(ok);
            // A second answer in the same moment must be ignored, whether it is the same one or
            // the opposite; the first tap has decided.
            if (how.EndsWith("twice"))
                again();
            if (how.EndsWith("cancel"))
                cancel();
        }
    }

    [Fact]
    public void A_double_click_does_not_answer_what_it_has_asked()
    {
        var box = Ask("Delete", () => Ask("For good", () => said.Add("yes")));
        game.Frames();
        game.Tap(box!.Ok);
        // Follows at once, without a pause, and so belongs to the first click.
        game.Tap(Input.Position); // where the second question has its answer
        Assert.Empty(said);
        game.Seconds(0.4f);
        // The same tap in the same place counts after 0.4 s, so the pause decides and not the
        // position.
        game.Tap(Input.Position);
        Assert.Equal(["yes"], said);

        static UI_PopUp? Ask(string title, Action ok) => UI_PopUp.MakePopUp_OK_CANCEL(title, "", ok);
    }

    [Fact]
    public void A_newer_box_lies_on_top_and_a_failing_answer_closes_it_all_the_same()
    {
        // Announces the error that the newer box's answer throws below.
        game.Expect("It broke");
        UI_PopUp.MakePopUp_OK("Older", "waits", () => said.Add("older"));
        UI_PopUp.MakePopUp_OK("Newer", "first", () => throw new InvalidOperationException("It broke"));
        game.Frames();
        game.Key(Key.Escape);
        // The first Escape went to the newer box. Its answer threw, and yet only the older box is
        // left.
        Assert.Single(UI_Controller.Ins.UI_ROOT.Children);
        game.Key(Key.Escape);
        Assert.Equal(["older"], said);
    }

    [Fact]
    public void Keys_answer_a_box_that_opens_while_the_player_types()
    {
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        Templates.Find("InputField")!.Create(canvas);
        game.Frames();
        game.Get<Field>().Activate();
        UI_PopUp.MakePopUp_OK("Lost", "The server is gone", () => said.Add("read"));
        game.Frames();
        // The box has taken the keyboard from the active field, so neither the letters nor Enter
        // reach it.
        game.Type("more");
        game.Key(Key.Enter);
        Assert.Equal("", game.Get<Field>().Text);
        Assert.Equal(["read"], said);
    }

    [Fact]
    public void What_is_too_long_for_the_screen_scrolls_between_title_and_buttons()
    {
        var box = UI_PopUp.MakePopUp_OK("Long", string.Join('\n', Enumerable.Range(1, 60)), () => said.Add("read"));
        game.Frames();
        var scroll = box!.Object.InChildren<Scroll>()!;
        // 1 is the top and 0 the bottom of the text, so the message starts with its first line.
        Assert.Equal(1, scroll.Position.Y);
        game.Wheel(game.Device.Size / 2, -30);
        game.Seconds(1);
        Assert.Equal(0, scroll.Position.Y, 0.01f);
        // The button is outside the scrolled part and can be pressed wherever the text stands.
        game.Tap(box.Ok);
        Assert.Equal(["read"], said);
    }

    [Fact]
    public void The_fifth_toast_takes_the_place_of_the_oldest()
    {
        var toasts = BaseSimpleToastManager.Instance;
        for (var i = 1; i <= 5; i++)
        {
            toasts.SetToast($"no. {i}", localize: false);
            game.Seconds(0.3f);
        }
        // There is room for four: each new toast lifts the others by 45, and the first one has
        // given way.
        Assert.Equal("no. 2 at 135, no. 3 at 90, no. 4 at 45, no. 5 at 0", Seen());
        game.Seconds(1.3f);
        // Toasts end by age: no. 3 is now about 2.2 s old and gone, no. 4 about 1.9 s and still
        // there.
        Assert.Equal("no. 4 at 45, no. 5 at 0", Seen());
        toasts.ClearForNextFight();
        Assert.Equal("", Seen());
        // After clearing, a new toast starts at the bottom again, as no old heights are kept.
        toasts.SetToast("again", localize: false);
        Assert.Equal("again at 0", Seen());
    }

    [Fact]
    public void A_popup_leaves_room_for_three_toasts_beneath_its_title()
    {
        game.Open(GameScenePopupIndex.MailPopup);
        for (var i = 1; i <= 5; i++)
        {
            BaseSimpleToastManager.Instance.SetToast($"no. {i}", localize: false);
            game.Seconds(0.3f);
        }
        // Under an open popup the limit is three and not four, so no. 2 has gone as well.
        Assert.Equal("no. 3 at 90, no. 4 at 45, no. 5 at 0", Seen());
    }

    [Theory]
    [InlineData(GameScenePopupIndex.JobChangePaper)]
    [InlineData(GameScenePopupIndex.TimeAttackPopup)]
    [InlineData(GameScenePopupIndex.OptionPopup, "languagePanel")]
    public void A_toast_keeps_off_the_title_of_a_smaller_window(GameScenePopupIndex popup, string? panel = null)
    {
        game.Open(popup);
        if (panel != null)
            game.Get<ModalPanel>(panel).Open();
        BaseSimpleToastManager.Instance.SetToast("Saved", localize: false);
        game.Seconds(0.3f);
        var toast = BaseSimpleToastManager
            .Instance.Object.InChildren<BaseSimpleToast>(activeOnly: true)!
            .Object.Get<Box>()!;
        List<TitleRibbon> titles = [];
        PopupManager.Instance.GetCurrentPopup()!.InChildren(titles, activeOnly: true);
        // The panel, if one is open, brings a title of its own, and the last one found is
        // compared. It is converted to the toast's coordinates first, since rectangles only
        // compare within one space.
        Assert.False(titles[^1].Object.Get<Box>()!.In(toast).Overlaps(toast.Rect));
    }

    [Fact]
    public void An_older_toast_keeps_rising_after_those_below_it_have_ended()
    {
        var toasts = BaseSimpleToastManager.Instance;
        toasts.SetToast("long", 10, localize: false);
        toasts.SetToast("short", 0.1f, localize: false);
        toasts.SetToast("short", 0.1f, localize: false);
        game.Seconds(1);
        toasts.SetToast("new", localize: false);
        game.Seconds(0.3f);
        // The two short toasts lifted "long" to 90. Though they have ended, the new one lifts it
        // further to 135; it neither sinks nor is placed anew by the number of toasts left.
        Assert.Equal("long at 135, new at 0", Seen());
    }

    /// <summary>
    /// Leaves out toasts that are already fading. The order is that of the text and not of the
    /// height, so numbered or alphabetical messages keep the expected string stable.
    /// </summary>
    private static string Seen()
    {
        var toasts = new List<BaseSimpleToast>();
        Scenes.FindAll(toasts, activeOnly: true);
        return string.Join(
            ", ",
            toasts
                .Where(t => !t.IsDying)
                .Select(t => $"{t.Object.InChildren<Label>()!.Text} at {t.Object.Get<Box>()!.Place.Y:0}")
                .Order()
        );
    }
}
