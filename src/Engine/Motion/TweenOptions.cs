namespace Engine;

/// <summary>The options of a tween. All left out: slowing down, on real time, once, until its owner is destroyed.</summary>
/// <param name="Repeats">Further runs after the first; -1 never ends.</param>
/// <param name="BackAndForth">Every second run goes back.</param>
/// <param name="Done">Runs at its end, but not when it is cancelled.</param>
public readonly record struct TweenOptions(
    Ease Ease = default,
    Clock Clock = default,
    float Delay = 0,
    int Repeats = 0,
    bool BackAndForth = false,
    Until Life = default,
    Action? Done = null
);
