namespace Engine;

/// <summary>The scene that runs, and the way to the next one.</summary>
public static class Scenes
{
    public static string Name => Stage.Name;

    /// <summary>The old scene is being taken down for the next one.</summary>
    public static bool IsLeaving => Stage.IsLeaving;
    public static Signal<string> Loaded => Stage.Loaded;

    /// <summary>Replaces the scene. Ends after the first starts of the new one; a failure leaves the old one standing.</summary>
    public static Task Load(string name, Action<float>? progress = null) => Stage.Load(name, progress);

    /// <summary>Makes an object a root that survives scene changes.</summary>
    public static void Keep(SceneObject root)
    {
        root.SetParent(null, keepPlace: true);
        root.IsKept = true;
    }

    /// <summary>The first one in tree order.</summary>
    public static T? Find<T>(bool activeOnly = false)
        where T : class
    {
        foreach (var root in Tree.Roots)
        {
            if (Find<T>(root, activeOnly) is { } found)
                return found;
        }
        return null;
    }

    public static void FindAll<T>(List<T> into, bool activeOnly = false)
        where T : class
    {
        foreach (var root in Tree.Roots)
            root.InChildren(into, activeOnly);
    }

    /// <summary>The first active object of that name.</summary>
    public static SceneObject? Object(string name) => Named(Tree.Roots, name);

    internal static SceneTree Tree => App.Current.Shared<SceneTree>();

    private static SceneStage Stage => App.Current.Shared<SceneStage>();

    internal static void Start(AppOptions options)
    {
        options.BeforeFirstScene?.Invoke();
        if (options.FirstScene is { } first)
            Stage.Open(first);
        options.AfterFirstScene?.Invoke();
    }

    internal static void End()
    {
        var roots = Tree.Roots;
        while (roots.Count > 0)
            roots[^1].Destroy();
        Tree.Bury();
    }

    private static T? Find<T>(SceneObject at, bool activeOnly)
        where T : class
    {
        if (activeOnly && !at.Active)
            return null;
        if (at.Get<T>() is { } own)
            return own;
        foreach (var child in at.Children)
        {
            if (Find<T>(child, activeOnly) is { } found)
                return found;
        }
        return null;
    }

    private static SceneObject? Named(IReadOnlyList<SceneObject> among, string name)
    {
        foreach (var one in among)
        {
            if (!one.Active)
                continue;
            if (one.Name == name)
                return one;
            if (Named(one.Children, name) is { } found)
                return found;
        }
        return null;
    }
}
