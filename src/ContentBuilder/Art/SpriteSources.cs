/*
 * Lists the sprites to bake: each drawing that a placement rule fits becomes a sprite of one
 * layer, and then the recipes are read with that list at hand. Drawings without a rule and
 * repeated names go into the context's mistakes, so a caller has to look there too.
 */
namespace ContentBuilder;

/// <summary>All sprites that the content folder asks for: its drawings, and what recipes make of them.</summary>
internal static class SpriteSources
{
    private static readonly Dictionary<string, string> AsDrawn = [];

    public static List<SpriteSource> Read(BuildContext context)
    {
        var places = new AtlasRules(context);
        var all = new List<SpriteSource>();
        foreach (var file in context.Files("art", "*.svg"))
        {
            var drawing = file.Name["art/".Length..];
            if (places.Find(drawing) is { } place)
                all.Add(new(file.ShortName, place, place.Page(drawing), [new(file, AsDrawn)]));
            else
                context.Mistakes.Add(file, 1, "no line of places.xml fits this drawing");
        }
        var recipes = new Recipes(all, places, context.Mistakes);
        foreach (var file in context.Files("art/recipes", "*.xml"))
            recipes.Read(file);
        // Groups keep the order of the list, so the first sprite of a name stands and each later
        // one is reported: three of a name give two mistakes.
        foreach (var twins in all.GroupBy(s => s.Name).Where(g => g.Count() > 1))
        {
            foreach (var twin in twins.Skip(1))
                twin.Report(
                    context.Mistakes,
                    $"the set \"{twins.First().AtlasRule.Set}\" has a sprite \"{twin.Name}\" already, "
                        + $"from {twins.First().Layers[0].File.Name}.svg"
                );
        }
        return all;
    }
}
