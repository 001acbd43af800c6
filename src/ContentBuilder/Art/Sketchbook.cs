namespace ContentBuilder;

/// <summary>All sprites that the content folder asks for: its drawings, and what recipes make of them.</summary>
internal static class Sketchbook
{
    public static List<Sketch> Read(Bakery bakery)
    {
        var places = bakery.Files("art", "places.xml").SelectMany(f => Place.Read(f, bakery.Mistakes)).ToList();
        var drawn = new List<Sketch>();
        foreach (var file in bakery.Files("art", "*.svg"))
        {
            var drawing = file.Name["art/".Length..];
            if (places.Find(p => p.Fits(drawing)) is { } place) drawn.Add(new(file.ShortName, file, place, place.Page(drawing)));
            else bakery.Mistakes.Add(file, 1, "no line of places.xml fits this drawing");
        }
        var recipes = new Recipes(drawn, bakery.Mistakes);
        var all = drawn.Concat(bakery.Files("art/recipes", "*.xml").SelectMany(recipes.Read)).ToList();
        foreach (var twins in all.GroupBy(s => (s.Place.Set, s.Name)).Where(g => g.Count() > 1)) Report(twins, bakery.Mistakes);
        return all;
    }

    private static void Report(IEnumerable<Sketch> twins, Mistakes mistakes)
    {
        foreach (var sketch in twins.Skip(1))
        {
            var text = $"the set \"{sketch.Place.Set}\" has a sprite \"{sketch.Name}\" already, from {twins.First().File.Name}.svg";
            if (sketch.Origin is var (file, line)) mistakes.Add(file, line, text);
            else mistakes.Add(sketch.File, 1, text);
        }
    }
}
