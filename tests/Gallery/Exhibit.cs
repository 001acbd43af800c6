/*
 * Turns samples and templates into pictures and a list of layout faults. All collects the
 * exhibits, and DrawAndCheck starts a fresh game for each window shape and language, saves a
 * picture where one is wanted and gathers faults while that game still runs. The kind of exhibit
 * is read from the prefix of its name, such as "scenes/" or "effects/", and decides how the game
 * starts, how much time passes and whether the picture is cropped.
 */
using System.Numerics;
using Engine;
using Game;
using SkiaSharp;

namespace Gallery;

/// <summary>One scene, screen or single template, drawn in English and checked in every language.</summary>
internal sealed class Exhibit(Sample sample, bool isTemplate)
{
    /// <summary>The shapes of window that a whole screen must hold.</summary>
    private static readonly (string Suffix, Vector2 Size)[] Shapes =
    [
        ("", new(1280, 720)),
        (" 4x3", new(1280, 960)),
        (" 21x9", new(1680, 720)),
    ];

    /// <summary>Besides English, this language is drawn too: its words are the longest.</summary>
    private const string LongestLanguage = "German";

    /// <summary>
    /// Favours speed over file size with a single filter and the lowest level that still
    /// compresses.
    /// </summary>
    private static readonly SKPngEncoderOptions FastPng = new(SKPngEncoderFilterFlags.Sub, zLibLevel: 1);

    public string Name => sample.Name;
    public string FileName => Name.Replace('/', '.');

    private bool IsScene => isTemplate && Is("scenes/");
    private bool IsWholeScreen => !isTemplate || IsScene || Is("patterns/") || Is("popups/");

    /// <summary>
    /// All samples, and without a sample every scene, popup, pattern and effect. Other templates are parts, which are
    /// seen in the screens that are made of them.
    /// </summary>
    public static IEnumerable<Exhibit> All(ContentStore content)
    {
        // Template names are paths below this folder without extension and with forward slashes,
        // so that they match sample names and the prefixes on every platform.
        var root = Path.Combine(content.Folder, "templates");
        var templates = Directory
            .EnumerateFiles(root, "*.xml", SearchOption.AllDirectories)
            .Select(path => Path.ChangeExtension(Path.GetRelativePath(root, path), null).Replace('\\', '/'))
            .ToHashSet();
        // UnionBy keeps the first of each name, so a declared sample replaces the default one for
        // the same template. Templates without a default give null, which OfType drops. False
        // sorts before true, so scenes come first.
        return Discover
            .All<SampleSet>()
            .SelectMany(set => set.Samples)
            .UnionBy(templates.Select(DefaultSample).OfType<Sample>(), sample => sample.Name)
            .Select(sample => new Exhibit(sample, templates.Contains(sample.Name)))
            .OrderBy(exhibit => !exhibit.IsScene)
            .ThenBy(exhibit => exhibit.Name, StringComparer.Ordinal);
    }

    /// <returns>What is wrong with it. A logged error is thrown.</returns>
    public List<string> DrawAndCheck(ContentStore content, string folder)
    {
        var faults = new List<string>();
        PopupLayout? designed = null;
        // Only whole screens without a sheet of their own are tried in all shapes. The 1280 by 720
        // shape must come first, as its layout is the measure for the others.
        foreach (var (suffix, size) in IsWholeScreen && sample.Sheet == null ? Shapes : Shapes[..1])
            Show("English", size, suffix);
        if (!Is("effects/"))
            foreach (var language in Texts.Languages.Skip(1))
                Show(language, Shapes[0].Size, language == LongestLanguage ? " " + language : null);
        return faults;

        void Show(string language, Vector2 size, string? suffix)
        {
            using var game = Start(content, language, size);
            if (suffix != null && !Draw(game, Path.Combine(folder, $"{FileName}{suffix}.png")))
                faults.Add("the picture is empty");
            // Set once, by the first call, and kept for the later shapes, which may report only
            // collisions that this layout does not have.
            designed ??= new PopupLayout();
            if (size != Shapes[0].Size)
                faults.AddRange(new PopupLayout().Collisions(designed).Select(fault => $"at{suffix}, {fault}"));
            // The labels are searched lazily, but AddRange reads them to the end here, before the
            // game is disposed.
            faults.AddRange(
                OverflowingLabels().Select(label => $"in {language}, \"{label.Text}\" does not fit {label.Object}")
            );
        }
    }

    /// <summary>
    /// Gives a popup a sample only if its name is a known popup index, since it has to be opened by
    /// that. Scenes, patterns and effects need no filling, and null marks a mere part.
    /// </summary>
    private static Sample? DefaultSample(string template) =>
        template.Split('/') switch
        {
            ["popups", var name] when Enum.TryParse<GameScenePopupIndex>(name, out var popup) => new(
                template,
                game => SampleSet.Open(game, popup)
            ),
            ["scenes" or "patterns" or "effects", ..] => new(template, _ => { }),
            _ => null,
        };

    private static IEnumerable<Label> OverflowingLabels()
    {
        var labels = new List<Label>();
        Scenes.FindAll(labels);
        return labels.Where(label =>
            label.IsLive
            && label.Object.InParents<Canvas>() is { IsLive: true }
            && label.Overflows
            && !IsBeingTyped(label)
        );

        // Such a line scrolls.
        static bool IsBeingTyped(Label label) =>
            Interface.Selected is { } field && label.Object.InParents<Field>() == field;
    }

    private TestGame Start(ContentStore content, string language, Vector2 size)
    {
        var game = new TestGame(options =>
        {
            sample.Player(options);
            // Set after the sample's own options, so these values win over what the sample chose.
            options.Content = content;
            // A scene starts as itself, "scenes/Sparks" as "Sparks", and a single template starts
            // with no scene. Other screens keep the scene already set in the options.
            if (IsScene || !IsWholeScreen)
                options.FirstScene = IsScene ? Name["scenes/".Length..] : null;
            // The language is set before the first scene loads, so that its texts are made in it
            // from the start.
            options.BeforeFirstScene += () => Texts.Language = language;
            ((FakeDevice)options.Device).Size = size;
        });
        if (!IsWholeScreen)
            Stage.Show(Name);
        else if (isTemplate && Is("patterns/"))
            Stage.ShowOverBattle(Name);
        sample.Fill(game);
        // An effect must still be at time zero, because FilmStrip advances the game itself.
        if (!Is("effects/"))
            game.Seconds(sample.Seconds);
        return game;
    }

    /// <returns>False when there is nothing to see.</returns>
    private bool Draw(TestGame game, string path)
    {
        var isFilm = isTemplate && Is("effects/");
        using var picture = sample.Sheet?.Invoke(game) ?? (isFilm ? FilmStrip.Draw(game) : game.Picture());
        // The crop doubles as the test for emptiness: without a used area nothing is saved.
        if (Stage.Crop(picture) is not { } used)
            return false;
        Save(picture, IsWholeScreen || isFilm ? picture.Info.Rect : used, path);
        // A popup exhibit whose popup is not open counts as empty even if the scene behind it was
        // drawn. Its picture is saved all the same.
        return !Is("popups/") || PopupManager.IsAnyOpen;
    }

    private bool Is(string kind) => Name.StartsWith(kind, StringComparison.Ordinal);

    private static void Save(SKBitmap picture, SKRectI part, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var cut = new SKBitmap();
        // The subset shares its pixels with the picture, which must therefore live until the
        // encoding is done.
        if (!picture.ExtractSubset(cut, part))
            return;
        using var file = File.Create(path);
        using var pixels = cut.PeekPixels();
        pixels.Encode(file, FastPng);
    }
}
