/*
 * Presents one quest at a time: Show sets its text and reward, and Progress sets the gauge and
 * decides whether it is done. That flag, isDone, gates both the claim signal and the glow in
 * OnUpdate. Folding and hanging are separate inputs that meet in Slide, which moves the panel to
 * the place given by IsFolded and hangs together. OnWake has to run first, as it reads the resting
 * positions from the layout.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The quest, how far it is, and its reward. It hangs beneath the menu, folds away, and glows when there is something to claim.</summary>
public sealed class QuestPanel : Component
{
    private const float Slides = 0.3f,
        Folded = 256,
        ArrowIn = 34;

    [Wired(".")]
    private Box box = null!;

    [Wired(".")]
    private Button button = null!;

    [Wired]
    private Box questUIToggleButton = null!;

    [Wired]
    private Image arrow = null!,
        rewardIcon = null!;

    [Wired]
    private Label rewardAmount = null!,
        questText = null!;

    [Wired]
    private Slider questGauge = null!;

    [Wired("questGauge/text")]
    private Label count = null!;

    [Wired]
    private Group questClearOn = null!,
        reward = null!;

    [Wired]
    private SceneObject questClearOnTop = null!;
    private Tween slide,
        turn,
        glow;
    /// <summary>
    /// hangs and arrowOut are resting positions taken from the layout, though HangAt later replaces
    /// hangs. shown counts the seconds that drive the glow.
    /// </summary>
    private float hangs,
        arrowOut,
        shown;
    private bool isDone;

    public bool IsFolded { get; private set; }
    public Signal Claimed { get; } = new();

    public override void OnWake()
    {
        base.OnWake();
        (hangs, arrowOut) = (box.Place.Y, questUIToggleButton.Place.X);
        button.Clicked.Add(
            () =>
            {
                // A press before the goal is reached does nothing. Claimed only reports the press;
                // isDone stays set until Progress reports an unfinished quest.
                if (isDone)
                    Claimed.Raise();
            },
            this
        );
    }

    public void Show(string text, Sprite? reward, int amount)
    {
        questText.Text = text;
        questText.FadeTo(1, Slides, from: 0);
        rewardIcon.Sprite = reward;
        rewardIcon.Object.ScaleTo(1, Slides, new TweenOptions(Ease.OutBack), from: 0.3f);
        rewardAmount.Number("{0}", amount);
        // Starts the glow's wave again at its brightest point.
        shown = 0;
    }

    public void Progress(int done, int goal)
    {
        questGauge.Value = (float)done / goal;
        count.Number("{0}/{1}", done, goal);
        // Compares isDone with the result of done >= goal, so the rest runs only when that answer
        // flips. With a goal of 5, going from 3 to 4 stops here, 4 to 5 celebrates, and a new
        // quest at 0 takes the glow away.
        if (isDone == done >= goal)
            return;
        isDone = !isDone;
        questClearOn.Object.SetActive(true);
        glow.Cancel();
        glow = questClearOn.FadeTo(isDone ? 1 : 0, 0.25f);
        questClearOnTop.SetActive(isDone);
        if (!isDone)
            return;
        questClearOnTop.ScaleTo(1, 0.35f, new TweenOptions(Ease.OutBack), from: 0.2f);
        SoundManager.Instance.Play("SFX/QuestClearSFX", Define.Sound.Effect);
        Object.Punch(0.05f, 0.5f);
    }

    public void Toggle() => Fold(!IsFolded);

    public void Fold(bool folded)
    {
        if (IsFolded == folded)
            return;
        IsFolded = folded;
        turn.Cancel();
        turn = arrow.Object.TurnTo(folded ? 180 : 0, Slides, new TweenOptions(Ease.OutBack));
        Slide();
    }

    /// <summary>Hangs so far beneath the screen's upper edge.</summary>
    public void HangAt(float below)
    {
        // Negative because the box's Y grows upwards: 120 beneath the edge is -120.
        hangs = -below;
        Slide();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!isDone)
            return;
        shown += Time.RealDelta;
        // Swings between 0.6 and 1, once in about 1.6 seconds.
        questClearOn.Alpha = 0.8f + 0.2f * MathF.Cos(shown * 4);
    }

    private void Slide()
    {
        // Fold and HangAt may come in quick succession, and two running slides would pull the same
        // box to different places.
        slide.Cancel();
        slide = Tween.Together(
            null,
            reward.FadeTo(IsFolded ? 0 : 1, Slides),
            box.SlideTo(new Vector2(IsFolded ? Folded : 0, hangs), Slides, new TweenOptions(Ease.OutCubic)),
            questUIToggleButton.SlideTo(
                new Vector2(arrowOut + (IsFolded ? ArrowIn : 0), questUIToggleButton.Place.Y),
                Slides,
                new TweenOptions(Ease.OutCubic)
            )
        );
    }
}
