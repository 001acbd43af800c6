/*
 * Extends the shared list of sprite sources, line by line, with variants of what is already in it.
 * Read picks a method by the element's name; that method looks up earlier sources through Find,
 * derives new ones from them and returns them, and Read appends them. No pixels are touched here:
 * a result is a list of layers, each with a file, an exchange of colours and perhaps a place.
 * Files must therefore be read after the plain drawings are listed, and their order matters.
 */
using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>
/// Makes many sprites out of few drawings, as the files in <c>recipes</c> say: a <c>Family</c> has the colours of a
/// palette's rows, a <c>Picture</c> lays drawings on top of each other, and <c>Also</c> gives second names. A recipe
/// may use what the ones above it have made.
/// </summary>
internal sealed class Recipes(List<SpriteSource> all, AtlasRules places, Mistakes mistakes)
{
    /// <summary>
    /// Kept from file to file, so a family may use a palette of an earlier file. A later palette of
    /// the same name replaces the earlier one.
    /// </summary>
    private readonly Dictionary<string, Palette> palettes = [];

    /// <summary>Adds what the file asks for to the sources.</summary>
    public void Read(SourceFile file)
    {
        foreach (var line in file.Xml(mistakes)?.Elements() ?? [])
        {
            var fields = new XmlFields(file, line, mistakes);
            var made = line.Name.LocalName switch
            {
                "Palette" => Palette(file, line),
                "Family" => Family(file, line, fields),
                "Picture" => Pictures(file, line, fields),
                "Also" => Also(file, line, fields),
                _ => null,
            };
            // Null means an unknown element, while an empty list is a valid result. Sources are
            // added once the whole line is worked out, so a recipe does not find its own output.
            if (made == null)
                mistakes.Add(
                    file,
                    line,
                    $"a recipe is a Palette, a Family, a Picture or an Also, not a \"{line.Name}\""
                );
            else
                all.AddRange(made.Select(s => s with { Origin = (file, line) }));
        }
    }

    private List<SpriteSource> Palette(SourceFile file, XElement line)
    {
        var palette = new Palette(file, line, mistakes);
        palettes[palette.Name] = palette;
        return [];
    }

    /// <summary>
    /// The copies keep layers, place and page and differ in name. For two drawings, "coin_{nn}"
    /// gives coin_01 and coin_02.
    /// </summary>
    private List<SpriteSource> Also(SourceFile file, XElement line, XmlFields fields)
    {
        var (drawings, naming) = (
            fields.Words("of").SelectMany(name => Find(file, line, name)).ToList(),
            new Naming(fields)
        );
        fields.End();
        return drawings.ConvertAll(s => s with { Name = naming.Next(s.Name, "") });
    }

    private List<SpriteSource> Family(SourceFile file, XElement line, XmlFields fields)
    {
        var (drawings, naming) = (
            fields.Words("of").SelectMany(name => Find(file, line, name)).ToList(),
            new Naming(fields, "{drawing}_{row}")
        );
        if (!palettes.TryGetValue(fields.Text("palette"), out var palette))
        {
            mistakes.Add(file, line, $"there is no palette \"{fields.Text("palette")}\" above this line");
            return [];
        }
        var rows = fields.Words("rows", string.Join(' ', palette.Rows));
        var drawn = fields.Text("drawn", "");
        var isApart = fields.Text("pages", "") == "apart";
        // Unknown rows are reported here and dropped by the Intersect below, so the known ones are
        // still made.
        foreach (var row in rows.Append(drawn).Where(r => r != "").Except(palette.Rows))
            mistakes.Add(file, line, $"the palette \"{palette.Name}\" has no row \"{row}\"");
        // The line may carry an attribute named like a palette column; its colour is then the one
        // looked for in the drawings, ahead of the drawn row's.
        var own = palette
            .Columns.Select(c => (Column: c, Colour: fields.Colour(c)))
            .Where(c => c.Colour != null)
            .ToDictionary(c => c.Column, c => c.Colour!);
        fields.End();

        // Rows are the outer loop: rows R and SR with drawings a and b give a_R, b_R, a_SR, b_SR,
        // and {nn} counts in that order. The query must run just once, since each call of Next
        // advances the number.
        var family = (
            from row in rows.Intersect(palette.Rows)
            let exchange = palette.Exchange(row, drawn, own)
            from drawing in drawings
            select drawing with
            {
                Name = naming.Next(drawing.Name, row),
                Page = isApart ? $"{drawing.Page}_{row}" : drawing.Page,
                Layers = [.. drawing.Layers.Select(l => Recolour(l, exchange))],
            }
        ).ToList();
        // A single row without changes is fine, as the drawn row has none. An empty family is left
        // out, since its cause has been reported already.
        if (family.Count > 0 && family.TrueForAll(s => s.Layers.All(l => l.Exchange.Count == 0)))
            mistakes.Add(file, line, "none of the palette's colours is in these drawings");
        return family;
    }

