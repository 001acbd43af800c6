using SkiaSharp;

namespace Engine;

/// <summary>The sprites of the running game's content. An unknown name gives null and logs one error.</summary>
public static class Sprites
{
    /// <summary>A plain white sprite.</summary>
    public static Sprite White => All.White;

    public static SpriteSet Set(string name) => All.Set(name);

    /// <summary>Searches all sets.</summary>
    public static Sprite? Get(string? name) => All.Everything.Get(name);

    public static bool Has(string name) => All.Everything.Names.Contains(name);

    private static SpriteSets All => App.Current.Shared<OfThisGame>().Sets;

    /// <summary>Asking the content store each time would allocate.</summary>
    private sealed class OfThisGame
    {
        public SpriteSets Sets { get; } = SpriteSets.Of(App.Current.Content);
    }
}

/// <summary>
/// Sprites by name. A lookup falls back to all other sets, so the choice of set matters only for duplicate names.
/// </summary>
public sealed class SpriteSet
{
    private readonly Dictionary<string, Sprite> sprites = [];
    private readonly SpriteSet? others;

    internal SpriteSet(SpriteSet? others = null) => this.others = others;

    public IReadOnlyCollection<string> Names => sprites.Keys;
    internal IReadOnlyCollection<Sprite> All => sprites.Values;

    /// <summary>Null, and one logged error, when there is no such sprite.</summary>
    public Sprite? Get(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        if (sprites.TryGetValue(name, out var sprite))
            return sprite;
        if (others != null)
            return others.Get(name);
        Log.ErrorOnce("Sprites", $"there is no sprite \"{name}\"");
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
            foreach (var (set, sprite) in ContentStore.ReadOrReportDamage(file, AtlasFile.Read))
            {
                if (!sets.TryGetValue(set, out var known))
                    sets.Add(set, known = new SpriteSet(Everything));
                known.Add(sprite);
                Everything.Add(sprite);
            }
        }
        White = new("white", new Page(4, 4, WhitePixels), new(0, 0, 4, 4), new(4, 4), new(2, 2));
        Pages = [.. Everything.All.Append(White).Select(s => s.Page).Distinct()];
    }

    public SpriteSet Everything { get; } = new();
    public IReadOnlyList<Page> Pages { get; }
    public Sprite White { get; }

    public static SpriteSets Of(ContentStore content) => content.Shared(() => new SpriteSets(content));

    public SpriteSet Set(string name)
    {
        if (sets.TryGetValue(name, out var known))
            return known;
        Log.ErrorOnce("Sprites", $"there is no set \"{name}\"");
        return Everything;
    }

    private static SKImage WhitePixels()
    {
        using var pixels = new SKBitmap(4, 4);
        pixels.Erase(SKColors.White);
        return SKImage.FromBitmap(pixels);
    }
}
