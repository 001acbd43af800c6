namespace Engine;

/// <summary>Finds who hears of a pointer: the nearest object upward with an enabled component for it, and there all of them in order.</summary>
internal static class Targets
{
    public static SceneObject? Nearest<T>(SceneObject? from)
        where T : class
    {
        for (var at = from; at != null; at = at.Parent)
        {
            for (var i = 0; i < at.Components.Count; i++) // every frame for the mouse: no garbage
            {
                if (at.Components[i] is T && at.Components[i].IsLive)
                    return at;
            }
        }
        return null;
    }

    public static void Tell<T>(SceneObject at, Action<T> hook)
        where T : class
    {
        for (var i = 0; i < at.Components.Count; i++)
        {
            if (at.Components[i] is T target && at.Components[i].IsLive)
                Guard.Run(hook, target, target);
        }
    }
}
