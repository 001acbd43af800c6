/*
 * Shows the wheel game and passes the player's stop to its model. OnInitialize builds the segments
 * once from the model's multipliers, and Draw then copies the model's state to the scene. Results
 * of single spins arrive through the Stopped signal, which ShowSpin turns into text, sound and
 * coins. The angle field outlives a model: Draw records it and NewModel hands it to the next game.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

public sealed class LuckyRoulettePopup : MiniGameScreen<Roulette>
{
    /// <summary>
    /// Multipliers of 5, 10 and 50 reach this and give the sun its joyful face.
    /// </summary>
    private const int LeastJoyfulMultiplier = 5;
    private const float LampDegrees = 15;
    private const float FlickDegrees = -18;

    private static readonly Color JackpotColor = new(1, 0.85f, 0.2f);
    private static readonly Color NearMissColor = new(1, 0.5f, 0.4f);

    [Wired]
    private SceneObject wheel = null!;

    [Wired]
    private Template segment = null!;

    [Wired]
    private SceneObject lights = null!,
        pointer = null!;

    [Wired]
    private SpriteView sun = null!,
        flash = null!;

    [Wired]
    private Particles confettiRing = null!;

    [Wired]
    private Label spinText = null!;

    [Wired]
    private GameFact spinsLeft = null!;

    [Wired]
    private StockRow stock = null!;

    [Wired]
    private PushButton stopButton = null!;
    private float angle;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.LuckyRoulettePopup;
    protected override string ScoreFormat => "x{0}";
    /// <summary>
    /// No further wait is needed, as the model rests on the last spin before it sets IsOver.
    /// </summary>
    protected override float ResultDelaySeconds => 0;

    public override void OnInitialize()
    {
        base.OnInitialize();
        foreach (var (index, multiplier) in Roulette.Multipliers.Index())
        {
            var spoke = segment.Create(wheel);
            // Negative because the multipliers run clockwise while angles grow counter-clockwise.
            // Segment 2 sits at -90, so a wheel angle of 90 brings it to the top, as SpinAt
            // expects.
            spoke.LocalAngle = -Roulette.SegmentDegrees * index;
            var label = spoke.InChildren<Label>()!;
            label.Number("x{0}", multiplier);
            if (multiplier == 1)
                (label.Color, label.Outline) = (Palette.InkQuiet, Outline.None); // on a cream segment
        }
    }

    public void StopWheel()
    {
        if (IsPlaying && Model.Stop())
            PlaySound("Select_Sound");
    }

    protected override Roulette NewModel(Random random) => new(angle);

    protected override void OnReady() => Model.Stopped.Add(ShowSpin);

    protected override void Draw(float seconds)
    {
        var under = Roulette.SpinAt(Model.Angle);
        // Compares the segment now at the top with the one in the last drawn frame, so this must
        // come before angle is overwritten. Spins are equal when their segments are.
        if (under != Roulette.SpinAt(angle))
        {
            Tween.CancelAll(pointer);
            pointer.TurnTo(0, 0.3f, new TweenOptions(Ease.OutBack), FlickDegrees);
        }
        wheel.LocalAngle = angle = Model.Angle;
        // Odd segments tilt the lights by 15 degrees and even ones set them back to 0, so they
        // blink in step with the wheel.
        lights.LocalAngle = under.Segment % 2 * LampDegrees;
        var isShown = IsPlaying && Model.Wheel == Roulette.WheelState.Resting;
        spinText.Object.SetActive(isShown);
        sun.Sprite = Sprites.Get(
            isShown && under.Multiplier >= LeastJoyfulMultiplier ? "roulette_sun_joy" : "roulette_sun"
        );
        spinsLeft.Value.Number("{0}", Model.SpinsLeft);
        stock.Show(Model.SpinsLeft);
        stopButton.IsOff = !IsPlaying || Model.Wheel != Roulette.WheelState.Spinning;
    }

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        PlaySound("Reward");
        return new ResultTexts(Texts.Get("RouletteTotalMultiplier"));
    }

    /// <summary>
    /// Runs inside the model's Step, once for each finished spin. The jackpot is tested first, then
    /// its two neighbours, and other spins show the bare multiplier.
    /// </summary>
    private void ShowSpin(Roulette.Spin spin)
    {
        (spinText.Text, spinText.Color) =
            spin.IsJackpot ? (Texts.Format("RouletteJackpot", spin.Multiplier), JackpotColor)
            : spin.IsNearMiss ? (Texts.Format("RouletteNearMiss", spin.Multiplier), NearMissColor)
            : ($"x{spin.Multiplier}", Color.White);
        spinText.Object.Pop(1.6f, 0.35f);
        PlaySound(
            spin.IsJackpot ? "GameJackpot"
            : spin.IsNearMiss ? "GameMiss"
            : "Gold_Goblin_kill"
        );
        // The cap holds the jackpot's 50 down to 20 coins.
        Overlay.FlyCoins(Math.Min(spin.Multiplier, 20), new Vector2(0, 1.8f));
        if (spin.IsNearMiss)
            Tween.Punch(sun.Object, new Vector2(14), 0.7f, turn => sun.Object.LocalAngle = turn.X, frequency: 4);
        if (!spin.IsJackpot)
            return;
        flash.FadeTo(0, 0.7f, from: 0.85f);
        confettiRing.Play();
    }
}
