namespace Engine;

/// <summary>The current scene: loading and searching.</summary>
public static class Scenes
{
    public static string Name => Loader.Name;

    /// <summary>Raised with the name of a scene that has been loaded.</summary>
    public static Signal<string> Loaded => Loader.Loaded;

    /// <summary>
    /// Replaces the scene. Completes after the new scene's OnStart calls; on failure the old scene stays.
    /// </summary>
    public static Task Load(string name, Action<float>? progress = null) => Loader.Load(name, progress);

    /// <summary>Reads a scene in the background, so that loading it takes less time.</summary>
    public static void Prepare(string name) => Loader.Prepare(name).Forget();

    /// <summary>Makes an object a root that survives scene changes.</summary>
    public static void Keep(SceneObject root)
    {
        root.SetParent(null, keepPlace: true);
        root.IsKept = true;
    }

    /// <summary>The first such component in tree order, or null.</summary>
    public static T? Find<T>(bool activeOnly = false)
        where T : class
    {
        foreach (var root in Tree.Roots)
        {
            if (root.InChildren<T>(activeOnly) is { } found)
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

    private static SceneLoader Loader => App.Current.Shared<SceneLoader>();

    internal static void Start(AppOptions options)
    {
        options.BeforeFirstScene?.Invoke();
        if (options.FirstScene is { } first)
            Loader.Open(first);
        options.AfterFirstScene?.Invoke();
    }

    internal static void End()
    {
        var roots = Tree.Roots;
        while (roots.Count > 0)
            roots[^1].Destroy();
        Tree.CallOnDestroy();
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
