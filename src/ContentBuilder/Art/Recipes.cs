using System.Xml.Linq;

namespace ContentBuilder;

/// <summary>Makes families: many sprites out of one drawing, as <c>recipes.xml</c> and its like say.</summary>
internal sealed class Recipes(IReadOnlyCollection<Sketch> drawn, Mistakes mistakes)
{
    private static readonly Dictionary<string, string> None = [];

    private readonly Dictionary<string, Palette> palettes = [];

    public List<Sketch> Read(SourceFile file)
    {
        var made = new List<Sketch>();
        foreach (var line in file.Xml(mistakes)?.Elements() ?? [])
        {
            if (line.Name == "Palette")
            {
                var palette = new Palette(file, line, mistakes);
                palettes[palette.Name] = palette;
            }
            else if (line.Name == "Family") made.AddRange(Family(file, line));
            else if (line.Name == "Also") made.AddRange(Also(file, line));
            else mistakes.Add(file, line, $"a recipe is a Palette, a Family or an Also, not a \"{line.Name}\"");
        }
        return made;
    }

    /// <summary>Second names for drawings.</summary>
    private IEnumerable<Sketch> Also(SourceFile file, XElement line)
    {
        var all = new Fields(file, line, mistakes);
        var (drawings, naming) = (Drawings(file, line, all), new Naming(all));
        all.End();
        return drawings.ConvertAll(s => s with { Name = naming.Next(s.Name, ""), Origin = (file, line) });
    }

    private List<Sketch> Family(SourceFile file, XElement line)
    {
        var all = new Fields(file, line, mistakes);
        var (drawings, naming) = (Drawings(file, line, all), new Naming(all, "{drawing}_{row}"));
        if (!palettes.TryGetValue(all.Text("palette"), out var palette))
        {
            mistakes.Add(file, line, $"there is no palette \"{all.Text("palette")}\" above this line");
            return [];
        }
        var rows = all.Words("rows", string.Join(' ', palette.Rows));
        foreach (var row in rows.Except(palette.Rows)) mistakes.Add(file, line, $"the palette \"{palette.Name}\" has no row \"{row}\"");

        var own = palette.Columns.Select(c => (Column: c, Colour: all.Text(c, ""))).Where(c => c.Colour != "").ToDictionary(c => c.Column, c => c.Colour);
        all.End();
        var family = (from row in rows.Intersect(palette.Rows)
                      from drawing in drawings
                      select drawing with { Name = naming.Next(drawing.Name, row), Exchange = Used(palette.Exchange(row, own), drawing.File), Origin = (file, line) }).ToList();
        if (family.Count > 0 && family.TrueForAll(s => s.Exchange.Count == 0)) mistakes.Add(file, line, "none of the palette's colours is in these drawings");
        return family;
    }

    private List<Sketch> Drawings(SourceFile file, XElement line, Fields all) => [.. all.Words("of").SelectMany(name => Find(file, line, name))];

    private List<Sketch> Find(SourceFile file, XElement line, string name)
    {
        var pattern = Place.Wildcard(name);
        var found = drawn.Where(s => pattern.IsMatch(s.Name)).ToList();
        if (found.Count == 0) mistakes.Add(file, line, $"there is no drawing \"{name}\"");
        return found;
    }

    // Without the colours that a drawing does not have, rows that look alike share their pixels.
    private static Dictionary<string, string> Used(Dictionary<string, string> exchange, SourceFile drawing)
    {
        var used = exchange.Where(e => drawing.Text.Contains($"\"{e.Key}\"", StringComparison.Ordinal)).ToDictionary();
        return used.Count == 0 ? None : used;
    }
}
