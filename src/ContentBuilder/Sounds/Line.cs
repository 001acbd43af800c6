/*
 * Splits a sound text into lines of words and hands out their values checked. Read yields a Line
 * wherever something is left after comments are cut, and the constructor sorts its parts into Rest
 * and options. Parsers then fetch values with Text, Number and Option, which throw a mistake bound
 * to file and line. Option removes what it finds, so End has to come last: options still there
 * were not understood.
 */
using System.Globalization;

namespace ContentBuilder.Sounds;

/// <summary>One line of a sound text: a word, what stands after it, and options written name=value.</summary>
internal sealed class Line
{
    private readonly SourceFile file;
    private readonly int number;
    private readonly Dictionary<string, string> options = [];

    public string Word { get; }
    public IReadOnlyList<string> Rest { get; }

    private Line(SourceFile file, int number, string[] parts)
    {
        (this.file, this.number, Word) = (file, number, parts[0]);
        var rest = new List<string>();
        foreach (var part in parts.Skip(1))
        {
            // A part that starts with an equals sign counts as a value, and a name written twice
            // keeps its last text.
            if (part.IndexOf('=') is > 0 and var at)
                options[part[..at]] = part[(at + 1)..];
            else
                rest.Add(part);
        }
        Rest = rest;
    }

    public static IEnumerable<Line> Read(SourceFile file)
    {
        var number = 0;
        foreach (var line in file.Text.Split('\n'))
        {
            // Counts blank and comment lines too, so that mistakes point to the right place.
            number++;
            // A # opens a comment only at the start or after a space; inside a word, as in a#b, it
            // is kept.
            var end = line.StartsWith('#') ? 0 : line.IndexOf(" #", StringComparison.Ordinal);
            // The null separator stands for any white space, which also drops the carriage return
            // of Windows line ends.
            var parts = (end < 0 ? line : line[..end]).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (parts.Length > 0)
                yield return new Line(file, number, parts);
        }
    }

    public SoundMistake Mistake(string text) => new(file, number, text);

    public string Text(int at) => at < Rest.Count ? Rest[at] : throw Mistake($"'{Word}' lacks its value {at + 1}");

    /// <summary>
    /// The fallback serves only a missing value and is not checked against the range; a value that
    /// is there always is.
    /// </summary>
    public float Number(int at, float least, float most, float? otherwise = null) =>
        at < Rest.Count || otherwise == null ? Number(Text(at), least, most) : otherwise.Value;

    public float Option(string name, float least, float most, float otherwise) =>
        options.Remove(name, out var text) ? Number(text, least, most, name) : otherwise;

    public string? Option(string name) => options.Remove(name, out var text) ? text : null;

    public float Number(string text, float least, float most, string? what = null)
    {
        if (!float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value))
            throw Mistake($"'{text}' is no number");
        // Written as a negation so that NaN, which TryParse accepts, is refused too.
        if (!(value >= least && value <= most))
            throw Mistake(FormattableString.Invariant($"'{what ?? Word}': {value} lies outside {least} to {most}"));
        return value;
    }

    /// <summary>Called when a line has been understood: what is left over on it is a mistake.</summary>
    public void End(int most)
    {
        if (Rest.Count > most)
            throw Mistake($"'{Word}' does not know what to do with '{Rest[most]}'");
        if (options.Count > 0)
            throw Mistake($"'{Word}' has no option '{options.Keys.First()}'");
    }
}
