using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>Named sets of attributes, each with an optional base style.</summary>
internal sealed class Styles(XElement? root)
{
    private readonly Dictionary<string, XElement> byName = (root?.Elements() ?? [])
        .GroupBy(s => (string?)s.Attribute("name") ?? "")
        .ToDictionary(s => s.Key, s => s.First());

    public IEnumerable<Fault> Faults =>
        byName
            .Values.Where(s => s.Attribute("base") is { } up && !byName.ContainsKey(up.Value))
            .Select(s => new Fault(
                new(TemplateFile.Styles, ((IXmlLineInfo)s).LineNumber),
                $"there is no style \"{s.Attribute("base")!.Value}\""
            ));

    /// <summary>A style's attributes, those of its base first. Null when there is no such style.</summary>
    public IEnumerable<XAttribute>? Find(string name)
    {
        if (!byName.TryGetValue(name, out var style))
            return null;
        var chain = new List<XElement>();
        for (
            var at = style;
            at != null && !chain.Contains(at);
            at = byName.GetValueOrDefault((string?)at.Attribute("base") ?? "")
        )
            chain.Insert(0, at);
        return chain.SelectMany(s => s.Attributes()).Where(a => a.Name.LocalName is not ("name" or "base"));
    }
}
