using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>A template as it was written.</summary>
internal sealed class TemplateFile(string name, XElement root)
{
    /// <summary>Its path beneath the folder of templates: "cells/ItemCell".</summary>
    public string Name => name;
    public string ShortName { get; } = name[(name.LastIndexOf('/') + 1)..];
    public XElement Root => root;

    /// <summary>The attributes of its root that nothing there knows, with their defaults.</summary>
    public IReadOnlyDictionary<string, string> Parameters { get; set; } = new Dictionary<string, string>();

    public Spot At(XObject line) => new(name, ((IXmlLineInfo)line).LineNumber);
}
