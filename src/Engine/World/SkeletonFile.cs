/*
 * Decodes a skeleton stream into a SkeletonData in one forward pass. Nothing in the stream labels
 * a field, so the order of the reads is the format and must match the writer's. The scale comes
 * first because the boxes and motions need it, and the joints precede the motions because their
 * count sizes each pose table. Lists go through Many, which reads a count and then that many
 * items.
 */
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>Reads a figure as the content build wrote it.</summary>
internal static class SkeletonFile
{
    public static SkeletonData Read(string name, Stream file)
    {
        using var reader = new BinaryReader(file, Encoding.UTF8);
        var scale = reader.ReadSingle();
        var rest = Box(reader, scale);
        var reach = Box(reader, scale);
        var joints = Many(reader, () => new SkeletonData.Joint(reader.ReadInt32(), Pair(reader), reader.ReadBoolean()));
        var parts = Many(reader, () => (reader.ReadInt32(), reader.ReadString()));
        var skins = Many(
            reader,
            () => (Name: reader.ReadString(), Changes: Many(reader, () => (reader.ReadInt32(), reader.ReadString())))
        );
        var points = Many(reader, () => (Name: reader.ReadString(), Place: (reader.ReadInt32(), Pair(reader))));
        var motions = Many(reader, () => Motion(reader, scale, joints.Length));
        // Names refer to motions by index, so several names can share one table.
        var names = Many(reader, () => (Name: reader.ReadString(), Motion: motions[reader.ReadInt32()]));
        // A repeated point, skin or animation name makes ToDictionary throw.
        return new SkeletonData(name)
        {
            Scale = scale,
            Rest = rest,
            Reach = reach,
            Joints = joints,
            Parts = parts,
            Points = points.ToDictionary(p => p.Name, p => p.Place),
            SkinSprites = skins.ToDictionary(s => s.Name, s => s.Changes),
            Motions = names.ToDictionary(m => m.Name, m => m.Motion),
            Skins = [.. skins.Select(s => s.Name)],
            Animations = [.. names.Select(m => m.Name)],
        };
    }

    private static SkeletonMotion Motion(BinaryReader reader, float scale, int joints)
    {
        var seconds = reader.ReadSingle();
        // Converts drawing units to reference pixels; pose offsets stay unscaled, as Skeleton
        // applies the scale when posing.
        var groundSpeed = reader.ReadSingle() * scale;
        // The stored number counts frames: 10 frames of 3 joints give 30 poses, frame by frame, of
        // 7 floats each.
        var poses = new Pose[reader.ReadInt32() * joints];
        for (var i = 0; i < poses.Length; i++)
            poses[i] = new Pose(
                new Vector4(Pair(reader), reader.ReadSingle(), reader.ReadSingle()),
                new Vector4(Pair(reader), reader.ReadSingle(), 0)
            );
        return new SkeletonMotion(seconds, groundSpeed, poses, joints);
    }

    private static T[] Many<T>(BinaryReader reader, Func<T> read)
    {
        var all = new T[reader.ReadInt32()];
        for (var i = 0; i < all.Length; i++)
            all[i] = read();
        return all;
    }

    private static Rect Box(BinaryReader reader, float scale) =>
        Rect.Between(Pair(reader) * scale, Pair(reader) * scale);

    /// <summary>
    /// Arguments are evaluated left to right, so X is read before Y.
    /// </summary>
    private static Vector2 Pair(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle());
}
