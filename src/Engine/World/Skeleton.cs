using System.Numerics;

namespace Engine;

/// <summary>A figure that moves, in a world or on a canvas. Its feet stand on its object's place. Switched off it stays as it is.</summary>
public sealed class Skeleton : Visual
{
    /// <summary>How long an animation blends from the one before.</summary>
    private const float UsualMix = 0.1f;

    private readonly List<(Entry Entry, float Delay)> queue = [];
    private SkeletonData? data;
    private Sprite?[] sprites = [];
    private bool isFresh = true;

    /// <summary>Entries that nothing shows any more, one behind the other. Next animations take them, so that a battle leaves no garbage.</summary>
    private Entry? spare;

    public SkeletonData? Data
    {
        get => data;
        set
        {
            if (data == value)
                return;
            data = value;
            Current = null;
            queue.Clear();
            sprites = new Sprite?[value?.Parts.Length ?? 0];
            Dress(
                Skin?.Split(' ')
                    ?? (
                        value is { Skins: [var first, ..] }
                            ? [value.Dresses.ContainsKey("default") ? "default" : first]
                            : []
                    )
            );
            if (IsLive && Auto != null)
                Play(Auto, loop: true);
        }
    }

    public float Speed { get; set; } = 1;
    public bool Mirrored { get; set; }

    /// <summary>Moves the picture alone, for shakes.</summary>
    public Vector2 Shift { get; set; }

    /// <summary>An animation that starts and loops whenever the skeleton is switched on or gets new data.</summary>
    public string? Auto { get; set; }

    /// <summary>The skins to begin with, parted by spaces.</summary>
    public string? Skin { get; set; }

    /// <summary>What plays, or stands still at its end.</summary>
    public Entry? Current { get; private set; }
    public string CurrentName => Current?.Name ?? "";

    /// <summary>In its set-up pose.</summary>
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
        Spare(Current.Advance(Time.Step(Object.Space?.Clock ?? Clock.Game) * Speed));
        if (queue.Count > 0)
            GoOn();
    }

    /// <summary>Starts an animation anew. Where there is none of that name, the old one goes on.</summary>
    public Entry? Play(string name, bool loop)
    {
        if (Make(name, loop) is not { } entry)
            return null;
        queue.Clear();
        Begin(entry);
        return entry;
    }

    /// <summary>Leaves an animation that plays as it is.</summary>
    public Entry? PlayUnlessCurrent(string name, bool loop) => CurrentName == name ? Current : Play(name, loop);

    /// <summary>Plays an animation when the one before has run once or, with a delay, that long after it began.</summary>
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

    /// <summary>Plays the first one that exists. A loop that plays already goes on.</summary>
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

    /// <summary>Puts on the named skins, one over the other. Without any of them nothing changes.</summary>
    public bool SetSkin(params ReadOnlySpan<string> names)
    {
        var exists = false;
        foreach (var name in names)
            exists |= data?.Dresses.ContainsKey(name) == true;
        if (exists)
            Dress(names);
        else if (data != null)
            Log.WarnOnce("Skeleton", $"{data} has no skin \"{string.Join(' ', names)}\"", this);
        return exists;
    }

    /// <summary>How long an animation takes at speed 1; 0 when there is none.</summary>
    public float Length(string name) => data?.Length(name) ?? 0;

    /// <summary>How far a second its feet carry it at speed 1, in its own space: played at speed / this, they don't slide.</summary>
    public float GroundSpeed(string name) => (data?.GroundSpeed(name) ?? 0) * PixelSize;

    /// <summary>Where the middle of a part or a named point is now, in its world or canvas; none when there is none.</summary>
    public Vector2? Bone(string name)
    {
        if (data == null || !data.Points.TryGetValue(name, out var point))
            return null;
        Span<Pose> poses = stackalloc Pose[data.Joints.Length];
        Span<Matrix3x2> places = stackalloc Matrix3x2[data.Joints.Length];
        Pose(data, poses, places);
        return Vector2.Transform(point.Place, places[point.Joint]);
    }

    protected internal override void Draw(Painter painter)
    {
        if (data == null)
            return;
        Span<Pose> poses = stackalloc Pose[data.Joints.Length];
        Span<Matrix3x2> places = stackalloc Matrix3x2[data.Joints.Length];
        Pose(data, poses, places);
        var look = Look;
        for (var i = 0; i < sprites.Length; i++)
        {
            var joint = data.Parts[i].Joint;
            var show = poses[joint].Show;
            if (sprites[i] is not { } sprite || show <= 0.01f)
                continue;
            painter.Quad(sprite, places[joint], show >= 1 ? look : look with { Color = look.Color.Fade(show) });
        }
    }

    private void Pose(SkeletonData of, Span<Pose> poses, Span<Matrix3x2> places)
    {
        var joints = of.Joints;
        if (Current != null)
            Current.Pose(poses);
        else
        {
            for (var i = 0; i < joints.Length; i++)
                poses[i] = Engine.Pose.Still(joints[i].IsHidden);
        }
        var size = of.Scale * PixelSize;
        var root = new Matrix3x2(Mirrored ? -size : size, 0, 0, size, Shift.X, Shift.Y) * Object.Matrix;
        places[0] = poses[0].On(root, joints[0].Offset);
        for (var i = 1; i < joints.Length; i++)
            places[i] = poses[i].On(places[joints[i].Parent], joints[i].Offset);
    }

    private Entry? Make(string name, bool loop)
    {
        if (data == null)
            return null;
        if (data.Motions.TryGetValue(name, out var motion))
        {
            var entry = spare ?? new Entry();
            spare = entry.Before;
            return entry.Begin(name, motion, loop, UsualMix);
        }
        Log.WarnOnce("Skeleton", $"{data} has no animation \"{name}\"", this);
        return null;
    }

    private void Spare(Entry? over)
    {
        while (over != null)
        {
            var before = over.Before;
            over.Before = spare;
            spare = over;
            over = before;
        }
    }

    private void Begin(Entry entry)
    {
        if (isFresh)
        {
            entry.Mix = 0;
            Spare(Current);
        }
        else
        {
            // Who attacks faster than it blends must not carry all its past poses along.
            if (Current?.Before is { Before: { } past } recent)
            {
                recent.Before = null;
                Spare(past);
            }
            entry.Before = Current;
        }
        isFresh = false;
        Current = entry;
    }

    private void GoOn()
    {
        var (next, delay) = queue[0];
        if (delay > 0 ? Current!.Age < delay - 1e-5f : !Current!.HasRunOnce)
            return;
        queue.RemoveAt(0);
        Begin(next);
    }

    private void Dress(ReadOnlySpan<string> names)
    {
        for (var i = 0; i < sprites.Length; i++)
            sprites[i] = Sprites.Get(data!.Parts[i].Sprite);
        foreach (var name in names)
        {
            if (data?.Dresses.TryGetValue(name, out var changes) != true)
                continue;
            foreach (var (part, sprite) in changes!)
                sprites[part] = Sprites.Get(sprite);
        }
    }

    private Rect Place(Rect inPixels)
    {
        var (min, max) = (inPixels.Min * PixelSize, inPixels.Max * PixelSize);
        return Mirrored
            ? Rect.Between(Shift + new Vector2(-max.X, min.Y), Shift + new Vector2(-min.X, max.Y))
            : Rect.Between(Shift + min, Shift + max);
    }
}
