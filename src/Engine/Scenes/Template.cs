using System.Numerics;

namespace Engine;

/// <summary>Makes copies of an object with all its parts. Comes from a file, a prototype within one, or code.</summary>
public sealed class Template : INamed<Template>
{
    private readonly Func<SceneObject, IEnumerable<float>> fill;

    public Template(string name, Action<SceneObject> fill)
        : this(
            name,
            made =>
            {
                fill(made);
                return [];
            }
        ) { }

    internal Template(string name, Blueprint blueprint)
        : this(name, made => blueprint.Plan.Fill(made)) => Blueprint = blueprint;

    private Template(string name, Func<SceneObject, IEnumerable<float>> fill) =>
        (Name, this.fill) = (name[(name.LastIndexOf('/') + 1)..], fill);

    /// <summary>The last part of its path; its copies carry it.</summary>
    public string Name { get; }

    static string INamed<Template>.Kind => "template";

    internal Blueprint? Blueprint { get; }

    static Template? INamed<Template>.Find(string name) => Templates.Find(name);

    /// <summary>A component of one shared, inert copy: to read settings, never to write or start it.</summary>
    public T? Sample<T>()
        where T : class => App.Current.Shared<Samples>().Of(this).InChildren<T>();

    /// <summary>A new copy, placed before it wakes. With a place but no parent it comes under the scene's first world.</summary>
    public SceneObject Create(SceneObject? parent = null, Vector2? at = null, bool active = true)
    {
        var made = Build();
        if (!active)
            made.SetActive(false);
        made.Release(parent ?? (at == null ? null : Scenes.Find<IField>()?.Object));
        if (at is { } place)
            made.Position = place;
        if (parent is { IsDestroyed: true })
            made.Destroy();
        else
            LifeCycle.Refresh(made);
        return made;
    }

    public T Create<T>(SceneObject? parent = null, Vector2? at = null, bool active = true)
        where T : class
    {
        var made = Create(parent, at, active);
        return made.InChildren<T>()
            ?? throw new InvalidOperationException($"The template {Name} has no {typeof(T).Name}.");
    }

    /// <summary>A whole, wired copy that is still asleep and stands nowhere.</summary>
    internal SceneObject Build()
    {
        var made = SceneObject.Held(Name);
        foreach (var _ in fill(made)) { }
        return made;
    }

    /// <summary>The same in steps that each take a part of a frame; they tell how far it is.</summary>
    internal IEnumerable<float> Build(out SceneObject made) => fill(made = SceneObject.Held(Name));

    private sealed class Samples
    {
        private readonly Dictionary<Template, SceneObject> made = [];

        public SceneObject Of(Template template)
        {
            if (!made.TryGetValue(template, out var sample))
                made.Add(template, sample = template.Build());
            return sample;
        }
    }
}

/// <summary>Templates by the path of their file or, where it is the only one of its name, by that.</summary>
public static class Templates
{
    public static Template? Find(string name) => App.Current.Shared<TemplateFiles>().Find(name);

    public static T Create<T>(string name, SceneObject? parent = null, bool active = true)
        where T : class =>
        (Find(name) ?? throw new InvalidOperationException($"There is no template \"{name}\".")).Create<T>(
            parent,
            null,
            active
        );
}
