using System.Numerics;

namespace Engine;

/// <summary>An orthographic camera centred on its object.</summary>
public sealed class Camera : Component
{
    /// <summary>Half the height of the view, in units.</summary>
    public float HalfHeight { get; set; } = 3.6f;

    /// <summary>The viewport, in fractions of <see cref="Display.Frame"/>.</summary>
    public Rect Area { get; set; } = new(0, 0, 1, 1);

    /// <summary>The background colour; null keeps what lower worlds have drawn.</summary>
    public Color? Clear { get; set; }
    public bool Bloom { get; set; }

    /// <summary>The viewport's width divided by its height.</summary>
    public float Aspect => Object.Space is World { Screen: { Height: > 0 } screen } ? screen.Width / screen.Height : 1;

    /// <summary>The visible rectangle of its world.</summary>
    public Rect View
    {
        get
        {
            var half = new Vector2(HalfHeight * Aspect, HalfHeight);
            return Rect.Between(Object.Position - half, Object.Position + half);
        }
    }
}
