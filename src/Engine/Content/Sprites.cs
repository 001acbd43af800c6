using SkiaSharp;

namespace Engine;

/// <summary>The sprites of the running game's content. An unknown name gives none and logs one warning.</summary>
public static class Sprites
{
    /// <summary>A white box, for whatever needs a picture but no drawing.</summary>
    public static Sprite White => All.White;

    public static SpriteSet Set(string name) => All.Set(name);

    /// <summary>Looks through all sets.</summary>
    public static Sprite? Get(string? name) => All.Everything.Get(name);

    /// <summary>Gives back the memory of all pages that were not drawn since the last call. They are read again when they are seen again.</summary>
    public static void ReleaseUnused()
    {
        foreach (var page in All.Pages)
        {
            if (!page.WasDrawn)
                page.Release();
            page.WasDrawn = false;
        }
    }

    private static SpriteSets All => SpriteSets.Of(App.Current.Content);
}

/// <summary>Sprites by their names. What a set lacks it takes from the others: only for equal names does it matter which one is asked.</summary>
public sealed class SpriteSet
{
    private readonly Dictionary<string, Sprite> sprites = [];
    private readonly SpriteSet? others;

    internal SpriteSet(string name, SpriteSet? others = null)
    {
        Name = name;
        this.others = others;
    }

    public string Name { get; }
    public IReadOnlyCollection<string> Names => sprites.Keys;
    internal IReadOnlyCollection<Sprite> All => sprites.Values;

    /// <summary>None, and one warning, when there is no such sprite.</summary>
    public Sprite? Get(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        if (sprites.TryGetValue(name, out var sprite))
            return sprite;
        if (others != null)
            return others.Get(name);
        Log.WarnOnce("Sprites", $"there is no sprite \"{name}\"");
        return null;
    }

    internal void Add(Sprite sprite) => sprites.TryAdd(sprite.Name, sprite);
}

/// <summary>All sprites of a content folder, shared by the games that use it.</summary>
internal sealed class SpriteSets
{
    private readonly Dictionary<string, SpriteSet> sets = [];

    private SpriteSets(ContentStore content)
    {
        foreach (var file in content.Files("art", "*.atlas"))
        {
            foreach (var (set, sprite) in ContentStore.Whole(file, AtlasFile.Read))
            {
                if (!sets.TryGetValue(set, out var known))
                    sets.Add(set, known = new SpriteSet(set, Everything));
                known.Add(sprite);
                Everything.Add(sprite);
            }
        }
        Pages = [.. Everything.All.Select(s => s.Page).Distinct()];
        White = new("white", new Page(4, 4, WhitePixels), new(0, 0, 4, 4), new(4, 4), new(2, 2));
    }

    public SpriteSet Everything { get; } = new("");
    public IReadOnlyList<Page> Pages { get; }
    public Sprite White { get; }

    public static SpriteSets Of(ContentStore content) => content.Shared(() => new SpriteSets(content));

    public SpriteSet Set(string name)
    {
        if (sets.TryGetValue(name, out var known))
            return known;
        Log.WarnOnce("Sprites", $"there is no set \"{name}\"");
        return Everything;
    }

    private static SKImage WhitePixels()
    {
        using var pixels = new SKBitmap(4, 4);
        pixels.Erase(SKColors.White);
        return SKImage.FromBitmap(pixels);
    }
}
