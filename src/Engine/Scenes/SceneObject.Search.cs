namespace Engine;

/// <content>Searches for components and objects, including inactive ones.</content>
public sealed partial class SceneObject
{
    /// <summary>The first component of this class or interface, or null.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var component in components)
        {
            if (component is T found)
                return found;
        }
        return null;
    }

    /// <summary>The nearest such component on this object or an ancestor.</summary>
    public T? InParents<T>()
        where T : class
    {
        for (var at = this; at != null; at = at.Parent)
        {
            if (at.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The first such component on this object or a descendant, in tree order.</summary>
    public T? InChildren<T>(bool activeOnly = false)
        where T : class
    {
        if (activeOnly && !Active)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
        {
            if (child.InChildren<T>(activeOnly) is { } found)
                return found;
        }
        return null;
    }

    public void InChildren<T>(List<T> into, bool activeOnly = false)
        where T : class
    {
        if (activeOnly && !Active)
            return;
        foreach (var component in components)
        {
            if (component is T found)
                into.Add(found);
        }
        foreach (var child in children)
            child.InChildren(into, activeOnly);
    }

    /// <summary>A child by its path: "Tab/Cost".</summary>
    public SceneObject? Child(string path)
    {
        var at = this;
        foreach (var step in path.Split('/'))
        {
            at = at.children.Find(c => c.Name == step);
            if (at == null)
                return null;
        }
        return at;
    }

    /// <summary>The first descendant of that name, depth first.</summary>
    public SceneObject? Find(string name)
    {
        foreach (var child in children)
        {
            if (child.Name == name)
                return child;
            if (child.Find(name) is { } found)
                return found;
        }
        return null;
    }
}
