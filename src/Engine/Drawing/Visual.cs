namespace Engine;

/// <summary>The base of every component that draws, in a world or on a canvas.</summary>
public abstract class Visual : Component, ITinted
{
    public Color Color { get; set; } = Color.White;

    /// <summary>Mixes toward white, from 0 to 1, before <see cref="Color"/> is applied.</summary>
    public float Flash { get; set; }

    /// <summary>The dissolved fraction: 0 is whole, 1 is invisible.</summary>
    public float Dissolve { get; set; }
    public bool Additive { get; set; }

    /// <summary>Whether it is masked by the <see cref="Cover"/> components of its space.</summary>
    public bool InCover { get; set; }

    /// <summary>Whether it receives presses; if not, they pass through.</summary>
    public bool TakesTouch { get; set; }
    public int Order { get; set; }

    /// <summary>The bounds in local coordinates.</summary>
    public abstract Rect Bounds { get; }

    /// <summary>Whether it is drawn now.</summary>
    internal virtual bool IsSeen => IsLive;

    /// <summary>Whether it overlaps this area of its world, for culling.</summary>
    internal virtual bool IsIn(Rect view) => Bounds.Transform(Object.Matrix).Overlaps(view);

    /// <summary>
    /// A hash of what it shows, apart from the properties above. Null when that may change at any time.
    /// </summary>
    internal virtual int? Version => null;

    protected internal Look Look => new(Color, Flash, Dissolve, Additive);

    /// <summary>The stepped time of its space's clock.</summary>
    protected double Now => Time.SteppedTotal(Object.Space?.Clock ?? Clock.Game);

    /// <summary>The size of a sprite pixel: 0.01 units in a world, 1 on a canvas.</summary>
    protected float PixelSize => Object.Space is IWorldSpace ? 0.01f : 1;

    /// <summary>Draws in the coordinates of its world or canvas.</summary>
    protected internal abstract void Draw(Painter painter);

    /// <summary>Draws, and logs an exception instead of aborting the frame.</summary>
    internal void DrawGuarded(Painter painter)
    {
        try
        {
            Draw(painter);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, this);
        }
    }
}
