using System.Numerics;

namespace ContentBuilder;

/// <summary>Lets a part lag behind and swing after what it hangs on, like a cape or a plume.</summary>
/// <param name="Swings">How many times a second it swings by itself: the fewer, the heavier.</param>
/// <param name="Damping">How soon it comes to rest: 1 at once.</param>
/// <param name="Most">How far it swings at most, in degrees.</param>
internal readonly record struct SecondaryMotion(float Swings, float Damping, float Most)
{
    public static SecondaryMotion Read(JsonSource notes) =>
        notes.Numbers(3) is [var swings, var damping, var most] ? new(swings, damping, most) : default;

    /// <summary>
    /// Moves its tip on toward where it would hang at rest, and gives the turn from there to where it is, in radians.
    /// </summary>
    public float Swing(ref Tip tip, Vector2 hinge, Vector2 rest, float seconds)
    {
        var pull = MathF.Tau * Swings;
        tip.Speed += ((rest - tip.At) * (pull * pull) - tip.Speed * (2 * Damping * pull)) * seconds;
        tip.At += tip.Speed * seconds;
        var (still, swung) = (rest - hinge, tip.At - hinge);
        var angle = MathF.Atan2(still.X * swung.Y - still.Y * swung.X, Vector2.Dot(still, swung));
        var most = Most * MathF.PI / 180;
        return most * MathF.Tanh(angle / most);
    }
}

internal record struct Tip(Vector2 At, Vector2 Speed);
