using System.Collections.Concurrent;
using System.Xml;
using System.Xml.Linq;

namespace ContentBuilder;

/// <summary>Something wrong in a source file, printed the way that build tools and editors make clickable.</summary>
public sealed record Mistake(string Path, int Line, string Text)
{
    public override string ToString() => $"{Path}({Line}): error CONTENT: {Text.ReplaceLineEndings(" ")}";
}

/// <summary>Collects what is wrong, from any thread, so that one build shows everything at once.</summary>
public sealed class Mistakes
{
    private readonly ConcurrentQueue<Mistake> all = [];

    public bool Any => !all.IsEmpty;
    public IReadOnlyList<Mistake> All =>
        [.. all.Distinct().OrderBy(m => m.Path, StringComparer.Ordinal).ThenBy(m => m.Line)];

    public void Add(SourceFile file, int line, string text) => all.Enqueue(new(file.Path, line, text));

    /// <summary>About an element or attribute of a file that <see cref="SourceFile.Xml"/> read.</summary>
    public void Add(SourceFile file, XObject at, string text) => Add(file, ((IXmlLineInfo)at).LineNumber, text);

    public void Add(Mistakes others)
    {
        foreach (var mistake in others.all)
            all.Enqueue(mistake);
    }
}
