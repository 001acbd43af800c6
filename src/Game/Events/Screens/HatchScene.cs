/*
 * Draws the egg by the state of Hatching and plays the feeding, wobbling and opening on top of it.
 * Refresh turns the state into sprites, plates and texts, but does nothing while isOpening is set.
 * Collect sets that flag and starts two tasks, one for the animation and one for the reward
 * window. EndOpening clears the flag and draws the current egg.
 */
using System.Numerics;
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>The egg in its nest, in each state of the hatching event.</summary>
public sealed class HatchScene : Component
{
    private const float FlightSeconds = 0.25f;
    private const float WobbleSeconds = 0.5f;
    private const float WobblePauseSeconds = 3;
    private const float ShakeSeconds = 0.56f;
    private const float CompanionSeconds = 1.8f;
    /// <summary>
    /// These tweens end when the page goes inactive, so OnEnable has to put back what they may
    /// leave half done.
    /// </summary>
    private static readonly TweenOptions Real = new(Clock: Clock.Real, Life: Until.Inactive);

    [Wired]
    private SpriteView egg = null!,
        shellTop = null!;

    [Wired]
    private Image morsel = null!;

    [Wired]
    private Particles[] crumbs = null!;

    [Wired]
    private Particles confetti = null!;

    [Wired]
    private Label title = null!,
        hint = null!,
        rewardName = null!;

    [Wired]
    private Label grade = null!,
        cornerGrade = null!;

    [Wired]
    private ItemSlot rewardSlot = null!;

    [Wired]
    private Countdown timeLeft = null!;

    [Wired]
    private ZirerIllustLoader companion = null!;

    [Wired]
    private SceneObject preview = null!,
        gradePlate = null!,
        cornerPlate = null!,
        timePlate = null!,
        hatchingLook = null!,
        smallCrack = null!,
        wideCrack = null!,
        readyLight = null!,
        hatchButton = null!;
    private bool isOpening;

    public override void OnEnable()
    {
        base.OnEnable();
        // An opening cut short by leaving the page does not reach its own EndOpening, and the flag
        // would go on blocking Refresh.
        EndOpening();
        // A flight cut short would leave the morsel hanging in the air.
        morsel.Object.SetActive(false);
        Run(ct => Frames.Every(Clock.Real, WobblePauseSeconds, WobbleWhileHatching, ct), Until.Inactive);
    }

    public void Refresh()
    {
        if (isOpening)
            return;
        var (state, row) = (Hatching.State, Hatching.Egg);
        egg.Sprite = Sprites.Get(state == HatchState.Ended ? $"egg_{row.Rank}_bottom" : $"egg_{row.Rank}");
        title.Term = state == HatchState.Ended ? "HatchEnded" : row.Name;
        // The name of the state completes the key, as in HatchHintReady, so a new or renamed state
        // needs a text to match.
        hint.Text = Texts.Format($"HatchHint{state}", row.Hours);
        grade.Text = cornerGrade.Text = $"{row.Rank}";
        rewardSlot.Show(new(row.Reward, 0));
        rewardName.Text = Texts.Format("RandomZirer", row.Rank);
        preview.SetActive(state != HatchState.Ended);
        gradePlate.SetActive(state == HatchState.Feeding);
        cornerPlate.SetActive(state is HatchState.Hatching or HatchState.Ready); // makes room for the time
        timePlate.SetActive(state == HatchState.Hatching);
        hatchingLook.SetActive(state == HatchState.Hatching);
        smallCrack.SetActive(state == HatchState.Hatching);
        foreach (var part in (SceneObject[])[wideCrack, readyLight, hatchButton])
            part.SetActive(state == HatchState.Ready);
        timeLeft.Show(() => Hatching.SecondsLeft);
    }

    public void PlayFeeding(int material, Vector2 from)
    {
        morsel.Sprite = HatchingPage.IconOf(material);
        morsel.Object.SetActive(true);
        // An earlier flight still under way would hide the morsel in the middle of this one when
        // it lands.
        Tween.CancelAll(morsel.Object);
        // The crumbs of the material mark where the morsel lands, so moving them in the scene
        // moves the target too.
        var to = crumbs[material].Object.Position;
        Tween.Value(
            morsel.Object,
            from,
            to,
            FlightSeconds,
            at => morsel.Object.Position = at,
            Real with
            {
                Done = Eat,
            }
        );

        void Eat()
        {
            morsel.Object.SetActive(false);
            crumbs[material].Play();
            SoundManager.PlayInterface("SFX/Feed");
            Wobble();
        }
    }

