using System.Numerics;

namespace Engine;

/// <summary>A sprite in a world, with its pivot at the object's position.</summary>
public sealed class SpriteView : Visual, IShowsSprite
{
    public Sprite? Sprite { get; set; }

    /// <summary>The size in units; null uses the sprite's size.</summary>
    [Wired("size")]
    public Vector2? Size { get; set; }

    /// <summary>Whether the sprite is mirrored about its pivot.</summary>
    public bool FlipX { get; set; }

    public override Rect Bounds
    {
        get
        {
            if (Sprite is not { } sprite)
                return default;
            var scale = Scale(sprite);
            var a = -sprite.Pivot * scale;
            var b = (sprite.Size - sprite.Pivot) * scale;
            return Rect.Between(Vector2.Min(a, b), Vector2.Max(a, b));
        }
    }

    protected internal override void Draw(Painter painter)
    {
        if (Sprite is { } sprite)
            painter.Quad(sprite, Matrix3x2.CreateScale(Scale(sprite)) * Object.Matrix, Look);
    }

    private Vector2 Scale(Sprite sprite)
    {
        var scale = Size is { } size ? size / sprite.Size : new Vector2(PixelSize);
        return FlipX ? scale with { X = -scale.X } : scale;
    }
}
