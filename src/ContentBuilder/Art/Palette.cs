using System.Xml.Linq;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>
/// A table of colours, a row for each grade or rank. Drawings show the colours of one of its rows; a family exchanges
/// them for those of the others.
/// </summary>
internal sealed class Palette
{
    private readonly Dictionary<string, Dictionary<string, string>> rows = [];
    private readonly string drawn;
    private readonly float mix;

    public Palette(SourceFile file, XElement table, Mistakes mistakes)
    {
        var all = new XmlFields(file, table, mistakes);
        Name = all.Text("name");
        mix = all.Number("mix", 1);
        drawn = all.Text("drawn");
        all.End();
        foreach (var line in table.Elements())
        {
            var row = new XmlFields(file, line, mistakes);
            var colours = rows[row.Text("name")] = [];
            foreach (var column in row.Rest().Select(attribute => attribute.Name.LocalName))
            {
                if (row.Colour(column) is { } colour)
                    colours[column] = colour;
            }
        }
        if (!rows.ContainsKey(drawn))
            mistakes.Add(file, table, $"the palette has no row \"{drawn}\"");
    }

    public string Name { get; }
    public IEnumerable<string> Rows => rows.Keys;
    public IEnumerable<string> Columns => rows.Values.SelectMany(r => r.Keys).Distinct();

    /// <summary>Which colour of a drawing becomes which in a row.</summary>
    /// <param name="shown">The row whose colours the drawing has; empty for the palette's usual one.</param>
    /// <param name="own">
    /// The drawing's own colours by the names of the palette's columns, where it has others than the drawn row.
    /// </param>
    public Dictionary<string, string> Exchange(string row, string shown, IReadOnlyDictionary<string, string> own)
    {
        var exchange = new Dictionary<string, string>();
        var before = rows.GetValueOrDefault(shown == "" ? drawn : shown, []);
        foreach (var (column, to) in rows[row])
        {
            var from = own.GetValueOrDefault(column) ?? before.GetValueOrDefault(column);
            if (from != null && from != to)
                exchange[from] = mix == 1 ? to : SKColor.Parse(from).Mix(SKColor.Parse(to), mix).Html();
        }
        return exchange;
    }
}
