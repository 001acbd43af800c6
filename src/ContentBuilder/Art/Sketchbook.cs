namespace ContentBuilder;

/// <summary>All sprites that the content folder asks for.</summary>
internal static class Sketchbook
{
    private static readonly Dictionary<string, string> AsDrawn = [];

    public static List<Sketch> Read(Bakery bakery)
    {
        var places = bakery.Files("art", "places.xml").SelectMany(f => Place.Read(f, bakery.Mistakes)).ToList();
        var sketches = new List<Sketch>();
        foreach (var file in bakery.Files("art", "*.svg"))
        {
            var drawing = file.Name["art/".Length..];
            if (places.Find(p => p.Fits(drawing)) is { } place) sketches.Add(new(file.ShortName, file, place, place.Page(drawing), AsDrawn));
            else bakery.Mistakes.Add(file, 1, "no line of places.xml fits this drawing");
        }
        return sketches;
    }
}
