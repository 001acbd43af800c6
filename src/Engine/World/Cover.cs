using System.Numerics;

namespace Engine;

/// <summary>
/// A sprite mask for the visuals of its space that have <see cref="Visual.InCover"/>. On a canvas it fills the object's
/// box.
/// </summary>
public sealed class Cover : Component
{
    public Sprite? Sprite { get; set; }

    /// <summary>The mask's bounds in its world.</summary>
    internal Rect Area => IsLive && Sprite != null ? Sprite.Bounds.Transform(Place) : default;

    private Matrix3x2 Place
    {
        get
        {
            if (Object.Placing?.Rect is not { } room)
                return Matrix3x2.CreateScale(0.01f) * Object.Matrix;
            var scale = room.Size / Sprite!.Size;
            return Matrix3x2.CreateScale(scale)
                * Matrix3x2.CreateTranslation(room.Min + Sprite.Pivot * scale)
                * Object.Matrix;
        }
    }

    internal void Draw(Painter painter)
    {
        if (IsLive && Sprite != null)
            painter.Quad(Sprite, Place, new Look(Color.White));
    }
}
