using System.Numerics;

namespace Engine;

/// <summary>A figure's parts, joints, skins and animations. Sizes are in reference pixels.</summary>
public sealed class SkeletonData : INamed<SkeletonData>
{
    internal SkeletonData(string name) => Name = name;

    public string Name { get; }

    /// <summary>The height above the ground in the set-up pose.</summary>
    public float Height => Rest.Top;

    /// <summary>The size in the set-up pose.</summary>
    public Vector2 Size => Rest.Size;

    /// <summary>The skins in file order; the first is the default.</summary>
    public IReadOnlyList<string> Skins { get; internal init; } = [];
    public IReadOnlyList<string> Animations { get; internal init; } = [];

    /// <summary>Reference pixels per drawing unit. Joints and points are in drawing units.</summary>
    internal float Scale { get; init; }

    /// <summary>The bounds in the set-up pose. <see cref="Reach"/> is the bounds over all animations.</summary>
    internal Rect Rest { get; init; }
    internal Rect Reach { get; init; }

    /// <summary>The joints, parents first. The root is on the ground below the figure's centre.</summary>
    internal Joint[] Joints { get; init; } = [];

    /// <summary>The visible parts, from back to front.</summary>
    internal (int Joint, string Sprite)[] Parts { get; init; } = [];
    internal Dictionary<string, (int Part, string Sprite)[]> SkinSprites { get; init; } = [];
    internal Dictionary<string, (int Joint, Vector2 Place)> Points { get; init; } = [];
    internal Dictionary<string, SkeletonMotion> Motions { get; init; } = [];

    internal IEnumerable<Page> Pages => Parts.Select(part => Sprites.Get(part.Sprite)?.Page).OfType<Page>();

    /// <summary>An animation's length in seconds at speed 1; 0 for an unknown name.</summary>
    public float Length(string animation) => Motions.TryGetValue(animation, out var motion) ? motion.Seconds : 0;

    /// <summary>
    /// The distance per second that an animation's feet or wheels cover at speed 1; 0 if it does not walk.
    /// </summary>
    public float GroundSpeed(string animation) =>
        Motions.TryGetValue(animation, out var motion) ? motion.GroundSpeed : 0;

    /// <summary>Starts loading its atlas pages, for a figure that will appear soon.</summary>
    public void Prepare()
    {
        foreach (var page in Pages)
            page.Prepare();
    }

    /// <summary>Frees its atlas pages; the next draw loads them again.</summary>
    public void Release()
    {
        foreach (var page in Pages)
            page.Release();
    }

    public override string ToString() => Name;

    static string INamed<SkeletonData>.Kind => "skeleton";

    static SkeletonData? INamed<SkeletonData>.Find(string name) => Skeletons.Get(name);

    /// <param name="Offset">Relative to the parent joint.</param>
    internal readonly record struct Joint(int Parent, Vector2 Offset, bool IsHidden);
}

/// <summary>An animation as a table of every joint's pose in every frame.</summary>
internal sealed class SkeletonMotion(float seconds, float groundSpeed, Pose[] poses, int joints)
{
    private readonly int last = poses.Length / joints - 1;

    public float Seconds => seconds;
    public float GroundSpeed => groundSpeed;

    /// <summary>Writes the poses at a time, or blends them into the existing ones by a weight below 1.</summary>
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

/// <summary>A joint's pose relative to the set-up pose: its axes, offset and opacity.</summary>
internal readonly record struct Pose(Vector4 Axes, Vector4 OffsetAndOpacity)
{
    public float Opacity => OffsetAndOpacity.Z;

    public static Pose SetUp(bool isHidden) => new(new Vector4(1, 0, 0, 1), new Vector4(0, 0, isHidden ? 0 : 1, 0));

    /// <summary>
    /// A part that appears or vanishes within one frame switches halfway, so that swapped parts never show together.
    /// </summary>
    public static Pose Lerp(in Pose a, in Pose b, float t)
    {
        var rest = a.OffsetAndOpacity + (b.OffsetAndOpacity - a.OffsetAndOpacity) * t;
        if (MathF.Abs(b.Opacity - a.Opacity) == 1)
            rest.Z = t < 0.5f ? a.Opacity : b.Opacity;
        return new Pose(a.Axes + (b.Axes - a.Axes) * t, rest);
    }

    /// <summary>The joint's matrix, given its parent's matrix and its set-up offset.</summary>
    public Matrix3x2 On(in Matrix3x2 parent, Vector2 offset) =>
        new Matrix3x2(Axes.X, Axes.Y, Axes.Z, Axes.W, OffsetAndOpacity.X + offset.X, OffsetAndOpacity.Y + offset.Y)
        * parent;
}
