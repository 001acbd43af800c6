using System.Xml.Linq;

namespace Engine;

/// <summary>What a template's copies are made of, worked out when the first one is made. Shared by all games of a process.</summary>
internal sealed class Blueprint
{
    private readonly Lazy<Plan> plan;

    public Blueprint(Blueprints blueprints, TemplateFile file)
        : this(blueprints, reader => reader.Read(file)) { }

    /// <summary>A template within a template, written in an object of that.</summary>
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

    private Blueprint(Blueprints blueprints, Func<TreeReader, Node> read) =>
        plan = new(() =>
        {
            var faults = new List<Fault>();
            return new Plan(read(new TreeReader(blueprints, faults)), blueprints.Types, faults);
        });

    public Plan Plan => plan.Value;

    /// <summary>The element of a template within a template.</summary>
    public XElement? Prototype { get; }
}
