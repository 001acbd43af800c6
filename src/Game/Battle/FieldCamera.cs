using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Keeps the castle at the left edge of the screen, however wide that is, and the field behind the canvas.</summary>
public sealed class FieldCamera : Component
{
    [Wired(".")]
    private Camera camera = null!;

    public override void OnEnable()
    {
        base.OnEnable();
        App.Current.Device.Changed.Add(Place, this);
        Place();
    }

    private void Place()
    {
        if (!IsLive || Scenes.Find<Canvas>() is not { } canvas)
            return;
        camera.Area = canvas.Area;
        Object.Position = new Vector2(camera.HalfHeight * camera.Aspect, camera.HalfHeight);
    }
}
