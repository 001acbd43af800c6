using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>How the castle rolls in from the left to its home.</summary>
public readonly record struct CastleEntrance(float StartX, float Seconds = 2, bool MovesCamera = false);

/// <summary>
/// The transitions between two fights. Each starts from wherever a cancelled one left the castle and the fade. While
/// the field is hidden, castle and camera return to their home.
/// </summary>
public sealed class StageFadeController : Singleton<StageFadeController>
{
    private const float FadeSeconds = 1;
    private const float StageMoveDistance = 5;
    private const float StageMoveSpeed = 2;

    /// <summary>The exit is cut off by the fade, so this only sets its speed.</summary>
    private const float ExitSeconds = 15;

    /// <summary>The share of the view's width that the leaving castle passes before the fade begins.</summary>
    private const float ExitFadeViewX = 0.1f;

    [Wired]
    private Panel stageFadeImage = null!;

    private static Castle Castle => Battlefield.Instance.castle;

    public async Task FadeOut(CancellationToken ct)
    {
        ZirerManager.Instance.UnSummonZirer();
        Castle.SetMoveState(false);
        await FadeTo(1, ct);
        ReturnHome();
    }

    public async Task FadeIn(CancellationToken ct)
    {
        await FadeTo(0, ct);
        stageFadeImage.Object.SetActive(false);
    }

    /// <summary>Shows the field at once, with the castle at its home.</summary>
    public void Reset()
    {
        ReturnHome();
        stageFadeImage.Color = stageFadeImage.Color with { A = 0 };
        stageFadeImage.Object.SetActive(false);
    }

    public Task FadeInFromDark(CancellationToken ct)
    {
        stageFadeImage.Color = stageFadeImage.Color with { A = 1 };
        return FadeIn(ct);
    }

    /// <summary>The castle rolls off to the right while the field fades out.</summary>
    public async Task CastleExit(CancellationToken ct)
    {
        ZirerManager.Instance.UnSummonZirer();
        Castle.StopMoveImmediate();
        var root = Battlefield.Instance.MoveObject;
        var rightEdge = root.LocalPosition with { X = CameraController.FromView(Vector2.One).X };
        var fadeX = CameraController.FromView(new Vector2(ExitFadeViewX)).X;
        var move = root.MoveTo(rightEdge, ExitSeconds, new TweenOptions(Ease.OutQuad, Clock.Game));
        try
        {
            await Frames.Until(() => root.Position.X >= fadeX, ct);
            await FadeTo(1, ct);
        }
        finally
        {
            move.Cancel();
        }
        ReturnHome();
    }

    public async Task CastleEnter(CastleEntrance entrance, CancellationToken ct)
    {
        await Task.WhenAll(Castle.EnterToOriginSmooth(entrance, ct), FadeIn(ct));
        Castle.SetMoveCamera(true);
    }

    /// <summary>Rolls on to the next stage, with the whole party. With a fade it ends in the dark.</summary>
    public async Task CastleMoveForward(bool withFade, CancellationToken ct)
    {
        if (!withFade)
        {
            await Castle.MoveForwardSmooth(StageMoveDistance, StageMoveSpeed, ct);
            return;
        }
        Castle.SetMoveCamera(true);
        Castle.SetMoveState(true, StageMoveSpeed);
        await FadeTo(1, ct);
        ReturnHome();
    }

    private static void ReturnHome()
    {
        Castle.StopMoveImmediate();
        Castle.ResetCameraPosition();
    }

    private Task FadeTo(float alpha, CancellationToken ct)
    {
        stageFadeImage.Object.SetActive(true);
        var seconds = FadeSeconds * MathF.Abs(alpha - stageFadeImage.Color.A);
        return stageFadeImage.FadeTo(alpha, seconds, new TweenOptions(Ease.Linear, Clock.Game)).Finished(ct);
    }
}
