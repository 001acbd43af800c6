/*
 * Maps the attributes of a scene object to setters that cast and assign directly, without
 * reflection. Each value must already have the type declared beside its name, because the setters
 * only unbox it.
 */
using System.Numerics;

namespace Engine;

/// <summary>The attributes of the scene object itself. The name is handled by <see cref="AttributeReader"/>.</summary>
internal static class ObjectMembers
{
    private static readonly Dictionary<string, Member> All = new Member[]
    {
        new("tag", typeof(string), (o, v) => ((SceneObject)o).Tag = (string)v!),
        new("active", typeof(bool), (o, v) => ((SceneObject)o).SetActive((bool)v!)),
        new("place", typeof(Vector2), (o, v) => ((SceneObject)o).LocalPosition = (Vector2)v!),
        new("scale", typeof(Vector2), (o, v) => ((SceneObject)o).LocalScale = (Vector2)v!),
        new("angle", typeof(float), (o, v) => ((SceneObject)o).LocalAngle = (float)v!),
    }.ToDictionary(m => m.Name);

    /// <summary>
    /// Names must match exactly, so "Tag" gives null.
    /// </summary>
    public static Member? Find(string attribute) => All.GetValueOrDefault(attribute);
}
