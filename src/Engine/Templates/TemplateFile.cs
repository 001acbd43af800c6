using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>The XML of one template.</summary>
internal sealed class TemplateFile(string name, XElement root)
{
    /// <summary>The name of the file with all styles.</summary>
    public const string Styles = "styles";

    /// <summary>The path relative to the templates folder: "cells/ItemCell".</summary>
    public string Name => name;
    public string ShortName { get; } = name[(name.LastIndexOf('/') + 1)..];
    public XElement Root => root;

    public Spot At(XObject line) => new(name, ((IXmlLineInfo)line).LineNumber);
}