    public void Collect()
    {
        // Read before Hatching.Collect, after which Egg is the next one. The animation gets the
        // old rank as an argument for the same reason.
        var rank = Hatching.Egg.Rank;
        isOpening = true; // keeps the old egg on screen, though the rule moves on to the next one
        // Null means that nothing was collected. Nothing on screen has changed yet, so clearing
        // the flag is enough.
        if (Hatching.Collect() is not { } given)
        {
            isOpening = false;
            return;
        }
        hatchButton.SetActive(false);
        timePlate.SetActive(false);
        Run(ct => Open(rank, given.Index, ct), Until.Inactive);
        Run(ct => ShowAfterOpening(given, ct));
    }

    // Shown at once, the reward would cover the egg. It also comes when the page has been left.
    private static async Task ShowAfterOpening(Reward companion, CancellationToken ct)
    {
        // The sum matches the two waits in Open, 0.56 + 1.8 = 2.36 seconds, so the reward appears
        // as the opening ends. Change the waits through the constants to keep the two tasks in
        // step.
        await Frames.Delay(Clock.Real, ShakeSeconds + CompanionSeconds, ct);
        Rewards.Show(companion);
    }

    private async Task Open(ZirerRank rank, int number, CancellationToken ct)
    {
        SoundManager.PlayInterface("SFX/ZirerHatching");
        // The factor t lets the shake grow over four full swings to about 11 degrees. The sine is
        // 0 at t = 1, so the egg ends upright.
        await Tween
            .Value(Object, 0, 1, ShakeSeconds, t => egg.Object.Angle = 12 * t * MathF.Sin(t * 8 * MathF.PI), Real)
            .Finished(ct);
        wideCrack.SetActive(false);
        // The egg turns into its lower half as the upper one appears as a sprite of its own,
        // without a wait between them, so no gap shows.
        egg.Sprite = Sprites.Get($"egg_{rank}_bottom");
        shellTop.Sprite = Sprites.Get($"egg_{rank}_top");
        shellTop.Object.SetActive(true);
        // The moves from here on are not awaited: they run side by side within the companion's 1.8
        // seconds, and must stay shorter than that.
        _ = shellTop.Object.MoveTo(new(260, 520), 0.5f, Real, from: new(0, 134));
        _ = shellTop.Object.TurnTo(-90, 0.5f, Real, from: 0);
        companion.Object.SetActive(true);
        companion.Load(number);
        _ = companion.Object.ScaleTo(Vector2.One, 0.4f, Real with { Ease = Ease.OutBack }, from: new(0.3f));
        confetti.Play();
        await Frames.Delay(Clock.Real, CompanionSeconds, ct);
        EndOpening();
        // Must follow EndOpening, which draws the next egg and resets its scale. The egg then
        // rises from no height to its full one.
        _ = egg.Object.ScaleTo(Vector2.One, 0.3f, Real with { Ease = Ease.OutBack }, from: new(1, 0));
    }

    private void EndOpening()
    {
        // Must come before Refresh below, which would otherwise return at once.
        isOpening = false;
        egg.Object.Angle = 0;
        egg.Object.LocalScale = Vector2.One;
        shellTop.Object.SetActive(false);
        companion.Object.SetActive(false);
        Refresh();
    }

    private void WobbleWhileHatching()
    {
        if (Hatching.State is HatchState.Hatching or HatchState.Ready)
            Wobble();
    }

    /// <summary>
    /// The factor 1 - t lets the swing die away, from about 7.5 degrees at its first peak. The sine
    /// is 0 at both ends, so the egg starts and ends upright after one and a half swings.
    /// </summary>
    private void Wobble() =>
        Tween.Value(
            Object,
            0,
            1,
            WobbleSeconds,
            t => egg.Object.Angle = -9 * (1 - t) * MathF.Sin(t * 3 * MathF.PI),
            Real
        );
}
