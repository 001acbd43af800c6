using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>A template as it was written.</summary>
internal sealed class TemplateFile(string name, XElement root)
{
    /// <summary>The name of the file with all styles.</summary>
    public const string Styles = "styles";

    /// <summary>Its path beneath the folder of templates: "cells/ItemCell".</summary>
    public string Name => name;
    public string ShortName { get; } = name[(name.LastIndexOf('/') + 1)..];
    public XElement Root => root;

    public Spot At(XObject line) => new(name, ((IXmlLineInfo)line).LineNumber);
}
