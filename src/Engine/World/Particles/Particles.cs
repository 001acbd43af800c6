using System.Numerics;

namespace Engine;

/// <summary>
/// Throws out small pictures that live for a while. They are a formula of their age, so they cost nothing unseen.
/// Ranges are "least most"; sizes, ways and speeds are those of the space it stands in: units in a world, pixels on a canvas.
/// </summary>
public sealed partial class Particles : Visual, IShowsSprite
{
    /// <summary>None for soft spots.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>Plays whenever it is switched on.</summary>
    public bool Auto { get; set; }

    /// <summary>Begins that long after it was told to play.</summary>
    public float Delay { get; set; }

    /// <summary>How long it throws in one round.</summary>
    public float Seconds
    {
        get;
        set => field = MathF.Max(value, 0.01f);
    } = 1;
    public bool Loop { get; set; }

    /// <summary>Begins as if it had played for long.</summary>
    public bool Warm { get; set; }

    /// <summary>Particles a second, besides the bursts.</summary>
    public float Rate { get; set; }

    /// <summary>Thins the rate out for weak machines.</summary>
    public float RateScale { get; set; } = 1;
    public List<Burst> Bursts { get; set; } = [];

    public Outlet Outlet { get; set; }
    public Vector2 Area { get; set; }

    /// <summary>Range of seconds that they live.</summary>
    public Vector2 Life { get; set; } = Vector2.One;

    /// <summary>Range of units a second.</summary>
    public Vector2 Speed { get; set; }

    /// <summary>The middle of their directions, in degrees; 90 is up.</summary>
    public float Heading { get; set; } = 90;

    /// <summary>The whole angle that their directions fill.</summary>
    public float Spread { get; set; } = 360;

    /// <summary>They fly away from the middle of the area instead.</summary>
    public bool Outward { get; set; }
    public Vector2 Gravity { get; set; }

    /// <summary>The share of their speed that they lose in a second, as e to this power.</summary>
    public float Drag { get; set; }

    /// <summary>They sway on their way.</summary>
    public bool Noise { get; set; }
    public float NoiseStrength { get; set; } = 0.3f;

    /// <summary>Sways a second.</summary>
    public float NoiseRate { get; set; } = 0.5f;

    /// <summary>Range of widths; none for the sprite's own size.</summary>
    public Vector2 Width { get; set; }

    /// <summary>So many times longer for their height than the sprite is: beams and streaks.</summary>
    public float Stretch { get; set; } = 1;

    /// <summary>What the width is multiplied by from birth to end, evenly spaced.</summary>
    public float[] Sizes { get; set; } = [];

    /// <summary>Colours from birth to end, evenly spaced.</summary>
    public Color[] Colors { get; set; } = [];

    /// <summary>Each particle keeps one of these all its life.</summary>
    public Color[] Tints { get; set; } = [];

    /// <summary>Range of degrees that they are turned by at first.</summary>
    public Vector2 Tilt { get; set; }

    /// <summary>Range of degrees a second.</summary>
    public Vector2 Spin { get; set; }

    /// <summary>They point where they fly.</summary>
    public bool Along { get; set; }

    /// <summary>The particles go along with their emitter instead of staying where they came out.</summary>
    public bool Follow { get; set; }

    /// <summary>Each draws its way behind it.</summary>
    public bool Trails { get; set; }
    public Color TrailColor { get; set; } = Color.White;
    public float TrailSeconds { get; set; } = 0.25f;

    /// <summary>As a share of the particle's own width.</summary>
    public float TrailWidth { get; set; } = 0.5f;

    /// <summary>They all end there, wherever it is: also on a canvas above their world.</summary>
    public SceneObject? Target { get; set; }

    /// <summary>One particle has reached the target.</summary>
    public Signal ParticleArrived { get; } = new();

    /// <summary>The last particle is gone, and no more come.</summary>
    public Signal AllEnded { get; } = new();

    /// <summary>The first burst's count, else 1.</summary>
    public int BurstCount => Bursts.Count > 0 ? Bursts[0].Count : 1;

    public override Rect Bounds => new(-Area.X / 2, -Area.Y / 2, Area.X, Area.Y);
}