    /// <summary>
    /// One picture, or one for each word of <c>each</c>. A drawing "crown@SSS" lies only on the picture for that word;
    /// the pivot of "wheel:430,798" lies at that place of the canvas.
    /// </summary>
    private List<SpriteSource> Pictures(SourceFile file, XElement line, XmlFields fields)
    {
        var (name, drawings, box) = (fields.Text("name"), fields.Text("of"), fields.Numbers("box"));
        var width = fields.Number("width", 0);
        // Without "each" there is one round, with the word "-", so a drawing marked with "@" and
        // another word is left out.
        var words = fields.Words("each", "-");
        fields.End();
        if (box is not ([] or [_, _, _, _]))
            mistakes.Add(file, line, "a box has four numbers: left, top, width and height");
        var made = new List<SpriteSource>();
        foreach (var word in words)
        {
            // The order of the words is the order of painting, the first at the bottom. With
            // each="R SSS", "frame_{each} crown@SSS" gives frame_R alone, then frame_SSS with
            // crown on top.
            var layers = drawings
                .Replace("{each}", word)
                .Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
                .Select(d => d.Split('@'))
                .Where(d => d.Length == 1 || d[1] == word)
                .SelectMany(d => Layers(file, line, d[0]))
                .ToList();
            var picture = name.Replace("{each}", word);
            // A picture left without layers is skipped silently, as Find has reported the names it
            // missed.
            if (places.Find("pictures/" + picture) is not { } place)
                mistakes.Add(file, line, $"no line of places.xml fits pictures/{picture}");
            else if (layers.Count > 0)
                made.Add(
                    new(picture, place, place.Page("pictures/" + picture), layers)
                    {
                        Box = box is [var x, var y, var w, var h] ? SKRect.Create(x, y, w, h) : null,
                        Width = width > 0 ? width : null,
                    }
                );
        }
        return made;
    }

    /// <summary>
    /// "wheel:430,798" splits into three parts, and a bare name into one. The place goes to each
    /// layer of what is found, so a picture of several layers gets all their pivots on that one
    /// point.
    /// </summary>
    private IEnumerable<Layer> Layers(SourceFile file, XElement line, string drawing)
    {
        var at = drawing.Split(':', ',');
        var layers = Find(file, line, at[0]).SelectMany(s => s.Layers);
        if (at.Length == 1)
            return layers;
        if (
            at.Length == 3
            && float.TryParse(at[1], CultureInfo.InvariantCulture, out var x)
            && float.TryParse(at[2], CultureInfo.InvariantCulture, out var y)
        )
            return layers.Select(l => l with { At = new(x, y) });
        mistakes.Add(file, line, $"\"{drawing}\" needs a place like wheel:430,798");
        return [];
    }

    private List<SpriteSource> Find(SourceFile file, XElement line, string name)
    {
        var pattern = name.Contains('*') ? AtlasRule.Wildcard(name) : null;
        // With a pattern its match decides; without one the name must be equal. The result is a
        // new list, so Read can extend the shared one meanwhile.
        var found = all.FindAll(s => pattern?.IsMatch(s.Name) ?? s.Name == name);
        if (found.Count == 0)
            mistakes.Add(file, line, $"there is no drawing \"{name}\"");
        return found;
    }

    // Without the colours that a drawing does not have, rows that look alike share their pixels.
    private static Layer Recolour(Layer layer, Dictionary<string, string> exchange)
    {
        // The quotes keep "#abc" from matching inside "#abcdef". The comparison heeds case.
        var used = exchange
            .Where(e => layer.File.Text.Contains($"\"{e.Key}\"", StringComparison.Ordinal))
            .ToDictionary();
        // The new exchange replaces one from an earlier recipe and is not added to it, since both
        // start from the colours written in the file.
        return used.Count == 0 ? layer : layer with { Exchange = used };
    }
}
