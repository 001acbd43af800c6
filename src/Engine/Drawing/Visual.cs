namespace Engine;

/// <summary>Whatever can be seen, in a world or on a canvas.</summary>
public abstract class Visual : Component, ITinted
{
    public Color Color { get; set; } = Color.White;

    /// <summary>From 0 to all white at 1, before the colour.</summary>
    public float Flash { get; set; }

    /// <summary>From 0, whole, to 1, gone.</summary>
    public float Dissolve { get; set; }
    public bool Additive { get; set; }

    /// <summary>Shows only where covers are.</summary>
    public bool InCover { get; set; }

    /// <summary>Whether a press lands on it or goes through.</summary>
    public bool TakesTouch { get; set; }
    public int Order { get; set; }

    /// <summary>In the object's own space.</summary>
    public abstract Rect Bounds { get; }

    /// <summary>Whether it is drawn now.</summary>
    internal virtual bool IsSeen => IsLive;

    /// <summary>Whether any of it lies in that part of its world.</summary>
    internal virtual bool IsIn(Rect view) => Bounds.Transform(Object.Matrix).Overlaps(view);

    /// <summary>Changes with what it shows, apart from the properties above; none where that may change at any time.</summary>
    internal virtual int? Version => null;

    protected internal Look Look => new(Color, Flash, Dissolve, Additive);

    /// <summary>The time that what it shows ages by.</summary>
    protected double Now => Time.SteppedTotal(Object.Space?.Clock ?? Clock.Game);

    /// <summary>What a pixel of a sprite measures here: a hundredth of a unit in a world.</summary>
    protected float PixelSize => Object.Space is IField ? 0.01f : 1;

    /// <summary>Draws it; places are in its world or canvas.</summary>
    protected internal abstract void Draw(Painter painter);

    /// <summary>Draws it so that its failure is logged and the picture goes on.</summary>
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
