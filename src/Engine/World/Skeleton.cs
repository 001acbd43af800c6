using System.Numerics;

namespace Engine;

/// <summary>
/// An animated figure in a world or on a canvas, with its feet at the object's position. Disabling it freezes the pose.
/// </summary>
public sealed class Skeleton : Visual
{
    /// <summary>The default crossfade between animations.</summary>
    private const float DefaultMixSeconds = 0.1f;

    private readonly List<(Entry Entry, float Delay)> queue = [];
    private SkeletonData? data;
    private Sprite?[] sprites = [];
    private bool isFresh = true;

    /// <summary>
    /// The head of a linked list of free entries. They are reused so that playing animations does not allocate.
    /// </summary>
    private Entry? freeEntries;

    public SkeletonData? Data
    {
        get => data;
        set
        {
            if (data == value)
                return;
            data = value;
            Recycle(Current);
            Current = null;
            ClearQueue();
            if (value?.Parts.Length > sprites.Length)
                sprites = new Sprite?[value.Parts.Length];
            ApplySkins(
                Skin?.Split(' ')
                    ?? (
                        value is { Skins: [var first, ..] }
                            ? [value.SkinSprites.ContainsKey("default") ? "default" : first]
                            : []
                    )
            );
            if (IsLive && Auto != null)
                Play(Auto, loop: true);
        }
    }

    public float Speed { get; set; } = 1;
    public bool Mirrored { get; set; }

    /// <summary>A drawing offset that leaves the object in place, for shakes.</summary>
    public Vector2 Shift { get; set; }

    /// <summary>An animation that starts looping whenever the skeleton is enabled or gets new data.</summary>
    public string? Auto { get; set; }

    /// <summary>The initial skins, separated by spaces.</summary>
    public string? Skin { get; set; }

    /// <summary>The animation that is playing, or holding its last pose.</summary>
    public Entry? Current { get; private set; }
    public string CurrentName => Current?.Name ?? "";

    /// <summary>The atlas pages of its skin.</summary>
    internal IEnumerable<Page> Pages =>
        sprites.Take(data?.Parts.Length ?? 0).OfType<Sprite>().Select(sprite => sprite.Page);

    /// <summary>The bounds in the set-up pose.</summary>
    public override Rect Bounds => data == null ? default : Place(data.Rest);

    internal override bool IsSeen => !IsDestroyed && Object.Active;

    internal override bool IsIn(Rect view) => data != null && Place(data.Reach).Transform(Object.Matrix).Overlaps(view);

    public override void OnWake()
    {
        base.OnWake();
        if (Skin != null)
            SetSkin(Skin.Split(' '));
    }

    public override void OnEnable()
    {
        base.OnEnable();
        isFresh = true;
        if (Auto != null)
            Play(Auto, loop: true);
    }

    public override void OnUpdate()
    {
        if (Current == null)
            return;
        Recycle(Current.Advance(Time.Step(Object.Space?.Clock ?? Clock.Game) * Speed));
        if (queue.Count > 0)
            PlayNextIfDue();
    }

    /// <summary>
    /// Starts an animation from its beginning. For an unknown name it returns null and the current one continues.
    /// </summary>
    public Entry? Play(string name, bool loop)
    {
        if (Make(name, loop) is not { } entry)
            return null;
        ClearQueue();
        Begin(entry);
        return entry;
    }

    /// <summary>Repeats an animation. One that is already playing goes on as it is.</summary>
    public Entry? Loop(string name) => CurrentName == name ? Current : Play(name, loop: true);

    public void PlayOnce(string name, string then)
    {
        Play(name, loop: false);
        Queue(then, loop: true);
    }

    /// <summary>
    /// Queues an animation for when the previous one has run once or, with a delay, that long after it started.
    /// </summary>
    public Entry? Queue(string name, bool loop, float delay = 0)
    {
        if (Make(name, loop) is not { } entry)
            return null;
        if (Current == null)
            Begin(entry);
        else
            queue.Add((entry, delay));
        return entry;
    }

    /// <summary>Plays the first of these animations that exists, without restarting a running loop.</summary>
    public bool TryPlay(bool loop, params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
        {
            if (data?.Motions.ContainsKey(name) != true)
                continue;
            if (!loop || Current is not { Loop: true } || CurrentName != name)
                Play(name, loop);
            return true;
        }
        return false;
    }

    /// <summary>Applies the named skins in order. Returns false and changes nothing when none of them exists.</summary>
    public bool SetSkin(params ReadOnlySpan<string> names)
    {
        var exists = false;
        foreach (var name in names)
            exists |= data?.SkinSprites.ContainsKey(name) == true;
        if (exists)
            ApplySkins(names);
        else if (data != null)
            Log.WarnOnce("Skeleton", $"{data} has no skin \"{string.Join(' ', names)}\"", this);
        return exists;
    }

