using System.Numerics;

namespace Engine;

/// <summary>Creates copies of an object tree. It comes from a file, a prototype inside a file, or code.</summary>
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

    private Template(string name, Func<SceneObject, IEnumerable<float>> fill)
    {
        Name = name[(name.LastIndexOf('/') + 1)..];
        this.fill = fill;
    }

    /// <summary>The last segment of its path, which is also the name of its copies.</summary>
    public string Name { get; }

    public static string Kind => "template";

    internal Blueprint? Blueprint { get; }

    static Template? INamed<Template>.Find(string name) => Templates.Find(name);

    /// <summary>A component of one shared, inactive copy. Read settings from it; never change or activate it.</summary>
    public T? Sample<T>()
        where T : class => App.Current.Shared<Samples>().Of(this).InChildren<T>();

    /// <summary>
    /// Compiles it on another thread, with the templates of its rows. The frame that makes a copy would do it otherwise,
    /// and it takes longer than the copy.
    /// </summary>
    public Task Prepare() =>
        App.Current.Outside(
            _ =>
            {
                Blueprint?.Compile([]);
                return Task.FromResult(true);
            },
            CancellationToken.None
        );

    /// <summary>
    /// Creates a copy and positions it before it wakes. With a position but no parent it joins the scene's first world.
    /// </summary>
    public SceneObject Create(SceneObject? parent = null, Vector2? at = null, bool active = true)
    {
        var made = Build();
        if (!active)
            made.SetActive(false);
        made.Release(parent ?? (at == null ? null : Scenes.Find<IWorldSpace>()?.Object));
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

    /// <summary>Builds a fully wired copy that is inactive and outside the scene.</summary>
    internal SceneObject Build()
    {
        var made = SceneObject.Held(Name);
        foreach (var _ in fill(made)) { }
        return made;
    }

    /// <summary>Builds a copy in steps of one frame each, yielding the progress from 0 to 1.</summary>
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

/// <summary>Finds templates by file path or, where it is unique, by file name.</summary>
public static class Templates
{
    public static Template? Find(string name) => App.Current.Shared<TemplateCache>().Find(name);

    public static T Create<T>(string name, SceneObject? parent = null, bool active = true)
        where T : class =>
        (Find(name) ?? throw new InvalidOperationException($"There is no template \"{name}\".")).Create<T>(
            parent,
            null,
            active
        );
}
