using System.Numerics;
using Engine;
using SkiaSharp;

namespace Gallery;

/// <summary>One scene, screen or single template to be drawn.</summary>
internal sealed record Exhibit(string Name)
{
    /// <summary>The shapes of window that a whole screen must hold.</summary>
    private static readonly (string Name, Vector2 Size)[] Shapes =
    [
        ("", new(1280, 720)),
        (" 4x3", new(1280, 960)),
        (" 21x9", new(1680, 720)),
    ];

    /// <summary>How long it moves before it is drawn.</summary>
    private const float Seconds = 1.5f;

    public string FileName => Name.Replace('/', '.');
    public bool IsScene => Is("scenes/");

    /// <summary>Screens that stand over the battle: patterns, and what happens there.</summary>
    private bool IsOverBattle => Is("patterns/") || Samples.Situations.Contains(Name);

    /// <summary>Parts of the kit show nothing by themselves: the patterns are made of them.</summary>
    private bool IsEmpty => Is("kit/") && !Samples.Has(Name);

    public static IEnumerable<Exhibit> All(ContentStore content)
    {
        var root = Path.Combine(content.Folder, "templates");
        return Directory
            .EnumerateFiles(root, "*.xml", SearchOption.AllDirectories)
            .Select(path => Path.ChangeExtension(Path.GetRelativePath(root, path), null).Replace('\\', '/'))
            .Concat(Samples.Situations)
            .Where(name => name != "styles")
            .Select(name => new Exhibit(name))
            .Where(e => !e.IsEmpty)
            .OrderBy(e => !e.IsScene)
            .ThenBy(e => e.Name, StringComparer.Ordinal);
    }

    public void Draw(ContentStore content, string folder)
    {
        if (IsScene || IsOverBattle)
            foreach (var (shape, size) in Shapes)
                DrawScreen(content, size, Path.Combine(folder, $"{FileName}{shape}.png"));
        else
            DrawAlone(content, Path.Combine(folder, FileName + ".png"));
    }

    private void DrawScreen(ContentStore content, Vector2 size, string path)
    {
        using var game = Start(content, IsScene ? Name["scenes/".Length..] : "Battle", size);
        if (Is("patterns/"))
            Stage.ShowOverBattle(Name);
        Samples.Fill(Name, game);
        game.Seconds(Seconds);
        using var picture = game.Picture();
        Save(picture, picture.Info.Rect, path);
    }

    private void DrawAlone(ContentStore content, string path)
    {
        using var game = Start(content, null, Shapes[0].Size);
        Stage.Show(Name);
        Samples.Fill(Name, game);
        if (Is("effects/"))
        {
            using var strip = FilmStrip.Draw(game);
            Save(strip, strip.Info.Rect, path);
            return;
        }
        if (!Is("battle/"))
            game.Seconds(Seconds); // parts of the battle move only with it
        using var picture = game.Picture();
        Save(picture, Stage.Crop(picture), path);
    }

    private static TestGame Start(ContentStore content, string? scene, Vector2 size) =>
        new(o =>
        {
            Game.Boot.GameStart.Prepare(o);
            (o.Content, o.FirstScene) = (content, scene);
            ((FakeDevice)o.Device).Size = size;
        });

    private bool Is(string kind) => Name.StartsWith(kind, StringComparison.Ordinal);

    private static void Save(SKBitmap picture, SKRectI part, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var cut = new SKBitmap();
        if (!picture.ExtractSubset(cut, part))
            return;
        using var file = File.Create(path);
        cut.Encode(file, SKEncodedImageFormat.Png, 100);
    }
}
