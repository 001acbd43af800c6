namespace Engine;

/// <summary>
/// Finds the receivers of a pointer event: all enabled handlers on the nearest ancestor that has one.
/// </summary>
internal static class EventTargets
{
    public static SceneObject? Nearest<T>(SceneObject? from)
        where T : class
    {
        for (var at = from; at != null; at = at.Parent)
        {
            for (var i = 0; i < at.Components.Count; i++) // indexed: hovering must not allocate
            {
                if (at.Components[i] is T && at.Components[i].IsLive)
                    return at;
            }
        }
        return null;
    }

    public static void Send<T>(SceneObject at, Action<T> hook)
        where T : class
    {
        for (var i = 0; i < at.Components.Count; i++)
        {
            if (at.Components[i] is T target && at.Components[i].IsLive)
                Guard.Run(hook, target, target);
        }
    }
}
