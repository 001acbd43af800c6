using System.Numerics;

namespace Engine;

/// <summary>A sprite that fills its box. One with borders keeps them as they are and stretches what lies between.</summary>
public sealed partial class Image : BoxVisual, IMeasured
{
    private Sprite? sprite;

    public Image() => TakesTouch = true;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (sprite == value) return;
            sprite = value;
            if (Object != null) Box.ForgetNeed();
        }
    }

    /// <summary>Stays as wide and high as it was drawn, within its box.</summary>
    public bool KeepAspect { get; set; }

    /// <summary>Makes the box as big as the sprite.</summary>
    public void NativeSize()
    {
        if (sprite != null) Box.Size = sprite.Size;
    }

    Vector2 IMeasured.Wish(int axis) => sprite == null ? Vector2.Zero : new Vector2(0, sprite.Size[axis]);

    protected internal override void Draw(Painter painter)
    {
        var rect = Shape();
        if (sprite == null) painter.Fill(rect, Color);
        else painter.Quad(sprite, Matrix3x2.CreateScale(rect.Size / sprite.Size) * Matrix3x2.CreateTranslation(rect.Min + sprite.Pivot * rect.Size / sprite.Size) * Object.Matrix, Look);
    }

    private Rect Shape()
    {
        var room = Box.Rect;
        if (!KeepAspect || sprite == null || room.Width <= 0 || room.Height <= 0) return room;
        var size = sprite.Size * Math.Min(room.Width / sprite.Size.X, room.Height / sprite.Size.Y);
        return Rect.Between(room.Center - size / 2, room.Center + size / 2);
    }
}
