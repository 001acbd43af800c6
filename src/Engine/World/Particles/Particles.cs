using System.Numerics;

namespace Engine;

/// <summary>
/// A particle system. Particles are a function of their age, so they cost nothing while unseen. Ranges are written "min
/// max". Sizes and speeds are in units in a world, and in pixels on a canvas.
/// </summary>
public sealed partial class Particles : Visual, IShowsSprite
{
    /// <summary>The particles' sprite; null draws soft spots.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>Whether it plays each time it is enabled.</summary>
    public bool Auto { get; set; }

    /// <summary>The seconds between Play and the first emission.</summary>
    public float Delay { get; set; }

    /// <summary>The duration of one emission cycle.</summary>
    public float Seconds
    {
        get;
        set => field = MathF.Max(value, 0.01f);
    } = 1;
    public bool Loop { get; set; }

    /// <summary>Whether it starts prewarmed, as if it had been playing for a long time.</summary>
    public bool Warm { get; set; }

    /// <summary>Particles per second, in addition to the bursts.</summary>
    public float Rate { get; set; }

    /// <summary>A factor on the rate, lowered on slow machines.</summary>
    public float RateScale { get; set; } = 1;
    public List<Burst> Bursts { get; set; } = [];

    public Outlet Outlet { get; set; }
    public Vector2 Area { get; set; }

    /// <summary>The range of lifetimes, in seconds.</summary>
    public Vector2 Life { get; set; } = Vector2.One;

    /// <summary>The range of initial speeds, in units per second.</summary>
    public Vector2 Speed { get; set; }

    /// <summary>The mean direction in degrees; 90 is up.</summary>
    public float Heading { get; set; } = 90;

    /// <summary>The full angle of the cone around the heading, in degrees.</summary>
    public float Spread { get; set; } = 360;

    /// <summary>Whether particles fly away from the area's centre instead of along the heading.</summary>
    public bool Outward { get; set; }
    public Vector2 Gravity { get; set; }

    /// <summary>Exponential drag: each second divides the speed by e to this power.</summary>
    public float Drag { get; set; }

    /// <summary>Whether particles sway as they move.</summary>
    public bool Noise { get; set; }
    public float NoiseStrength { get; set; } = 0.3f;

    /// <summary>Sways per second.</summary>
    public float NoiseRate { get; set; } = 0.5f;

    /// <summary>The range of widths; 0 uses the sprite's size.</summary>
    public Vector2 Width { get; set; }

    /// <summary>Divides the particles' height, for beams and streaks.</summary>
    public float Stretch { get; set; } = 1;

    /// <summary>Size factors over the lifetime, evenly spaced.</summary>
    public float[] Sizes { get; set; } = [];

    /// <summary>Colours over the lifetime, evenly spaced.</summary>
    public Color[] Colors { get; set; } = [];

    /// <summary>Tints of which each particle gets one at random.</summary>
    public Color[] Tints { get; set; } = [];

    /// <summary>The range of initial rotations, in degrees.</summary>
    public Vector2 Tilt { get; set; }

    /// <summary>The range of angular speeds, in degrees per second.</summary>
    public Vector2 Spin { get; set; }

    /// <summary>Whether particles point in their direction of travel.</summary>
    public bool Along { get; set; }

    /// <summary>Whether particles move with the emitter after their birth.</summary>
    public bool Follow { get; set; }

    /// <summary>Whether each particle draws a trail.</summary>
    public bool Trails { get; set; }
    public Color TrailColor { get; set; } = Color.White;
    public float TrailSeconds { get; set; } = 0.25f;

    /// <summary>The trail's width as a fraction of the particle's.</summary>
    public float TrailWidth { get; set; } = 0.5f;

    /// <summary>
    /// An object at which all particles end their flight. It may be in another space, such as a canvas.
    /// </summary>
    public SceneObject? Target { get; set; }

    /// <summary>Raised for each particle that reaches the target.</summary>
    public Signal ParticleArrived { get; } = new();

    /// <summary>Raised when emission is over and the last particle has expired.</summary>
    public Signal AllEnded { get; } = new();

    /// <summary>The first burst's count, else 1.</summary>
    public int BurstCount => Bursts.Count > 0 ? Bursts[0].Count : 1;

    public override Rect Bounds => new(-Area.X / 2, -Area.Y / 2, Area.X, Area.Y);
}
