using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>Reads a figure as the content build wrote it.</summary>
internal static class SkeletonFile
{
    public static SkeletonData Read(string name, Stream file)
    {
        using var from = new BinaryReader(file, Encoding.UTF8);
        var scale = from.ReadSingle();
        var (rest, reach) = (Box(from, scale), Box(from, scale));
        var joints = Many(from, () => new SkeletonData.Joint(from.ReadInt32(), Pair(from), from.ReadBoolean()));
        var parts = Many(from, () => (from.ReadInt32(), from.ReadString()));
        var skins = Many(
            from,
            () => (Name: from.ReadString(), Changes: Many(from, () => (from.ReadInt32(), from.ReadString())))
        );
        var points = Many(from, () => (Name: from.ReadString(), Place: (from.ReadInt32(), Pair(from))));
        var motions = Many(from, () => Motion(from, scale, joints.Length));
        var names = Many(from, () => (Name: from.ReadString(), Motion: motions[from.ReadInt32()]));
        return new SkeletonData(name)
        {
            Scale = scale,
            Rest = rest,
            Reach = reach,
            Joints = joints,
            Parts = parts,
            Points = points.ToDictionary(p => p.Name, p => p.Place),
            Dresses = skins.ToDictionary(s => s.Name, s => s.Changes),
            Motions = names.ToDictionary(m => m.Name, m => m.Motion),
            Skins = [.. skins.Select(s => s.Name)],
            Animations = [.. names.Select(m => m.Name)],
        };
    }

    private static SkeletonMotion Motion(BinaryReader from, float scale, int joints)
    {
        var (seconds, groundSpeed) = (from.ReadSingle(), from.ReadSingle() * scale);
        var poses = new Pose[from.ReadInt32() * joints];
        for (var i = 0; i < poses.Length; i++)
            poses[i] = new Pose(
                new Vector4(Pair(from), from.ReadSingle(), from.ReadSingle()),
                new Vector4(Pair(from), from.ReadSingle(), 0)
            );
        return new SkeletonMotion(seconds, groundSpeed, poses, joints);
    }

    private static T[] Many<T>(BinaryReader from, Func<T> read)
    {
        var all = new T[from.ReadInt32()];
        for (var i = 0; i < all.Length; i++)
            all[i] = read();
        return all;
    }

    private static Rect Box(BinaryReader from, float scale) => Rect.Between(Pair(from) * scale, Pair(from) * scale);

    private static Vector2 Pair(BinaryReader from) => new(from.ReadSingle(), from.ReadSingle());
}
