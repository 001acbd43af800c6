using System.Numerics;

namespace Engine;

/// <summary>Makes copies of an object with all its parts. Comes from a file, a prototype within one, or code.</summary>
public sealed class Template(string name, Action<SceneObject> fill)
{
    /// <summary>The last part of its path; its copies carry it.</summary>
    public string Name { get; } = name[(name.LastIndexOf('/') + 1)..];

    /// <summary>A component of one shared, inert copy: to read settings, never to write or start it.</summary>
    public T? Sample<T>() where T : class => App.Current.Shared<Samples>().Of(this).InChildren<T>();

    /// <summary>A new copy, placed before it wakes. With a place but no parent it comes under the scene's first world.</summary>
    public SceneObject Create(SceneObject? parent = null, Vector2? at = null, bool active = true)
    {
        var made = Build();
        made.SetActive(active);
        made.Release(parent ?? (at == null ? null : Scenes.Find<IField>()?.Object));
        if (at is { } place) made.Position = place;
        if (parent is { IsDestroyed: true }) made.Destroy();
        else LifeCycle.Refresh(made);
        return made;
    }

    public T Create<T>(SceneObject? parent = null, Vector2? at = null, bool active = true) where T : class
    {
        var made = Create(parent, at, active);
        return made.InChildren<T>() ?? throw new InvalidOperationException($"The template {Name} has no {typeof(T).Name}.");
    }

    /// <summary>A whole, wired copy that is still asleep and stands nowhere.</summary>
    internal SceneObject Build()
    {
        var made = SceneObject.Held(Name);
        fill(made);
        return made;
    }

    private sealed class Samples
    {
        private readonly Dictionary<Template, SceneObject> made = [];

        public SceneObject Of(Template template)
        {
            if (!made.TryGetValue(template, out var sample)) made.Add(template, sample = template.Build());
            return sample;
        }
    }
}

/// <summary>Templates by the path of their file.</summary>
public static class Templates
{
    public static Template? Find(string name) => App.Current.Shared<TemplateFiles>().Find(name);

    public static T Create<T>(string name, SceneObject? parent = null, bool active = true) where T : class =>
        (Find(name) ?? throw new InvalidOperationException($"There is no template \"{name}\".")).Create<T>(parent, null, active);
}
