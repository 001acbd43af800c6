using System.Numerics;
using Engine;
using SkiaSharp;

namespace Gallery;

/// <summary>One scene or template to be drawn.</summary>
internal sealed record Exhibit(string Name, bool IsScene)
{
    /// <summary>Whole screens, which stand over the battle.</summary>
    private bool IsScreen => Name.StartsWith("patterns/", StringComparison.Ordinal);

    /// <summary>What only the battle brings to life is drawn in it.</summary>
    private bool IsOfBattle => Name is "battle/Monster" or "battle/Boss" or "battle/Companion" or "battle/DamageText" || Name.StartsWith("battle/shots/", StringComparison.Ordinal);

    private string Scene => IsScreen || Samples.Situations.Contains(Name) ? "Battle" : Name;

    /// <summary>The shapes of window that a scene must hold.</summary>
    private static readonly (string Name, Vector2 Size)[] Shapes = [("", new(1280, 720)), (" 4x3", new(1280, 960)), (" 21x9", new(1680, 720))];

    /// <summary>How long it moves before it is drawn.</summary>
    private const float Seconds = 1.5f;

    public string FileName => Name.Replace('/', '.');

    public static IEnumerable<Exhibit> All(ContentStore content) =>
        In(content, "scenes", isScene: true).Concat(In(content, "templates", isScene: false)).Concat(Samples.Situations.Select(name => new Exhibit(name, IsScene: true))).Where(e => e.Name != "styles").OrderBy(e => !e.IsScene).ThenBy(e => e.Name, StringComparer.Ordinal);

    public void Draw(ContentStore content, string folder)
    {
        if (IsOfBattle)
        {
            using var game = new TestGame(o =>
            {
                o.Content = content;
                Game.GameStart.Prepare(o);
            });
            var thing = Stage.Await(game, Name);
            using var picture = game.Picture();
            Save(picture, Stage.Around(thing, picture), Path.Combine(folder, FileName + ".png"));
            return;
        }
        if (!IsScene && !IsScreen)
        {
            using var game = new TestGame(o =>
            {
                o.Content = content;
                Game.GameStart.Prepare(o);
                o.FirstScene = null;
            });
            Stage.Show(Name);
            Samples.Fill(Name, game);
            if (Name.StartsWith("effects/", StringComparison.Ordinal))
            {
                using var strip = FilmStrip.Draw(game);
                Save(strip, strip.Info.Rect, Path.Combine(folder, FileName + ".png"));
                return;
            }
            game.Seconds(Seconds);
            using var picture = game.Picture();
            Save(picture, Stage.Crop(picture), Path.Combine(folder, FileName + ".png"));
            return;
        }
        foreach (var (shape, size) in Shapes)
        {
            using var game = new TestGame(o =>
            {
                (o.Content, o.FirstScene) = (content, Scene);
                ((FakeDevice)o.Device).Size = size;
                Game.GameStart.Prepare(o);
            });
            if (IsScreen) Stage.ShowOverBattle(Name);
            Samples.Fill(Name, game);
            game.Seconds(Seconds);
            using var picture = game.Picture();
            Save(picture, new SKRectI(0, 0, picture.Width, picture.Height), Path.Combine(folder, FileName + shape + ".png"));
        }
    }

    private static IEnumerable<Exhibit> In(ContentStore content, string kind, bool isScene)
    {
        var root = Path.Combine(content.Folder, kind);
        if (!Directory.Exists(root)) return [];
        return Directory.EnumerateFiles(root, "*.xml", SearchOption.AllDirectories)
            .Select(path => new Exhibit(Path.ChangeExtension(Path.GetRelativePath(root, path), null).Replace('\\', '/'), isScene));
    }

    private static void Save(SKBitmap picture, SKRectI part, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var cut = new SKBitmap();
        if (!picture.ExtractSubset(cut, part)) return;
        using var file = File.Create(path);
        cut.Encode(file, SKEncodedImageFormat.Png, 100);
    }
}
