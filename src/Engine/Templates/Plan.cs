/*
 * Flattens a node tree into arrays once, then builds copies from them. The constructor adds
 * missing boxes, resolves wires and calls, and only then numbers nodes and parts, since boxes add
 * parts and the arrays refer to others by number. Fill creates objects and components in that
 * numbering, then applies settings, wires and calls. It is a lazy iterator, so a copy is complete
 * only once it has been enumerated to the end.
 */
using System.Reflection;

namespace Engine;

/// <summary>A compiled template with all wiring resolved. Creating a copy looks up nothing but named content.</summary>
internal sealed class Plan
{
    /// <summary>How many objects are created per frame while a scene loads.</summary>
    private const int ObjectsPerFrame = 500;

    /// <summary>
    /// Depth first with the root at 0, so a parent always comes before its children.
    /// </summary>
    private readonly ObjectPlan[] objects;
    private readonly Type[] components;
    private readonly SettingPlan[] settings;
    private readonly WirePlan[] wires;
    private readonly CallPlan[] calls;

    public Plan(Node root, ComponentTypes types, List<Fault> faults)
    {
        if (types.Box is { } box)
            ImplicitBoxes.Complete(root, box);
        var found = new Wiring(types, root, faults).Run();
        var called = CallResolver.Run(root, faults);
        Node[] nodes = [.. root.InOrder()];
        Part[] parts = [.. nodes.SelectMany(n => n.Parts)];
        for (var i = 0; i < nodes.Length; i++)
            nodes[i].Index = i;
        // Components continue the count: with 3 objects holding 2, 0 and 1 components, the objects
        // are 0 to 2 and the components 3 to 5.
        for (var i = 0; i < parts.Length; i++)
            parts[i].Index = nodes.Length + i;
        // The root has no parent and gets 0, which Fill never reads for it.
        objects = [.. nodes.Select(n => new ObjectPlan(n.Name, n.Parent?.Index ?? 0, n.Parts.Count))];
        components = [.. parts.Select(p => p.Type)];
        settings =
        [
            .. nodes.SelectMany(n =>
                n.Settings.Select(s => new SettingPlan(s.Part?.Index ?? n.Index, s.Member, s.Value))
            ),
        ];
        // Place reads the numbers, so this has to follow the loops that assign them.
        wires = [.. found.Select(w => new WirePlan(w.Of.Index, w.Member, [.. w.Targets.Select(Place)]))];
        calls = [.. called.Select(c => new CallPlan(c.Of.Index, c.Member, c.Call, c.Target?.Index, c.Method))];
        Faults = faults;
    }

    public IReadOnlyList<Fault> Faults { get; }

    /// <summary>The templates that a copy refers to, such as those of a list's rows.</summary>
    public IEnumerable<Template> Templates(Blueprints all) =>
        wires
            .SelectMany(wire => wire.Targets)
            .OfType<Template>()
            .Concat(
                settings
                    .SelectMany(setting => setting.Value.Names)
                    .Where(named => named.Kind == Template.Kind)
                    .Select(named => all.Find(named.Name))
                    .OfType<Template>()
            );

    /// <summary>
    /// Builds the tree under an inactive root, yielding progress so that callers can spread it over frames.
    /// </summary>
    public IEnumerable<float> Fill(SceneObject root)
    {
        App.Current.Shared<TemplateCache>().LogFaults(this);
        // Indexed by the shared numbering, which lets settings, wires and calls address objects
        // and components alike.
        var made = new object[objects.Length + components.Length];
        var next = objects.Length;
        for (var i = 0; i < objects.Length; i++)
        {
            var (name, parent, count) = objects[i];
            // The given root stands for the first object; the others are attached to a parent made
            // in an earlier round.
            var at = i == 0 ? root : new SceneObject(name, (SceneObject)made[parent]);
            made[i] = at;
            for (; count > 0; count--, next++)
            {
                var type = components[next - objects.Length];
                made[next] = at.Add((Component)Activator.CreateInstance(type, nonPublic: true)!);
            }
            // With 1200 objects this yields after 500 and 1000, as about 0.42 and 0.83. Smaller
            // trees than 500 yield nothing, and the steps after this loop run without a pause.
            if ((i + 1) % ObjectsPerFrame == 0)
                yield return (i + 1f) / objects.Length;
        }
        foreach (var (of, member, value) in settings)
            Set(member, made[of], value.Get());
        // Wires wait until everything exists, because a target may come later in the tree than the
        // component that refers to it.
        foreach (var (of, member, targets) in wires)
            Set(member, made[of], Wired(member, targets, made));
        foreach (var (of, member, call, target, method) in calls)
        {
            var caller = ((Component)made[of]).Object;
            var receiver = target is { } index ? (Component)made[index] : null;
            // Without a receiver the search runs on each invocation, so it sees the ancestors that
            // the copy has at that moment. A resolved target always comes with its method.
            Action run =
                receiver == null ? () => call.RunAbove(root, caller) : () => call.Run(receiver, method!, caller);
            Set(member, made[of], run);
        }
    }

    /// <summary>
    /// Nodes and parts become numbers that hold for every copy, while a template stays the object
    /// itself.
    /// </summary>
    private static object Place(object target) =>
        target switch
        {
            Node node => node.Index,
            Part part => part.Index,
            _ => target,
        };

    private static object? Wired(Member member, object[] targets, object[] made)
    {
        // A single member takes the first target, so its wire needs at least one; an array may be
        // empty.
        if (!member.Type.IsArray)
            return Made(targets[0]);
        var array = Array.CreateInstance(member.Item, targets.Length);
        for (var i = 0; i < targets.Length; i++)
            array.SetValue(Made(targets[i]), i);
        return array;

        // An int is a number in this copy; anything else is a template and is passed on unchanged.
        object Made(object target) => target is int index ? made[index] : target;
    }

    // A setter that throws is logged, and the rest of the copy is still built.
    private static void Set(Member member, object on, object? value)
    {
        try
        {
            member.Set(on, value);
        }
        catch (TargetInvocationException refused)
        {
            // Reflection wraps what a property setter throws, so the inner exception is the one to
            // report.
            Log.Failure(refused.InnerException!, on);
        }
    }

    // Objects and components are numbered together, objects first.
    private readonly record struct ObjectPlan(string Name, int Parent, int ComponentCount);

    private readonly record struct SettingPlan(int Of, Member Member, Value Value);

    /// <param name="Targets">Numbers of objects and components, and templates.</param>
    private readonly record struct WirePlan(int Of, Member Member, object[] Targets);

    /// <summary>
    /// A null Target means that the method is looked up above the copy when called.
    /// </summary>
    private readonly record struct CallPlan(int Of, Member Member, Call Call, int? Target, MethodInfo? Method);
}
