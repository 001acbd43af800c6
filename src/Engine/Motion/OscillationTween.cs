/*
 * Passes a setter offsets that swing in half sine waves, frequency of them per run, with a side
 * chosen by Turn and a strength that fades over time.
 */
using System.Numerics;

namespace Engine;

/// <summary>A decaying oscillation: a shake or a punch.</summary>
internal sealed class OscillationTween(
    SceneObject owner,
    Vector2 strength,
    float seconds,
    Action<Vector2> set,
    float frequency,
    float damping,
    TweenOptions options,
    bool isRandom
) : TimedTween(owner, seconds, options)
{
    private int swing = -1;
    private Vector2 side = Vector2.One;

    protected override void Apply(float t)
    {
        // The formula need not end at zero, for instance with a fractional frequency, so both ends
        // are set outright.
        if (t is 0 or 1)
        {
            set(Vector2.Zero);
            return;
        }
        var at = t * frequency;
        // The sine is zero at whole numbers, so changing sides there causes no jump.
        if ((int)at != swing)
            Turn((int)at);
        var left = Math.Max(0, 1 - damping * t);
        set(strength * side * (left * MathF.Sin(MathF.PI * (at - swing))));
    }

    protected override void OnCancel() => set(Vector2.Zero);

    private void Turn(int to)
    {
        swing = to;
        var along = to % 2 == 0 ? 1 : -1;
        side = isRandom
            ? new Vector2(along * Chance.Float(0.6f, 1), (Chance.Int(0, 2) * 2 - 1) * Chance.Float(0.6f, 1))
            : new Vector2(along);
    }
}
