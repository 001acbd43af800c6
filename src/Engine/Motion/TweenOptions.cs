namespace Engine;

/// <summary>
/// The options of a tween. By default it eases out, uses real time, runs once and lives until its owner is destroyed.
/// </summary>
/// <param name="Repeats">Additional runs after the first; -1 repeats forever.</param>
/// <param name="BackAndForth">Whether every second run is reversed.</param>
/// <param name="Done">Called on completion, but not on cancellation.</param>
public readonly record struct TweenOptions(
    Ease Ease = default,
    Clock Clock = default,
    float Delay = 0,
    int Repeats = 0,
    bool BackAndForth = false,
    Until Life = default,
    Action? Done = null
);
