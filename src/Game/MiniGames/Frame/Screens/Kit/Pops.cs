using System.Numerics;
using Engine;

namespace Game.Screens;

public static class Pops
{
    /// <summary>Springs from a scale back to 1, in place of the object's other tweens.</summary>
    public static void Pop(this SceneObject target, float from, float seconds = 0.25f) =>
        target.Squash(new Vector2(from), seconds);

    /// <inheritdoc cref="Pop"/>
    public static void Squash(this SceneObject target, Vector2 from, float seconds = 0.25f)
    {
        Tween.CancelAll(target);
        target.ScaleTo(Vector2.One, seconds, new TweenOptions(Ease.OutBack), from);
    }
}
