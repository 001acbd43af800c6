using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>The world of a mini-game, in the units of its rules: camera, shake and particle effects.</summary>
public sealed class GameField : Component
{
    /// <summary>The half height at which drawings and effects have their own size.</summary>
    private const float ArtHalfHeight = 3.6f;

    private readonly Dictionary<Template, List<Particles>> emitters = [];

    [Wired]
    private SceneObject effects = null!;
    private float shakeLeft;
    private float shakeSeconds;
    private float shakeStrength;

    [Wired(".")]
    public World World { get; private set; } = null!;

    /// <summary>Where the camera looks, apart from its shake.</summary>
    public Vector2 LookAt { get; set; }

    /// <summary>The scale at which a drawing has its own size on this field.</summary>
    public float ArtScale => World.Camera.HalfHeight / ArtHalfHeight;

    public override void OnWake()
    {
        base.OnWake();
        effects.LocalScale = new Vector2(ArtScale);
    }

    /// <param name="strength">In units; it fades to nothing.</param>
    public void Shake(float seconds, float strength)
    {
        shakeLeft = shakeSeconds = seconds;
        shakeStrength = strength;
    }

    /// <summary>Plays a template of particles, at the size that it has in the battle, in front of the field.</summary>
    public void Play(Template effect, Vector2 at)
    {
        if (!emitters.TryGetValue(effect, out var systems))
        {
            emitters[effect] = systems = [];
            effect.Create(effects).InChildren(systems);
            foreach (var system in systems)
            {
                system.Auto = false;
                system.Stop(clear: true);
            }
        }
        foreach (var system in systems)
            system.Emit(system.BurstCount, at + system.Object.Position);
    }

    public void Clear()
    {
        shakeLeft = 0;
        foreach (var system in emitters.Values.SelectMany(systems => systems))
            system.Clear();
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        shakeLeft -= Time.RealDelta;
        var shake = shakeLeft > 0 ? Chance.InCircle() * (shakeStrength * shakeLeft / shakeSeconds) : Vector2.Zero;
        shake.Y = Math.Abs(shake.Y); // most grounds end at the lower edge of the view
        World.Camera.Object.LocalPosition = LookAt + shake;
    }
}
