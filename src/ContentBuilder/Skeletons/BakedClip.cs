using System.Numerics;

namespace ContentBuilder;

/// <summary>A clip played by one tree: how every joint stands in each of its frames.</summary>
internal sealed class BakedClip
{
    public const int FramesPerSecond = 30;

    /// <summary>Steps between two frames in which lagging parts swing on.</summary>
    private const int Steps = 4;

    /// <summary>A part nearer to the ground than this touches it. In canvas units.</summary>
    private const float TouchDistance = 1;

    /// <summary>A part that moves less than this between two frames counts as still. In canvas units.</summary>
    private const float StillDistance = 0.001f;

    /// <summary>Offsets in rigs are written for a canvas of this size, and scaled for larger ones.</summary>
    private const float UsualCanvas = 480;

    private readonly JointTree tree;
    private readonly Clip clip;
    private readonly float side;
    private readonly float size;
    private readonly Tip[] tips;
    private readonly Matrix3x2[] places;

    /// <summary>To which side a part turns while it lies on the ground.</summary>
    private readonly int[] lies;

    /// <summary>Against the set-up pose: turned and stretched, moved, and how much of it shows.</summary>
    internal readonly record struct Pose(Matrix3x2 Change, float Show);

    public BakedClip(Figure figure, JointTree tree, Clip clip)
    {
        (this.tree, this.clip) = (tree, clip);
        side = figure.FacesLeft ? -1 : 1;
        size = figure.Canvas / UsualCanvas;
        var count = Math.Max(1, (int)MathF.Round(clip.Seconds * FramesPerSecond));
        Frames = new Pose[count + 1][];
        tips = new Tip[tree.Joints.Count];
        places = new Matrix3x2[tree.Joints.Count];
        lies = new int[tree.Joints.Count];
        Play(count);
        GroundSpeed = MeasureSpeed(count);
    }

    public Pose[][] Frames { get; }
    public float Seconds => clip.Seconds;

    /// <summary>How fast its feet or wheels push the ground back, in canvas units a second.</summary>
    public float GroundSpeed { get; }

    /// <summary>The bounds of the figure over the whole animation.</summary>
    public (Vector2 Min, Vector2 Max) Reach { get; private set; } = (new(float.MaxValue), new(float.MinValue));

    // A cycle is played three times, so that what swings has found its rhythm when the last one is recorded.
    private void Play(int count)
    {
        var seconds = clip.Seconds / (count * Steps);
        PoseAt(0, seconds, isStart: true);
        for (var round = clip.IsCycle ? 2 : 0; round >= 0; round--)
        {
            for (var step = 0; step <= count * Steps; step++)
            {
                var poses = PoseAt(step / (float)(count * Steps), step == 0 ? 0 : seconds, isStart: false);
                if (round > 0 || step % Steps != 0)
                    continue;
                Frames[step / Steps] = poses;
                Widen();
            }
        }
        if (clip.IsCycle)
            Frames[count] = Frames[0];
    }

    private Pose[] PoseAt(float time, float seconds, bool isStart)
    {
        var poses = new Pose[tree.Joints.Count];
        for (var i = 0; i < poses.Length; i++)
        {
            var joint = tree.Joints[i];
            var stance = clip.At(time, joint.Names, Stance.Still with { Show = joint.IsHidden ? 0 : 1 });
            var change = Change(stance, joint.Middle.X < 0 ? -1 : 1);
            if (joint.SecondaryMotion is { } follow)
            {
                var place = Place(i, change);
                var rest = Vector2.Transform(joint.Middle, place);
                if (isStart)
                    tips[i] = new Tip(rest, Vector2.Zero);
                else
                    change =
                        Turn(
                            follow.Swing(ref tips[i], place.Translation, rest, seconds)
                                * (place.GetDeterminant() < 0 ? -1 : 1)
                        ) * change;
            }
            places[i] = Place(i, change);
            poses[i] = new Pose(change, stance.Show);
        }
        if (clip.IsHeld)
            Hold(poses);
        if (clip.IsHeld && !clip.IsCycle)
            LayDown(poses);
        return poses;
    }

    // Arms, whatever lags behind, and what hangs on a part of a part may sink in.
    private void Hold(Pose[] poses)
    {
        var depth = 0f;
        for (var i = 1; i < places.Length; i++)
        {
            if (poses[i].Show > 0 && !IsLoose(i))
                depth = Math.Max(depth, Depth(tree.Joints[i], places[i]));
        }
        if (depth == 0)
            return;
        var up = Matrix3x2.CreateTranslation(0, depth);
        poses[0] = poses[0] with { Change = poses[0].Change * up };
        for (var i = 0; i < places.Length; i++)
            places[i] *= up;
    }

