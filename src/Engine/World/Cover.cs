using System.Numerics;

namespace Engine;

/// <summary>Where its sprite is, the visuals of its world with <see cref="Visual.InCover"/> can be seen.</summary>
public sealed class Cover : Component
{
    public Sprite? Sprite { get; set; }

    internal void Draw(Painter painter)
    {
        if (IsLive && Sprite != null) painter.Quad(Sprite, Matrix3x2.CreateScale(0.01f) * Object.Matrix, new Look(Color.White));
    }
}
