using System.Security.Cryptography;
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace ContentBuilder;

/// <summary>A file of the content folder, read once.</summary>
public sealed class SourceFile(string contentFolder, string path)
{
    private readonly Lazy<byte[]> bytes = new(() => File.ReadAllBytes(path));
    private string? text;

    /// <summary>As messages show it: a path that can be opened from where the builder was called.</summary>
    public string Path => path;

    /// <summary>Beneath the content folder, with forward slashes and without its ending: <c>art/ui/lock</c>.</summary>
    public string Name { get; } =
        System.IO.Path.ChangeExtension(System.IO.Path.GetRelativePath(contentFolder, path), null).Replace('\\', '/');

    /// <summary>The file's own name without its ending: <c>lock</c>.</summary>
    public string ShortName => System.IO.Path.GetFileNameWithoutExtension(path);

    public byte[] Bytes => bytes.Value;
    public string Text => text ??= new UTF8Encoding(false).GetString(Bytes).TrimStart('\uFEFF');
    public string Hash => Convert.ToHexString(SHA256.HashData(Bytes));

    /// <summary>
    /// The root of an XML file whose elements know their lines; null, and a mistake, when it does not parse.
    /// </summary>
    public XElement? Xml(Mistakes mistakes)
    {
        try
        {
            return XDocument.Parse(Text, LoadOptions.SetLineInfo).Root;
        }
        catch (XmlException e)
        {
            mistakes.Add(this, e.LineNumber, e.Message);
            return null;
        }
    }
}
