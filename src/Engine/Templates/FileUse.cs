using System.Xml.Linq;

namespace Engine;

/// <summary>One use of a template's file: what was handed in, and what stands in its slot.</summary>
internal sealed class FileUse(TemplateFile file, FileUse? user)
{
    public TemplateFile File => file;
    public FileUse? User => user;

    /// <summary>The object that its root became.</summary>
    public Node? Root { get; set; }
    public Dictionary<string, Written> Given { get; } = [];
    public XElement? Content { get; init; }
    public Scope ContentScope { get; init; }
    public bool HasSlot { get; set; }

    /// <summary>Whether it is that use or one inside it.</summary>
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

/// <summary>Where an element is read: in which use of which file, and as which one of a count.</summary>
internal readonly record struct Scope(FileUse Use, int? Count = null);

/// <summary>An attribute with its parameters filled in. One that was handed into a file as a whole remembers into which.</summary>
internal readonly record struct Written(string Name, string Text, Spot At, FileUse? HandedTo = null);
