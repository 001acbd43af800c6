using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>A sign that folds up to tell how an evolution, an awakening or a draw went.</summary>
public sealed class ZirerOutcome : Component
{
    private const int Turns = 3;
    private const float TurnSeconds = 0.8f;
    private const float FoldSeconds = 0.2f;
    private const float StaySeconds = 0.8f;

    [Wired]
    private SceneObject sign = null!;

    [Wired]
    private Label words = null!;

    [Wired]
    private SceneObject fan = null!,
        cloud = null!;

    [Wired]
    private Particles confetti = null!;

    private Running playing;

    public override void OnWake()
    {
        base.OnWake();
        ZirerSelection.Instance.Changed.Add(Stop, this); // it told about the companion before
    }

    public void Celebrate(string text, Skeleton? turning = null) => Play(text, fan, turning);

    public void Announce(string text) => Play(text, backdrop: null);

    public void Regret(string text) => Play(text, cloud);

    public void Stop() => playing.Stop();

    private static async Task Turn(Skeleton figure, CancellationToken ct)
    {
        try
        {
            await Tween.Value(figure.Object, 0, 1, TurnSeconds, Pose, new TweenOptions(Ease.InQuad)).Finished(ct);
        }
        finally
        {
            Pose(0);
        }

        void Pose(float progress)
        {
            figure.Object.LocalScale = new Vector2(MathF.Cos(progress * Turns * MathF.Tau), 1);
            figure.Flash = progress;
        }
    }

    private void Play(string text, SceneObject? backdrop, Skeleton? turning = null)
    {
        Stop();
        words.Text = text;
        fan.SetActive(backdrop == fan);
        cloud.SetActive(backdrop == cloud);
        playing = Run(ct => Fold(turning, ct), Until.Inactive);
    }

    private async Task Fold(Skeleton? turning, CancellationToken ct)
    {
        if (turning != null)
            await Turn(turning, ct);
        try
        {
            sign.SetActive(true);
            if (fan.ActiveSelf)
                confetti.Play();
            await sign.ScaleTo(Vector2.One, FoldSeconds, new TweenOptions(Ease.OutBack), Vector2.UnitX).Finished(ct);
            await Frames.Delay(Clock.Real, StaySeconds, ct);
            await sign.ScaleTo(Vector2.UnitX, FoldSeconds).Finished(ct);
        }
        finally
        {
            sign.SetActive(false);
        }
    }
}
