/*
 * Pins down the order in which the popup manager calls a popup's hooks, runs queued requests and
 * answers callbacks. Three recording popups stand in for real ones: A and B are single, C is an
 * overlay. They write to one shared list, so the order between popups shows as well. Log empties
 * that list, runs an action, lets 1.5 seconds pass and returns what was written, which the tests
 * compare word for word.
 */
using Engine;
using Xunit;
using Id = Game.Define.GameScenePopupIndex;
using Sound = Engine.Sound;

namespace Game.Tests.UI;

public sealed class PopupTests : IDisposable
{
    private const Id A = Id.EquipPopup;
    private const Id B = Id.SkillPopup;
    private const Id C = Id.ItemDescPopup;

    private readonly TestGame game = new();
    private readonly List<string> log = [];
    private readonly PopupManager popups;

    public PopupTests()
    {
        popups = PopupManager.Instance;
        Add("A", A);
        Add("B", B);
        Add("C", C, PopupOpenMode.Overlay);
        // Drops whatever was written while the popups were added.
        log.Clear();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Hooks_come_in_order()
    {
        // Wares names popup A through its base record, so no id is passed. Its name turns up in
        // "start(bows)"; the popups opened by id alone have no args and write "start()".
        Assert.Equal("A.asked A.start(bows) A.show A.opening", Log(() => popups.ShowPopup(new Wares("bows"))));
        Assert.Equal("B.asked A.covered B.start() B.show B.opening", Log(() => popups.ShowPopup(B)));
        // An overlay leaves the popup beneath in sight, so B is not told that it is covered. When
        // C closes, B hears "top" and not "revealed".
        Assert.Equal("C.asked C.start() C.show C.opening", Log(() => popups.ShowPopup(C)));
        Assert.Equal("C.hide C.destroyed C.closing B.top", Log(() => popups.HidePopup(C)));
        Assert.Equal("B.hide B.destroyed B.closing A.revealed", Log(() => popups.HidePopup(B)));
        // Without autoDirection the opening animation is left out.
        Assert.Equal("C.asked C.start() C.show", Log(() => popups.ShowPopup(C, autoDirection: false)));
        // Hiding all works from the top down, plays no closing animation and reveals nothing in
        // between. B was closed before, so only C and A are left.
        Assert.Equal("C.hide C.destroyed A.hide A.destroyed", Log(popups.RequestHidePopupAll));
    }

    [Fact]
    public void One_change_after_the_other_and_hides_first()
    {
        Log(() => popups.ShowPopup(A));
        // All five requests are made before a frame passes. B is not on top yet, so its hide is
        // answered at once without a hook; then A closes ahead of the shows that were asked for
        // earlier. The second show of B gets as far as "asked", finds it open and only answers.
        var order = Log(() =>
        {
            popups.ShowPopup(B, onComplete: () => log.Add("(B is open)"));
            popups.ShowPopup(B, onComplete: () => log.Add("(it was open)"));
            popups.ShowPopup(C, onComplete: () => log.Add("(C is open)"));
            popups.HidePopup(B, onComplete: () => log.Add("(B was not on top)"));
            popups.HidePopup(A, onComplete: () => log.Add("(A is closed)"));
        });
        Assert.Equal(
            "(B was not on top) A.hide A.destroyed A.closing (A is closed) "
                + "B.asked B.start() B.show B.opening (B is open) "
                + "B.asked (it was open) C.asked C.start() C.show C.opening (C is open)",
            order
        );
    }

    [Fact]
    public void Hiding_cuts_the_opening_short()
    {
        popups.ShowPopup(A);
        // Three frames in, the opening animation is still running.
        game.Frames(3);
        log.Clear();
        popups.HidePopup(A);
        // Two frames are enough only if the hide does not wait for the animation to end.
        game.Frames(2);
        Assert.Equal("A.hide A.destroyed A.closing", string.Join(' ', log));
    }

    [Fact]
    public void Hiding_all_cuts_the_opening_short_and_drops_the_rest()
    {
        // Neither this callback nor popup B, which waits behind A, may leave a trace in the log.
        popups.ShowPopup(A, onComplete: () => log.Add("never"));
        popups.ShowPopup(B);
        game.Frames(3);
        log.Clear();
        popups.RequestHidePopupAll();
        game.Frames(1);
        Assert.Equal("A.hide A.destroyed", string.Join(' ', log));
        Assert.False(popups.IsOpenAnyPopup());
    }

    [Fact]
    public void Hiding_all_during_a_closing_reveals_nothing()
    {
        Log(() => popups.ShowPopup(A));
        Log(() => popups.ShowPopup(B));
        var rest = Log(() =>
        {
            popups.HidePopup(B, onComplete: () => log.Add("told"));
            // Stops in the middle of B's closing animation, when A is next in line to be revealed.
            game.Frames(3);
            popups.RequestHidePopupAll();
        });
        // A goes without "revealed", yet whoever asked to hide B is still told.
        Assert.Equal("B.hide B.destroyed B.closing A.hide A.destroyed told", rest);
    }

    [Fact]
    public void Everything_can_be_replaced_by_one_popup()
    {
        Log(() => popups.ShowPopup(A));
        Assert.Equal(
            "A.hide A.destroyed B.asked B.start() B.show B.opening",
            Log(() => popups.RequestHideAllAndShowPopup(B))
        );
        Assert.Equal(1, popups.GetPopupCount());
    }

    [Fact]
    public void Notices_wait_until_no_popup_is_open()
    {
        Log(() => popups.ShowPopup(A));
        Assert.Equal(
            "",
            Log(() =>
            {
                Assert.True(popups.EnqueueSequentialPopup(B));
                Assert.True(popups.EnqueueSequentialPopup(C));
                // Refused, because B is already waiting.
                Assert.False(popups.EnqueueSequentialPopup(B));
            })
        );
        // The end of A's closing lets the first notice in; the second waits for B in turn.
        Assert.Equal("A.hide A.destroyed A.closing B.asked B.start() B.show B.opening", Log(() => popups.HidePopup(A)));
        Assert.Equal("B.hide B.destroyed B.closing C.asked C.start() C.show C.opening", Log(() => popups.HidePopup(B)));
        Assert.Equal(
            "C.hide C.destroyed",
            Log(() =>
            {
                // Accepted while C is open, but hiding all empties the line of notices too, so B
                // does not open.
                Assert.True(popups.EnqueueSequentialPopup(B));
                popups.RequestHidePopupAll();
            })
        );
    }

    [Fact]
    public void What_is_asked_for_during_a_summon_is_dropped()
    {
        popups.IsSummoning = true;
        Assert.Equal(
            "",
            Log(() =>
            {
                popups.ShowPopup(A);
                popups.ShowPopup(B);
            })
        );
    }

    // Whatever goes wrong with one popup, the next one opens and no invisible popup stays on the stack.
    [Theory]
    [InlineData("destroyed while it opens")]
    [InlineData("fails to open")]
    [InlineData("fails to close")]
    public void Queues_outlive_a_broken_popup(string how)
    {
        // Fetched before anything breaks, so that the checks at the end can still reach its
        // object.
        var broken = (RecordingPopup)Popup(A);
        if (how == "fails to open")
            broken.FailsAt = "show";
        if (how == "fails to close")
            broken.FailsAt = "hide";
        game.Expect("It broke");
        popups.ShowPopup(A);
        // Gets the opening under way, so that destroying the popup hits it halfway.
        game.Frames(4);
        if (how == "destroyed while it opens")
            broken.Object.Destroy();
        Log(() => popups.HidePopup(A));
        Assert.Equal("B.asked B.start() B.show B.opening", Log(() => popups.ShowPopup(B)));
        Assert.False(broken.Object.Active);
        // Only B counts: a broken popup left on the stack would make it 2.
        Assert.Equal(1, popups.GetPopupCount());
    }

    [Fact]
    public void A_popup_that_is_open_twice_comes_back()
    {
        // Puts A on the stack twice, with C between. Closing the upper A must not use up the lower
        // one, which is revealed once C is gone.
        foreach (var id in new[] { A, C, A })
            Log(() => popups.ShowPopup(id));
        Log(() => popups.HidePopup(A));
        Assert.Equal("C.hide C.destroyed C.closing A.revealed", Log(() => popups.HidePopup(C)));
        Assert.True(Popup(A).Object.Active);
    }

    [Fact]
    public void A_number_without_a_template_opens_nothing()
    {
        Log(() => popups.ShowPopup(Id.PvpPopup, onComplete: () => log.Add("told")));
        // The log has to name both the popup and its number, so that the missing template can be
        // found.
        Assert.Contains(game.Log, l => l.Text.Contains("PvpPopup (89)"));
        Assert.False(popups.IsOpenAnyPopup());
    }

    [Fact]
    public void A_popup_that_is_not_told_what_it_needs_stays_closed()
    {
        // This popup needs args, and here it is asked for by its id alone.
        game.Expect("RaidResultPopup does not open with");
        Log(() => popups.ShowPopup(Id.RaidResultPopup));
        Assert.False(popups.IsOpenAnyPopup());
    }

    [Fact]
    public void Battle_effects_are_silent_behind_a_popup()
    {
        // Music would put sound into the mix and make each channel seem audible.
        Options.Ins.Music.IsOn = false;
        Log(() => popups.ShowPopup(A));
        Assert.False(IsHeard(Define.Sound.BattleEffect));
        Assert.True(IsHeard(Define.Sound.Effect));
        Log(() => popups.HidePopup(A));
        Assert.True(IsHeard(Define.Sound.BattleEffect));

        static bool IsHeard(Define.Sound channel)
        {
            SoundManager.Instance.Play("SFX/Explosion", channel);
            var stereo = new float[Sound.Rate];
            Sound.Mix(stereo);
            // One sample other than zero is enough to count as heard.
            return stereo.Any(s => s != 0);
        }
    }

    private PopupObjectParent Popup(Id id) => popups.GetPopupComponent<PopupObjectParent>(id)!;

    private void Add(string name, Id id, PopupOpenMode mode = PopupOpenMode.Single)
    {
        // Log, id and mode are set before Register, so the manager gets a popup that already knows
        // who it is.
        var popup = new SceneObject(name, UIManager.Instance.Popups).Add<RecordingPopup>();
        popup.Log = log;
        popup.Id = id;
        popup.Mode = mode;
        popups.Register(popup);
    }

    /// <summary>
    /// Also used for its waiting alone: where the result is ignored, it makes sure that one change
    /// is over before the next begins.
    /// </summary>
    private string Log(Action act)
    {
        log.Clear();
        act();
        game.Seconds(1.5f);
        return string.Join(' ', log);
    }

    public sealed record Wares(string Name) : PopupArgs(A);

    private sealed class RecordingPopup : PopupObjectParent<Wares>
    {
        public List<string> Log = [];
        public Id Id;
        public PopupOpenMode Mode;
        /// <summary>
        /// The hook that throws, by the word it writes, such as "show". Null matches none.
        /// </summary>
        public string? FailsAt;

        public override Id PopupId => Id;
        public override PopupOpenMode OpenMode => Mode;

        public override bool CanOpen()
        {
            Write("asked");
            return true;
        }

        public override void PopupStart() => Write($"start({Args?.Name})");

        public override void OnShow() => Write("show");

        public override void OnHide() => Write("hide");

        public override void OnCovered() => Write("covered");

        public override void OnRevealed() => Write("revealed");

        public override void OnReturnedToTop() => Write("top");

        public override void PopupDestroyed() => Write("destroyed");

        public override Tween PlayOpenAnimation(float seconds)
        {
            // Written before the base builds the animation, so the word marks its start and not
            // its end.
            Write("opening");
            return base.PlayOpenAnimation(seconds);
        }

        public override Tween PlayCloseAnimation(float seconds)
        {
            Write("closing");
            return base.PlayCloseAnimation(seconds);
        }

        private void Write(string what)
        {
            // Recorded before it throws, so a failing hook still shows in the log.
            Log.Add($"{Object.Name}.{what}");
            if (what == FailsAt)
                throw new InvalidOperationException("It broke");
        }
    }
}
