using System.Xml.Linq;

namespace Engine;

/// <summary>One use of a template file, with its arguments and the content of its slot.</summary>
internal sealed class FileUse(TemplateFile file, FileUse? user)
{
    public TemplateFile File => file;
    public FileUse? User => user;

    /// <summary>The node created from the file's root.</summary>
    public Node? Root { get; set; }
    public Dictionary<string, AttributeValue> Given { get; } = [];
    public XElement? Content { get; init; }
    public Scope ContentScope { get; init; }
    public bool HasSlot { get; set; }

    /// <summary>Whether this is the given use or nested inside it.</summary>
    public bool IsWithin(FileUse other)
    {
        for (var at = this; at != null; at = at.User)
        {
            if (at == other)
                return true;
        }
        return false;
    }
}

/// <summary>The context in which an element is read: the file use, and the index if it is repeated.</summary>
internal readonly record struct Scope(FileUse Use, int? Count = null);

/// <summary>
/// An attribute after parameter substitution. If its whole value was an argument, HandedTo is the use that received it.
/// </summary>
internal readonly record struct AttributeValue(string Name, string Text, Spot At, FileUse? HandedTo = null);
