using System.Numerics;
using Engine;

namespace Game;

/// <summary>Flies its object onto a target each time it is shown, then plays the target's motion and effect.</summary>
public sealed class UIFlyToTarget : Component
{
    [Wired]
    private string targetName = "ZirerPos";

    [Wired]
    private float delay;

    [Wired]
    private float duration = 0.6f;

    [Wired]
    private Ease ease = Ease.InQuad;

    /// <summary>The target's child with the motion, and that child's child with the particles.</summary>
    [Wired]
    private string arrivalAnimObjectName = "";

    [Wired]
    private string arrivalEffectObjectName = "";
    private Vector2? start;
    private Tween flight;

    /// <summary>Without one, the active object that has the target's name.</summary>
    public SceneObject? Destination { get; set; }

    public override void OnEnable()
    {
        base.OnEnable();
        Play();
    }

    public void Play()
    {
        flight.Cancel();
        start ??= Object.LocalPosition;
        Object.LocalPosition = start.Value;
        if (!Destination.IsAlive())
            Destination = Scenes.Object(targetName);
        if (Destination is not { } target)
            return;
        var end = Object.Parent!.ToLocal(Object.Space!.FromScreen(target.Space!.ToScreen(target.Position)));
        var options = new TweenOptions(ease, Delay: delay, Life: Until.Inactive, Done: () => PlayArrival(target));
        flight = Tween.Value(Object, start.Value, end, duration, place => Object.LocalPosition = place, options);
    }

    private void PlayArrival(SceneObject target)
    {
        if (arrivalAnimObjectName == "" || target.Child(arrivalAnimObjectName) is not { } arrival)
            return;
        arrival.Get<Motion>()?.Restart();
        if (arrivalEffectObjectName == "" || arrival.Child(arrivalEffectObjectName) is not { } effect)
            return;
        // Particles marked "auto" start anew when they are switched on.
        effect.SetActive(false);
        effect.SetActive(true);
    }
}
