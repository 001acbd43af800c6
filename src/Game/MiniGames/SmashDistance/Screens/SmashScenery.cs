using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>
/// The camera and the fields behind the chestnut. The camera zooms out with its speed; the layers keep their size on
/// the screen, and each slides and sinks by its own share.
/// </summary>
public sealed class SmashScenery : Component
{
    private const float NearHalfHeight = 5;
    private const float FarHalfHeight = 9;
    private const float FarSpeed = 40;
    private const float ZoomRate = 3;
    private const float StartFromLeft = 4;
    private const int SignEvery = 20;
    private const int CloudEvery = 9;
    private const int Length = 600;

    [Wired]
    private GameField field = null!;

    [Wired]
    private SceneObject layers = null!;

    [Wired]
    private Backdrop[] layer = null!;

    [Wired]
    private Template sign = null!,
        cloud = null!;

    /// <summary>For each layer, how much of the camera's movement it shows.</summary>
    public float[] Shares { get; set; } = [];

    public override void OnStart()
    {
        base.OnStart();
        for (var x = SignEvery; x <= Length; x += SignEvery)
            sign.Create(Object, new Vector2(x, 0)).InChildren<Label>()!.Number("{0}m", x);
        for (var x = 0; x <= Length; x += CloudEvery)
            cloud.Create(Object, new Vector2(x, Chance.Float(6, 35)));
    }

    public void ZoomIn() => field.World.Camera.HalfHeight = NearHalfHeight;

    public void Follow(SmashFlight flight, float seconds)
    {
        var camera = field.World.Camera;
        var wanted = float.Lerp(NearHalfHeight, FarHalfHeight, Math.Min(1, flight.Velocity.Length() / FarSpeed));
        camera.HalfHeight = float.Lerp(camera.HalfHeight, wanted, Math.Min(1, ZoomRate * seconds));
        var halfWidth = camera.HalfHeight * camera.Aspect;
        var lowest = new Vector2(halfWidth - StartFromLeft, 0.75f * camera.HalfHeight);
        var lookAt = Vector2.Max(lowest, flight.Position + new Vector2(0.3f * halfWidth, 0));
        var slid = (lookAt.X - field.LookAt.X) / field.ArtScale;
        var climbed = (lookAt.Y - lowest.Y) / field.ArtScale;
        layers.LocalPosition = field.LookAt = lookAt;
        layers.LocalScale = new Vector2(field.ArtScale);
        for (var i = 0; i < layer.Length; i++)
        {
            layer[i].Scroll += new Vector2(slid * Shares[i] / layer[i].Bounds.Width, 0);
            layer[i].Object.LocalPosition = new Vector2(0, -climbed * Shares[i]);
        }
    }
}
