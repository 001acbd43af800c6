using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>
/// The rig that carries the battle's camera. Shakes move the camera on the rig, so the two never conflict.
/// </summary>
public sealed class CameraController : Singleton<CameraController>
{
    public const float DefaultOrthoSize = 3.3f;
    public const float RaidOrthoSize = 6;

    /// <summary>Beyond the edges of the view, as a share of its size.</summary>
    private const float CullMargin = 0.1f;

    [Wired("camera")]
    public Camera MainCamera { get; private set; } = null!;

    public static Vector2 Position => Instance.Object.LocalPosition;

    public static void SetPosition(Vector2 position) => Instance.Object.LocalPosition = position;

    /// <summary>The place in the world that is seen at these shares of the view's width and height.</summary>
    public static Vector2 FromView(Vector2 share) =>
        Position + (share - new Vector2(0.5f)) * Instance.MainCamera.View.Size;

    /// <summary>For shots, which end a little outside the picture.</summary>
    public static bool HasLeftView(Vector2 place)
    {
        var share = Vector2.Abs(place - Position) / Instance.MainCamera.View.Size;
        return Math.Max(share.X, share.Y) > 0.5f + CullMargin;
    }

    public override void OnStart()
    {
        base.OnStart();
        App.Current.Device.Changed.Add(FitToCanvas, this);
        FitToCanvas();
    }

    public Task MoveToTargetSmooth(float startX, float endX, float seconds, CancellationToken ct) =>
        Tween
            .Value(
                Object,
                startX,
                endX,
                startX == endX ? 0 : seconds,
                x => SetPosition(Position with { X = x }),
                new TweenOptions(Ease.InOutSine, Clock.Game)
            )
            .Finished(ct);

    // Narrow screens have bars above and below the canvas; the field stays between them too.
    private void FitToCanvas()
    {
        if (Scenes.Find<Canvas>() is { } canvas)
            MainCamera.Area = canvas.Area;
    }
}
