using System.Numerics;

namespace Engine;

/// <summary>A figure: its parts, how they hang together, its skins and animations. Sizes are in reference pixels.</summary>
public sealed class SkeletonData : INamed<SkeletonData>
{
    internal SkeletonData(string name) => Name = name;

    public string Name { get; }

    /// <summary>From the ground to its top.</summary>
    public float Height => Rest.Top;

    /// <summary>In its set-up pose.</summary>
    public Vector2 Size => Rest.Size;

    /// <summary>In the order of its file; the first one is the usual one.</summary>
    public IReadOnlyList<string> Skins { get; internal init; } = [];
    public IReadOnlyList<string> Animations { get; internal init; } = [];

    /// <summary>Reference pixels for a unit of its drawings, in which everything below is measured.</summary>
    internal float Scale { get; init; }

    /// <summary>Where it stands in its set-up pose, and all that it reaches while it moves.</summary>
    internal Rect Rest { get; init; }
    internal Rect Reach { get; init; }

    /// <summary>Each one after the one it hangs on; the first is the figure as a whole, on the ground below its middle.</summary>
    internal Joint[] Joints { get; init; } = [];

    /// <summary>What can be seen, from back to front.</summary>
    internal (int Joint, string Sprite)[] Parts { get; init; } = [];
    internal Dictionary<string, (int Part, string Sprite)[]> Dresses { get; init; } = [];
    internal Dictionary<string, (int Joint, Vector2 Place)> Points { get; init; } = [];
    internal Dictionary<string, SkeletonMotion> Motions { get; init; } = [];

    /// <summary>How long an animation takes at speed 1; 0 when there is none.</summary>
    public float Length(string animation) => Motions.TryGetValue(animation, out var motion) ? motion.Seconds : 0;

    /// <summary>How far a second its feet or wheels push the ground back at speed 1; 0 when they don't.</summary>
    public float GroundSpeed(string animation) =>
        Motions.TryGetValue(animation, out var motion) ? motion.GroundSpeed : 0;

    /// <summary>Begins to read its drawings, for a figure that will be seen soon.</summary>
    public void Prepare()
    {
        foreach (var (_, sprite) in Parts)
            Sprites.Get(sprite)?.Page.Prepare();
    }

    public override string ToString() => Name;

    static string INamed<SkeletonData>.Kind => "skeleton";

    static SkeletonData? INamed<SkeletonData>.Find(string name) => Skeletons.Get(name);

    /// <param name="Offset">From the joint that it hangs on.</param>
    internal readonly record struct Joint(int Parent, Vector2 Offset, bool IsHidden);
}

/// <summary>An animation as a table: how every joint stands in each frame.</summary>
internal sealed class SkeletonMotion(float seconds, float groundSpeed, Pose[] poses, int joints)
{
    private readonly int last = poses.Length / joints - 1;

    public float Seconds => seconds;
    public float GroundSpeed => groundSpeed;

    /// <summary>Fills in how all joints stand at a time, or mixes that into how they stood before.</summary>
    public void At(float time, Span<Pose> into, float share = 1)
    {
        var at = Math.Clamp(time / seconds, 0, 1) * last;
        var frame = Math.Min((int)at, last - 1);
        var before = poses.AsSpan(frame * joints, joints);
        var after = poses.AsSpan((frame + 1) * joints, joints);
        at -= frame;
        for (var i = 0; i < joints; i++)
        {
            var pose = Pose.Lerp(before[i], after[i], at);
            into[i] = share >= 1 ? pose : Pose.Lerp(into[i], pose, share);
        }
    }
}

/// <summary>How a joint stands against its set-up pose: the axes of its picture, its way, and how much of it shows.</summary>
internal readonly record struct Pose(Vector4 Axes, Vector4 WayAndShow)
{
    public float Show => WayAndShow.Z;

    public static Pose Still(bool isHidden) => new(new Vector4(1, 0, 0, 1), new Vector4(0, 0, isHidden ? 0 : 1, 0));

    /// <summary>A part that comes or goes at once does so halfway: between a bow and a drawn one there are no ghosts of both.</summary>
    public static Pose Lerp(in Pose a, in Pose b, float t)
    {
        var rest = a.WayAndShow + (b.WayAndShow - a.WayAndShow) * t;
        if (MathF.Abs(b.Show - a.Show) == 1)
            rest.Z = t < 0.5f ? a.Show : b.Show;
        return new Pose(a.Axes + (b.Axes - a.Axes) * t, rest);
    }

    /// <summary>Its place for a joint that hangs at an offset of a parent.</summary>
    public Matrix3x2 On(in Matrix3x2 parent, Vector2 offset) =>
        new Matrix3x2(Axes.X, Axes.Y, Axes.Z, Axes.W, WayAndShow.X + offset.X, WayAndShow.Y + offset.Y) * parent;
}