    /// <summary>An animation's length in seconds at speed 1; 0 for an unknown name.</summary>
    public float Length(string name) => data?.Length(name) ?? 0;

    /// <summary>
    /// The local distance per second that an animation walks at speed 1. Play it at movement speed / this value to keep
    /// the feet from sliding.
    /// </summary>
    public float GroundSpeed(string name) => (data?.GroundSpeed(name) ?? 0) * PixelSize;

    /// <summary>
    /// The current position of a part's centre or a named point, in its world or canvas. Null for an unknown name.
    /// </summary>
    public Vector2? Bone(string name)
    {
        if (data == null || !data.Points.TryGetValue(name, out var point))
            return null;
        Span<Pose> poses = stackalloc Pose[data.Joints.Length];
        Span<Matrix3x2> matrices = stackalloc Matrix3x2[data.Joints.Length];
        Pose(data, poses, matrices);
        return Vector2.Transform(point.Place, matrices[point.Joint]);
    }

    protected internal override void Draw(Painter painter)
    {
        if (data == null)
            return;
        Span<Pose> poses = stackalloc Pose[data.Joints.Length];
        Span<Matrix3x2> matrices = stackalloc Matrix3x2[data.Joints.Length];
        Pose(data, poses, matrices);
        var look = Look;
        for (var i = 0; i < data.Parts.Length; i++)
        {
            var joint = data.Parts[i].Joint;
            var show = poses[joint].Opacity;
            if (sprites[i] is not { } sprite || show <= 0.01f)
                continue;
            painter.Quad(sprite, matrices[joint], show >= 1 ? look : look with { Color = look.Color.Fade(show) });
        }
    }

    private void Pose(SkeletonData of, Span<Pose> poses, Span<Matrix3x2> matrices)
    {
        var joints = of.Joints;
        if (Current != null)
            Current.Pose(poses);
        else
        {
            for (var i = 0; i < joints.Length; i++)
                poses[i] = Engine.Pose.SetUp(joints[i].IsHidden);
        }
        var size = of.Scale * PixelSize;
        var root = new Matrix3x2(Mirrored ? -size : size, 0, 0, size, Shift.X, Shift.Y) * Object.Matrix;
        matrices[0] = poses[0].On(root, joints[0].Offset);
        for (var i = 1; i < joints.Length; i++)
            matrices[i] = poses[i].On(matrices[joints[i].Parent], joints[i].Offset);
    }

    private Entry? Make(string name, bool loop)
    {
        if (data == null)
            return null;
        if (data.Motions.TryGetValue(name, out var motion))
        {
            var entry = freeEntries ?? new Entry();
            freeEntries = entry.Before;
            return entry.Begin(name, motion, loop, DefaultMixSeconds);
        }
        Log.WarnOnce("Skeleton", $"{data} has no animation \"{name}\"", this);
        return null;
    }

    private void ClearQueue()
    {
        foreach (var (entry, _) in queue)
            Recycle(entry);
        queue.Clear();
    }

    private void Recycle(Entry? over)
    {
        while (over != null)
        {
            var before = over.Before;
            over.Before = freeEntries;
            freeEntries = over;
            over = before;
        }
    }

    private void Begin(Entry entry)
    {
        if (isFresh)
        {
            entry.Mix = 0;
            Recycle(Current);
        }
        else
        {
            // If animations change faster than they fade, the chain of previous entries must not grow.
            if (Current?.Before is { Before: { } past } recent)
            {
                recent.Before = null;
                Recycle(past);
            }
            entry.Before = Current;
        }
        isFresh = false;
        Current = entry;
    }

    private void PlayNextIfDue()
    {
        var (next, delay) = queue[0];
        if (delay > 0 ? Current!.Age < delay - 1e-5f : !Current!.HasRunOnce)
            return;
        queue.RemoveAt(0);
        Begin(next);
    }

    private void ApplySkins(ReadOnlySpan<string> names)
    {
        for (var i = 0; i < data?.Parts.Length; i++)
            sprites[i] = Sprites.Get(data.Parts[i].Sprite);
        foreach (var name in names)
        {
            if (data?.SkinSprites.TryGetValue(name, out var changes) != true)
                continue;
            foreach (var (part, sprite) in changes!)
                sprites[part] = Sprites.Get(sprite);
        }
    }

    private Rect Place(Rect inPixels)
    {
        var min = inPixels.Min * PixelSize;
        var max = inPixels.Max * PixelSize;
        return Mirrored
            ? Rect.Between(Shift + new Vector2(-max.X, min.Y), Shift + new Vector2(-min.X, max.Y))
            : Rect.Between(Shift + min, Shift + max);
    }
}
