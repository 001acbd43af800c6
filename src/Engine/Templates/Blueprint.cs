using System.Xml.Linq;

namespace Engine;

/// <summary>The parsed form of a template, compiled at first use and shared by all games of a process.</summary>
internal sealed class Blueprint
{
    private readonly Blueprints blueprints;
    private readonly Lazy<Plan> plan;

    public Blueprint(Blueprints blueprints, TemplateFile file)
        : this(blueprints, reader => reader.Read(file)) { }

    /// <summary>Creates the blueprint of a prototype declared in the node <paramref name="outer"/>.</summary>
    public Blueprint(Blueprints blueprints, XElement prototype, Scope scope, Node outer)
        : this(
            blueprints,
            reader =>
            {
                var root = reader.Read(prototype, scope);
                root.Outer = outer;
                return root;
            }
        ) => Prototype = prototype;

    private Blueprint(Blueprints blueprints, Func<TreeReader, Node> read)
    {
        this.blueprints = blueprints;
        plan = new(() =>
        {
            var faults = new List<Fault>();
            var root = read(new TreeReader(blueprints, faults));
            var made = new Plan(root, blueprints.Types, faults);
            if (blueprints.IsChecking)
                Root = root;
            else
                root.InOrder().ToList().ForEach(node => node.Children.Clear()); // prototypes keep the nodes above them
            return made;
        });
    }

    public Plan Plan => plan.Value;

    /// <summary>What the plan was compiled from. Only the build's check keeps it: all popups together take 20 MB.</summary>
    public Node? Root { get; private set; }

    /// <summary>The prototype's element; null for a template file.</summary>
    public XElement? Prototype { get; }

    /// <summary>Compiles it and all templates that its copies refer to. Thread-safe.</summary>
    /// <param name="compiled">Those that are done, since templates may refer to each other.</param>
    public void Compile(HashSet<Blueprint> compiled)
    {
        if (!compiled.Add(this))
            return;
        foreach (var template in Plan.Templates(blueprints))
            template.Blueprint?.Compile(compiled);
    }
}