    // What hangs on a fallen body doesn't reach into the ground but turns until it lies there.
    private void LayDown(Pose[] poses)
    {
        for (var i = 1; i < places.Length; i++)
        {
            places[i] = Place(i, poses[i].Change);
            if (poses[i].Show <= 0 || !IsLoose(i) || Depth(tree.Joints[i], places[i]) <= 0)
            {
                lies[i] = 0;
                continue;
            }
            var points = Vector2.Transform(tree.Joints[i].Middle, places[i]) - places[i].Translation;
            if (lies[i] == 0)
                lies[i] = points.X < 0 ? -1 : 1;
            var (least, most) = (0f, (MathF.Atan2(points.X, points.Y) * lies[i] + MathF.Tau) % MathF.Tau);

            // Near its hinge it may be too thick to come out, even when it points straight up.
            var change = poses[i].Change;
            var rest = Math.Max(0, TurnedDepth(most));
            for (var step = 0; step < 10; step++)
            {
                var angle = (least + most) / 2;
                if (TurnedDepth(angle) > rest)
                    least = angle;
                else
                    most = angle;
            }
            TurnedDepth(most);

            float TurnedDepth(float angle)
            {
                poses[i] = poses[i] with { Change = Turn(angle * lies[i]) * change };
                places[i] = Place(i, poses[i].Change);
                return Depth(tree.Joints[i], places[i]);
            }
        }
    }

    private bool IsLoose(int joint) =>
        tree.Joints[joint] is { Names.Length: > 1 } or { SecondaryMotion: not null }
        || tree.Joints[tree.Joints[joint].Parent].Parent > 0;

    /// <summary>How far it sinks into the ground, deeper than it is drawn.</summary>
    private static float Depth(JointTree.Joint joint, in Matrix3x2 place) =>
        Math.Min(0, Lowest(joint, Matrix3x2.CreateTranslation(joint.Hinge))) - Lowest(joint, place);

    private static float Lowest(JointTree.Joint joint, in Matrix3x2 place)
    {
        var lowest = float.MaxValue;
        foreach (var point in joint.Outline)
            lowest = MathF.Min(lowest, Vector2.Transform(point, place).Y);
        return lowest;
    }

    private Matrix3x2 Place(int joint, in Matrix3x2 change)
    {
        var (parent, hinge) = (tree.Joints[joint].Parent, tree.Joints[joint].Hinge);
        return parent < 0
            ? change
            : change * Matrix3x2.CreateTranslation(hinge - tree.Joints[parent].Hinge) * places[parent];
    }

    private Matrix3x2 Change(in Stance stance, int pointsTo)
    {
        var change =
            Matrix3x2.CreateScale(stance.Wide, stance.High)
            * new Matrix3x2(1, 0, -stance.Lean * side, 1, 0, 0)
            * Turn((stance.Turn * side + stance.Lift * pointsTo) * MathF.PI / 180);
        change.Translation = new Vector2(stance.X * side, stance.Y) * size;
        return change;
    }

    private static Matrix3x2 Turn(float angle) => Matrix3x2.CreateRotation(angle);

    private void Widen()
    {
        for (var i = 1; i < places.Length; i++)
        {
            var (min, max) = (tree.Joints[i].Min, tree.Joints[i].Max);
            foreach (var corner in new[] { min, max, new Vector2(min.X, max.Y), new Vector2(max.X, min.Y) })
            {
                var place = Vector2.Transform(corner, places[i]);
                Reach = (Vector2.Min(Reach.Min, place), Vector2.Max(Reach.Max, place));
            }
        }
    }

    // Without feet that push, what is held by the ground hops or creeps on it as a whole.
    private float MeasureSpeed(int count)
    {
        if (!clip.IsCycle)
            return 0;
        var speed = MeasureSpeed(count, Enumerable.Range(1, tree.Joints.Count - 1).Where(i => IsFoot(tree.Joints[i])));
        return speed == 0 && clip.IsHeld ? MeasureSpeed(count, [0]) : speed;
    }

    // What is on the ground and pushes back fastest carries the figure.
    private float MeasureSpeed(int count, IEnumerable<int> feet)
    {
        var (way, frames) = (0f, 0);
        for (var frame = 0; frame < count; frame++)
        {
            var push = feet.Select(foot => Push(foot, frame)).DefaultIfEmpty().Max();
            if (push <= StillDistance)
                continue;
            way += push;
            frames++;
        }
        return frames == 0 ? 0 : way * count / (frames * clip.Seconds);
    }

    /// <summary>How far back what touches the ground below a joint goes until the next frame.</summary>
    private float Push(int foot, int frame)
    {
        if (foot == 0 && Math.Max(Frames[frame][0].Change.M32, Frames[frame + 1][0].Change.M32) > TouchDistance)
            return 0;
        var (before, after) = (PlaceIn(Frames[frame], foot), PlaceIn(Frames[frame + 1], foot));
        var ground = new Vector2(before.Translation.X, 0);
        return Matrix3x2.Invert(before, out var back)
            ? (ground.X - Vector2.Transform(Vector2.Transform(ground, back), after).X) * side
            : 0;
    }

    // Feet that do not touch the ground do not move the figure.
    private static bool IsFoot(JointTree.Joint joint) =>
        joint.Parent == 0
        && (
            joint.Name.StartsWith("leg", StringComparison.Ordinal)
            || joint.Name.StartsWith("foot", StringComparison.Ordinal)
            || joint.Name.StartsWith("wheel", StringComparison.Ordinal)
        );

    /// <summary>Where a foot stands, apart from how the figure as a whole sways.</summary>
    private Matrix3x2 PlaceIn(Pose[] poses, int foot) =>
        poses[foot].Change * Matrix3x2.CreateTranslation(tree.Joints[foot].Hinge);
}
