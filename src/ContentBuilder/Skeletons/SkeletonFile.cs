/*
 * Turns a figure into a binary stream: scale, two boxes, joints, parts, skins, points, baked clips
 * and the names of clips. Write builds the JointTree first, since the clips are baked against it
 * and parts and points refer to its joints by index. Nothing in the stream marks where a section
 * begins, so a reader must take the fields in just this order and with these types; lists carry
 * their count in front.
 */
using System.Numerics;
using System.Text;

namespace ContentBuilder;

/// <summary>Writes a figure as the engine reads it.</summary>
internal static class SkeletonFile
{
    public static void Write(Stream file, Figure figure)
    {
        var tree = new JointTree(figure);
        // Several names may share a clip, which is baked and written once; the names at the end
        // point to it by index.
        var plays = figure.Clips.Values.Distinct().ToDictionary(c => c, c => new BakedClip(figure, tree, c));
        // The stream belongs to the caller and stays open when the writer is disposed.
        using var to = new BinaryWriter(file, Encoding.UTF8, leaveOpen: true);
        to.Write(figure.Scale);
        Write(to, AtRest(figure, tree));
        // The second box holds the reach of all clips and the pose at rest, so it is never smaller
        // than the first.
        Write(
            to,
            plays
                .Values.Select(p => p.Reach)
                .Append(AtRest(figure, tree))
                .Aggregate((a, b) => (Vector2.Min(a.Item1, b.Item1), Vector2.Max(a.Item2, b.Item2)))
        );

        to.Write(tree.Joints.Count);
        foreach (var joint in tree.Joints)
        {
            to.Write(joint.Parent);
            // Hinges are written relative to the parent's: a joint at (30, 80) on a parent at (10,
            // 50) gives (20, 30). The root has parent -1 and keeps its own place.
            Write(to, joint.Parent < 0 ? joint.Hinge : joint.Hinge - tree.Joints[joint.Parent].Hinge);
            to.Write(joint.IsHidden);
        }
        to.Write(figure.Parts.Count);
        // Parts keep the figure's order while joints go from the root outward, hence the index
        // through JointOf.
        for (var i = 0; i < figure.Parts.Count; i++)
        {
            to.Write(tree.JointOf[i]);
            to.Write(figure.Parts[i].Sprite);
        }
        WriteSkins(to, figure);
        WritePoints(to, figure, tree);

        // This list fixes the indices that the names below are written with.
        var clips = plays.Keys.ToList();
        to.Write(clips.Count);
        foreach (var clip in clips)
            Write(to, plays[clip]);
        to.Write(figure.Clips.Count);
        foreach (var (name, clip) in figure.Clips)
        {
            to.Write(name);
            to.Write(clips.IndexOf(clip));
        }
    }

    private static void WriteSkins(BinaryWriter to, Figure figure)
    {
        to.Write(figure.Skins.Count);
        foreach (var (name, sprites) in figure.Skins)
        {
            // A skin lists only the parts it has an entry for, each by its index in the figure's
            // parts.
            var changes = figure
                .Parts.Select((part, index) => (index, part.Name))
                .Where(p => sprites.ContainsKey(p.Name))
                .ToList();
            to.Write(name);
            to.Write(changes.Count);
            foreach (var (index, part) in changes)
            {
                to.Write(index);
                to.Write(sprites[part]);
            }
        }
    }

    // Every part is a point too: its middle.
    private static void WritePoints(BinaryWriter to, Figure figure, JointTree tree)
    {
        var points = tree.Joints.Select((j, i) => (j.Name, Joint: i, Place: j.Middle)).ToList();
        foreach (var (name, part, at) in figure.Points)
        {
            // The part has to name a joint, as the result indexes the tree. A point of the
            // figure's own replaces one of the same name, and its place is taken from the joint's
            // hinge, as Middle is.
            var joint = tree.Find(part);
            points.RemoveAll(p => p.Name == name);
            points.Add(
                (
                    name,
                    joint,
                    at is { } place ? tree.FromCanvas(place) - tree.Joints[joint].Hinge : tree.Joints[joint].Middle
                )
            );
        }
        points = [.. points.DistinctBy(p => p.Name)];
        to.Write(points.Count);
        foreach (var (name, joint, place) in points)
        {
            to.Write(name);
            to.Write(joint);
            Write(to, place);
        }
    }

    private static void Write(BinaryWriter to, BakedClip play)
    {
        to.Write(play.Seconds);
        to.Write(play.GroundSpeed);
        to.Write(play.Frames.Length);
        // Seven numbers a pose, the matrix and then Show. The count above is of frames only; how
        // many poses a frame has isn't written.
        foreach (var pose in play.Frames.SelectMany(f => f))
        {
            var change = pose.Change;
            foreach (
                var number in new[]
                {
                    change.M11,
                    change.M12,
                    change.M21,
                    change.M22,
                    change.M31,
                    change.M32,
                    pose.Show,
                }
            )
                to.Write(number);
        }
    }

    /// <summary>
    /// The box around the parts that show at rest, dressed in the first skin if there is one. With
    /// nothing to show it stays inside out, which leaves the other box unchanged when the two are
    /// joined.
    /// </summary>
    private static (Vector2 Min, Vector2 Max) AtRest(Figure figure, JointTree tree)
    {
        var shown = figure
            .Parts.Select((part, i) => (part, Joint: tree.Joints[tree.JointOf[i]]))
            .Where(p => !p.Joint.IsHidden)
            .ToList();
        var skin = figure.Skins.Count > 0 ? figure.Skins[0].Sprites : [];
        (Vector2 Min, Vector2 Max) all = (new(float.MaxValue), new(float.MinValue));
        foreach (var (part, joint) in shown)
        {
            var sprite = skin.GetValueOrDefault(part.Name, part.Sprite);
            if (sprite == "" || (figure.FrameOf(sprite) ?? figure.FrameOf(part.Sprite)) is not { } frame)
                continue;
            // Drawings have y going down, the tree has it going up. With Min (10, 20), Hinge (30,
            // 50) and Size (40, 60), left is -20 and top 30, so the lower left corner lies at
            // (-20, -30) from the joint's hinge.
            var (left, top) = (frame.Min.X - frame.Hinge.X, frame.Hinge.Y - frame.Min.Y);
            var corner = joint.Hinge + new Vector2(left, top - frame.Size.Y);
            all = (Vector2.Min(all.Min, corner), Vector2.Max(all.Max, corner + frame.Size));
        }
        return all;
    }

    private static void Write(BinaryWriter to, (Vector2 Min, Vector2 Max) box)
    {
        Write(to, box.Min);
        Write(to, box.Max);
    }

    private static void Write(BinaryWriter to, Vector2 place)
    {
        to.Write(place.X);
        to.Write(place.Y);
    }
}
