using System.Globalization;
using System.Text.RegularExpressions;

namespace ContentBuilder;

/// <summary>A line of <c>places.xml</c>: which drawings go where. The first line that fits a drawing counts.</summary>
internal sealed class AtlasRule
{
    private readonly Regex pattern;
    private readonly string page;

    private AtlasRule(string drawings, string set, string page, float pixels, bool crop)
    {
        pattern = Wildcard(drawings);
        this.page = page;
        Set = set;
        Pixels = pixels;
        Crop = crop;
    }

    /// <summary>The set in which the game looks for the sprite.</summary>
    public string Set { get; }

    /// <summary>How many pixels a unit of the drawing gets.</summary>
    public float Pixels { get; }

    /// <summary>
    /// Whether empty rows above and below are left out: worth it for backdrops, which are wide and mostly air.
    /// </summary>
    public bool Crop { get; }

    public bool Fits(string drawing) => pattern.IsMatch(drawing);

    /// <summary>
    /// The page group of a drawing, what is seen together; {1} stands for what the pattern's first star stood for.
    /// </summary>
    public string Page(string drawing)
    {
        var stars = pattern.Match(drawing).Groups;
        return Regex.Replace(
            page,
            @"\{(\d)\}",
            m => stars[int.Parse(m.Groups[1].Value, CultureInfo.InvariantCulture)].Value
        );
    }

    public static List<AtlasRule> Read(SourceFile file, Mistakes mistakes)
    {
        var places = new List<AtlasRule>();
        foreach (var line in file.Xml(mistakes)?.Elements() ?? [])
        {
            var all = new XmlFields(file, line, mistakes);
            var (set, page) = (all.Text("set"), all.Text("page"));
            var (pixels, crop) = (all.Number("pixels", 2), all.Text("crop", "") == "rows");
            places.AddRange(
                all.Text("drawings").Split(' ').Select(each => new AtlasRule(each, set, page, pixels, crop))
            );
            all.End();
        }
        return places;
    }

    /// <summary>A name with stars, each for any text.</summary>
    public static Regex Wildcard(string text) =>
        new("^" + Regex.Escape(text).Replace("\\*", "(.*?)") + "$", RegexOptions.CultureInvariant);
}
