/*
 * Builds the full list of sprites in two passes. Each drawing that fits a line of places.xml
 * becomes a source with one layer; then the recipes extend the same list, which they also search,
 * so the drawings must come first. Mistakes are gathered in the bakery and do not stop the
 * reading.
 */
namespace ContentBuilder;

/// <summary>All sprites that the content folder asks for: its drawings, and what recipes make of them.</summary>
internal static class Sketchbook
{
    private static readonly Dictionary<string, string> AsDrawn = [];

    public static List<Sketch> Read(Bakery bakery)
    {
        var places = new Places(bakery);
        var all = new List<Sketch>();
        foreach (var file in bakery.Files("art", "*.svg"))
        {
            var drawing = file.Name["art/".Length..];
            if (places.Find(drawing) is { } place)
                all.Add(new(file.ShortName, place, place.Page(drawing), [new(file, AsDrawn)]));
            else
                bakery.Mistakes.Add(file, 1, "no line of places.xml fits this drawing");
        }
        var recipes = new Recipes(all, places, bakery.Mistakes);
        foreach (var file in bakery.Files("art/recipes", "*.xml"))
            recipes.Read(file);
        // Names must be unique within a set, not across sets. Twins are reported but stay in the
        // list.
        foreach (var twins in all.GroupBy(s => (s.Place.Set, s.Name)).Where(g => g.Count() > 1))
        {
            foreach (var twin in twins.Skip(1))
                twin.Report(
                    bakery.Mistakes,
                    $"the set \"{twin.Place.Set}\" has a sprite \"{twin.Name}\" already, from {twins.First().Layers[0].File.Name}.svg"
                );
        }
        return all;
    }
}
