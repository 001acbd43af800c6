using System.Numerics;
using Engine;

namespace Game;

/// <summary>Scales a figure to the height of its parent box.</summary>
public sealed class SceneFigure : Component
{
    [Wired]
    private Skeleton figure = null!;
    private (float Room, SkeletonData? Data) fitted;

    /// <summary>The figure's height as a fraction of the parent's.</summary>
    public float Tall { get; set; } = 0.7f;

    /// <summary>The most of the parent's width that it may take; 0 for no limit.</summary>
    public float Wide { get; set; }

    public Skeleton Figure => figure;

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (figure.Data is not { Height: > 0 } data || Object.Parent?.Get<Box>() is not { } scene)
            return;
        if (fitted == (scene.Size.Y, data))
            return;
        fitted = (scene.Size.Y, data);
        var scale = scene.Size.Y * Tall / data.Height;
        Object.LocalScale = new Vector2(Wide > 0 ? Math.Min(scale, scene.Size.X * Wide / data.Size.X) : scale);
    }
}
