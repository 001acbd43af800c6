using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a world inside its box instead of on the screen. The world's screen coordinates map to this box.
/// </summary>
public sealed class WorldView : BoxVisual, IWorldWindow
{
    private World? world;

    public WorldView() => TakesTouch = true;

    public World? World
    {
        get => world;
        set
        {
            if (world == value)
                return;
            Show(false);
            world = value;
            Show(IsLive);
        }
    }

    Rect IWorldWindow.OnScreen =>
        Box.Rect.Transform(Object.Matrix * ((Object.Space as Canvas)?.OnScreen ?? Matrix3x2.Identity));

    public override void OnEnable()
    {
        base.OnEnable();
        Show(true);
    }

    public override void OnDisable()
    {
        Show(false);
        base.OnDisable();
    }

    protected internal override void Draw(Painter painter)
    {
        if (world.IsAlive())
            world.DrawIn(painter, Box.Rect.Transform(Object.Matrix));
    }

    // Does not detach a world that another view has taken over.
    private void Show(bool on)
    {
        if (!world.IsAlive())
            return;
        if (on)
            world.Window = this;
        else if (world.Window == this)
            world.Window = null;
    }
}
