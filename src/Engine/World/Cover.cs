using System.Numerics;

namespace Engine;

/// <summary>Where its sprite is, the visuals of its world or canvas with <see cref="Visual.InCover"/> can be seen. On a canvas it fills the object's box.</summary>
public sealed class Cover : Component
{
    public Sprite? Sprite { get; set; }

    internal void Draw(Painter painter)
    {
        if (!IsLive || Sprite == null) return;
        if (Object.Get<Box>() is { } box) painter.Quad(Sprite, Quad.Of(box.Rect, Object.Matrix), new Look(Color.White));
        else painter.Quad(Sprite, Matrix3x2.CreateScale(0.01f) * Object.Matrix, new Look(Color.White));
    }
}
