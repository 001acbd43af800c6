using System.Reflection;

namespace Engine;

/// <summary>
/// A callback member and its target method. With a null target, the method is looked up above the copy.
/// </summary>
internal readonly record struct CallWire(Part Of, Member Member, Call Call, Part? Target, MethodInfo? Method);

/// <summary>Resolves the calls in a tree to the nearest component upward that has the method.</summary>
internal static class CallResolver
{
    public static List<CallWire> Run(Node root, List<Fault> faults)
    {
        var found = new List<CallWire>();
        foreach (var part in root.Below().Prepend(root).SelectMany(n => n.Parts))
        {
            foreach (var (member, written) in part.Calls)
            {
                try
                {
                    var call = new Call(written.Text);
                    var place = written.HandedTo?.Root ?? part.Node;
                    var (target, method) =
                        place.Top == root
                            ? First(call, Upward(place, written.HandedTo).Where(p => p != part))
                            : default;
                    found.Add(new(part, member, call, target, method));
                    if (method == null && First(call, Outside(root)).Method == null)
                        faults.Add(new(written.At, $"nothing upward has a method {call}", Missing.Method));
                }
                catch (FormatException)
                {
                    faults.Add(new(written.At, $"\"{written.Text}\" is no call"));
                }
            }
        }
        return found;
    }

    private static (Part? Target, MethodInfo? Method) First(Call call, IEnumerable<Part> among) =>
        among.Select(p => (p, call.On(p.Type))).FirstOrDefault(t => t.Item2 != null);

    /// <summary>
    /// A call passed as a parameter is looked up from where the template is used, skipping the template's own
    /// components.
    /// </summary>
    private static IEnumerable<Part> Upward(Node from, FileUse? handedTo) =>
        from
            .Parts.Where(p => handedTo == null || p.WrittenIn?.IsWithin(handedTo) == false)
            .Concat(from.Parent?.Upward().SelectMany(n => n.Parts) ?? []);

    /// <summary>The components around a prototype, which will also be around its copies.</summary>
    private static IEnumerable<Part> Outside(Node root)
    {
        for (var at = root.Outer; at != null; at = at.Top.Outer)
        {
            foreach (var part in at.Upward().SelectMany(n => n.Parts))
                yield return part;
        }
    }
}
