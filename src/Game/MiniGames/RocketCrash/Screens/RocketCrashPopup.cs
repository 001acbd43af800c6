using System.Numerics;
using Engine;

namespace Game.Screens;

public sealed class RocketCrashPopup : MiniGameScreen<RocketCrash>
{
    private const float LiftOffSeconds = 0.6f;
    private const float LiftOffDistance = 2.5f;
    private const float CloudSpeed = 1.4f;
    private const float CloudWrapY = 6.5f;
    private const float HottestMultiplier = 15;

    private static readonly Color Warm = new(1, 0.85f, 0.3f);
    private static readonly Color Hot = new(1, 0.35f, 0.25f);

    [Wired]
    private SpriteView rocket = null!;

    [Wired]
    private SceneObject explosion = null!,
        exhaust = null!,
        flame = null!;

    [Wired]
    private SceneObject[] cloud = null!;

    [Wired]
    private Particles debris = null!;

    [Wired]
    private Panel crashFlash = null!;

    [Wired]
    private Label multiplier = null!;

    [Wired]
    private SceneObject cashOutButton = null!;

    [Wired]
    private Template coinsEffect = null!;
    private int wholeMultiplier;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.RocketCrashPopup;
    protected override string ScoreFormat => "x{0:2}";
    protected override double Headline => Model.Multiplier;

    // An explosion has already been in view for long enough.
    protected override float ResultDelaySeconds => Model.HasCrashed ? 0 : base.ResultDelaySeconds;

    public void CashOut()
    {
        if (IsPlaying)
            Model.CashOut();
    }

    protected override RocketCrash NewModel(Random random) => new(random.NextSingle());

    protected override void OnReady()
    {
        wholeMultiplier = 1;
        debris.Clear();
        Tween.CancelAll(crashFlash.Object);
        crashFlash.Color = crashFlash.Color with { A = 0 };
        Model.Crashed.Add(ShowCrash);
    }

    protected override void OnPlay() => PlaySound("job_charge");

    protected override void Draw(float seconds)
    {
        var isFlying = IsPlaying && Model.IsFlying;
        var heat = Math.Min(1, (Model.Multiplier - 1) / (HottestMultiplier - 1));
        rocket.Object.SetActive(!Model.HasCrashed);
        explosion.SetActive(Model.HasCrashed);
        exhaust.SetActive(isFlying);
        cashOutButton.SetActive(isFlying);
        ShowMultiplier(heat);
        if (isFlying)
            ShowFlight(seconds, heat);
        else if (State == MiniGameState.Ready)
            rocket.Object.LocalPosition = Vector2.Zero;
    }

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        if (Model.HasCrashed)
        {
            PlaySound("GameLost");
            return Tell("RocketCrashBurst", "RocketCrashBurstAt", new Color(1, 0.45f, 0.4f));
        }
        PlaySound("GameJackpot");
        Field.Play(coinsEffect, rocket.Object.LocalPosition);
        Banner.Show(Texts.Get("RocketCrashEscaped"));
        return Tell("RocketCrashEscaped", "RocketCrashSecured", new Color(1, 0.85f, 0.4f));
    }

    private ResultTexts Tell(string title, string fact, Color color) =>
        new(Texts.Get(title), (Texts.Get(fact), $"x{Model.Multiplier.ToString("N2", Texts.Numbers)}"))
        {
            TitleColor = color,
        };

    private void ShowMultiplier(float heat)
    {
        multiplier.Number(ScoreFormat, Model.Multiplier);
        multiplier.Color = heat < 0.5f ? Color.Lerp(Color.White, Warm, 2 * heat) : Color.Lerp(Warm, Hot, 2 * heat - 1);
        if ((int)Model.Multiplier > wholeMultiplier)
        {
            PlaySound("Select_Sound");
            multiplier.Object.Pop(1.15f);
        }
        wholeMultiplier = (int)Model.Multiplier;
    }

    private void ShowFlight(float seconds, float heat)
    {
        var time = Model.FlightSeconds;
        var belowPad = LiftOffDistance * (1 - Ease.OutCubic.At(Math.Min(1, time / LiftOffSeconds)));
        var shake = new Vector2(0.08f * MathF.Sin(9 * time), 0.05f * MathF.Sin(13 * time));
        rocket.Object.LocalPosition = shake - new Vector2(0, belowPad);
        var flicker = 1 + 0.1f * MathF.Sin(12 * MathF.Tau * time);
        flame.LocalScale = new Vector2(1, flicker) * float.Lerp(0.7f, 1.2f, heat);
        var fall = CloudSpeed * Math.Min(4, 0.6f + 0.25f * Model.Multiplier) * seconds;
        foreach (var each in cloud)
        {
            var y = each.LocalPosition.Y - fall;
            each.LocalPosition = each.LocalPosition with { Y = y < -CloudWrapY ? CloudWrapY : y };
        }
    }

    private void ShowCrash()
    {
        PlaySound("GameBomb");
        explosion.ScaleTo(1, 0.5f, new TweenOptions(Ease.OutBounce), from: 1.6f);
        crashFlash.Color = crashFlash.Color with { A = 0.8f };
        crashFlash.FadeTo(0, 0.8f);
        debris.Play();
    }
}
