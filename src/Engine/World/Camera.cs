using System.Numerics;

namespace Engine;

/// <summary>Looks at its world from where its object stands.</summary>
public sealed class Camera : Component
{
    /// <summary>From the middle of the picture to its upper edge, in units.</summary>
    public float HalfHeight { get; set; } = 3.6f;

    /// <summary>Its share of the game's part of the screen, from 0 to 1.</summary>
    public Rect Area { get; set; } = new(0, 0, 1, 1);

    /// <summary>Painted behind everything; none leaves what the worlds beneath have drawn.</summary>
    public Color? Clear { get; set; }
    public bool Bloom { get; set; }

    /// <summary>Width by height of what it fills on the screen.</summary>
    public float Aspect => Object.Space is World { Screen: { Height: > 0 } screen } ? screen.Width / screen.Height : 1;

    /// <summary>What it sees of its world.</summary>
    public Rect View
    {
        get
        {
            var half = new Vector2(HalfHeight * Aspect, HalfHeight);
            return Rect.Between(Object.Position - half, Object.Position + half);
        }
    }
}
