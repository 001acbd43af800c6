using System.Numerics;

namespace ContentBuilder;

/// <summary>
/// A line about one figure: its rig and whatever differs from it. Its parts are the drawings that begin with its
/// name, so that <c>m1_0_head</c> is the head of <c>m1_0</c>.
/// </summary>
internal sealed class Figure
{
    private readonly JsonSource notes;
    private readonly JsonSource usual;
    private readonly Drawings drawings;

    private Figure(string name, Rig rig, JsonSource notes, JsonSource usual, Drawings drawings)
    {
        (Name, Rig, this.notes, this.usual, this.drawings) = (name, rig, notes, usual, drawings);
        Scale = Number("scale", 0.3f);
        FacesLeft = Text("faces") == "left";
        Canvas = Number("canvas", 480);
        Ground = Number("ground", 440);
    }

    public string Name { get; }
    public Rig Rig { get; }

    /// <summary>Reference pixels for a unit of its drawings.</summary>
    public float Scale { get; }
    public bool FacesLeft { get; }

    /// <summary>
    /// The width of the canvas that its parts share, and the height of the ground on it, from the top.
    /// </summary>
    public float Canvas { get; }
    public float Ground { get; }

    /// <summary>From back to front.</summary>
    public List<Part> Parts { get; } = [];

    /// <summary>What its skins put on its parts; an empty sprite takes something off.</summary>
    public List<(string Name, Dictionary<string, string> Sprites)> Skins { get; } = [];

    /// <summary>Named places on its parts.</summary>
    public List<(string Name, string Part, Vector2? At)> Points { get; } = [];

    /// <summary>Its animations, by the names that they have in its rig.</summary>
    public Dictionary<string, Clip> Clips { get; } = [];

    /// <summary>The arm that strikes: it moves as "hand", the other one as "free".</summary>
    public string Hand { get; private set; } = "arm_f";

    /// <summary>All its inputs as text, for the fingerprint.</summary>
    public string Settings => $"{Name} {string.Join(' ', Sprites)} {usual.Source} {notes.Source}";

    public IEnumerable<SourceFile> Files =>
        Rig.Files.Concat(Sprites.Select(DrawingOf).Select(drawings.File).OfType<SourceFile>()).Distinct();

    private IEnumerable<string> Sprites => Parts.Select(p => p.Sprite).Concat(Skins.SelectMany(s => s.Sprites.Values));

    public static Figure? Read(
        string name,
        JsonSource notes,
        JsonSource usual,
        Func<string, Rig?> rigs,
        Drawings drawings
    )
    {
        var rigName = notes.Text("rig") ?? usual.Text("rig") ?? "";
        if (rigs(rigName) is not { } rig)
        {
            notes.Wrong($"there is no rig \"{rigName}\"");
            return null;
        }
        var figure = new Figure(name, rig, notes, usual, drawings);
        figure.AddSkins();
        figure.AddParts();
        figure.AddPoints();
        figure.AddClips();
        return figure;
    }

    public Drawings.Frame? FrameOf(string sprite) => drawings.FrameOf(DrawingOf(sprite));

    /// <summary>A part that a recipe has recoloured, "castle8_body_oak", lies where "castle8_body" does.</summary>
    private string DrawingOf(string sprite) =>
        drawings.File(sprite) == null
        && Parts.Exists(part => part.Sprite == sprite)
        && sprite.LastIndexOf('_') is > 0 and var end
            ? sprite[..end]
            : sprite;

    private void AddSkins()
    {
        foreach (var (names, value) in Each("skins"))
        {
            var sprites = Dress(value);
            foreach (var name in names.Split(' ').SelectMany(Numbered))
                Skins.Add((name, sprites));
        }
    }

    /// <summary>"bow_4-7" stands for bow_4, bow_5, bow_6 and bow_7.</summary>
    private static IEnumerable<string> Numbered(string name)
    {
        var digits = name.AsSpan().LastIndexOfAnyExceptInRange('0', '9');
        if (digits <= 0 || name[digits] != '-' || !int.TryParse(name[(digits + 1)..], out var last))
            return [name];
        var stem = name[..digits].TrimEnd([.. "0123456789"]);
        return int.TryParse(name[stem.Length..digits], out var first)
            ? Enumerable.Range(first, last - first + 1).Select(n => stem + n)
            : [name];
    }

    // "look03 head=face_male crown=": all drawings that begin with look03, another one for the head, and no crown.
    // "*_SS": its own drawings of that ending.
    private Dictionary<string, string> Dress(JsonSource value)
    {
        var sprites = new Dictionary<string, string>();
        foreach (var word in value.Value().Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (word.Split('=') is [var part, var sprite])
            {
                if (sprite != "" && !drawings.Has(sprite))
                    value.Wrong($"there is no drawing \"{sprite}\"");
                sprites[part] = sprite;
                continue;
            }
            var found = Rig
                .Parts.Select(p =>
                    (p.Name, Drawing: word.StartsWith('*') ? $"{Drawn}_{p.Name}{word[1..]}" : $"{word}_{p.Name}")
                )
                .Where(p => drawings.Has(p.Drawing))
                .ToList();
            foreach (var (name, drawing) in found)
                sprites[name] = drawing;
            if (found.Count == 0)
                value.Wrong($"no drawing fits \"{word}\"");
        }
        return sprites;
    }

    private void AddParts()
    {
        var sprites = Get("sprites") is { } dress ? Dress(dress) : [];
        var parents = Rig.Parts.ToDictionary(p => p.Name, p => p.Parent);
        var words = Get("parts")?.Value().Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [.. parents.Keys];
        foreach (var word in words)
        {
            // "weapon<arm_b" hangs on another part than usual, "wheel@270,784" stands elsewhere than it is drawn.
            var (text, at) = Place(word);
            var (name, parent) = text.Split('<') is [var own, var on]
                ? (own, on)
                : (text, parents.GetValueOrDefault(text, "all"));
            var sprite = sprites.GetValueOrDefault(name) ?? (drawings.Has($"{Drawn}_{name}") ? $"{Drawn}_{name}" : "");
            if (sprite != "" || Skins.Exists(s => s.Sprites.ContainsKey(name)))
                Parts.Add(new Part(name, parent, at, sprite));
            else if (Get("parts") is { } list)
                list.Wrong($"there is no drawing \"{Drawn}_{name}\"");
        }
        if (!Parts.Exists(p => p.Sprite != ""))
            notes.Wrong($"no drawing begins with \"{Drawn}_\"");
        Hand =
            Text("hand")
            ?? (
                Parts.Find(p => p.Name == "weapon")?.Parent is { } arm
                && arm.StartsWith("arm", StringComparison.Ordinal)
                    ? arm
                    : Hand
            );
    }

    // Its rig has variants such as "attack.chop": a figure takes one of them for its attack, and under other names of
    // it.
    private void AddClips()
    {
        foreach (var (name, clip) in Rig.Clips)
        {
            if (!name.Contains('.'))
                Clips[name] = clip;
        }
        foreach (var (name, value) in Each("animations"))
        {
            if (Rig.Clips.GetValueOrDefault($"{name}.{value.Value()}") is not { } variant)
            {
                value.Wrong($"its rig has no animation \"{name}.{value.Value()}\"");
                continue;
            }
            var usual = Clips.GetValueOrDefault(name);
            foreach (var same in Clips.Where(c => c.Key == name || c.Value == usual).Select(c => c.Key).ToList())
                Clips[same] = variant;
        }
    }

    private void AddPoints()
    {
        foreach (
            var (names, places) in Rig.Points.Concat(
                Each("points").Select(p => new KeyValuePair<string, string>(p.Name, p.Value.Value()))
            )
        )
        {
            var found = places.Split(' ').Select(Place).Select(p => p with { Name = p.Name == "hand" ? Hand : p.Name });
            if (
                found.FirstOrDefault(p => p.Name == "all" || Parts.Exists(part => part.Name == p.Name))
                is not { Name: { } on } point
            )
                continue;
            foreach (var name in names.Split(' ').SelectMany(Numbered))
            {
                Points.RemoveAll(p => p.Name == name);
                Points.Add((name, on, point.At));
            }
        }
    }

    private (string Name, Vector2? At) Place(string word)
    {
        if (word.Split('@') is not [var name, var place])
            return (word, null);
        if (place.Split(',') is [var x, var y] && float.TryParse(x, out var left) && float.TryParse(y, out var top))
            return (name, new Vector2(left, top));
        notes.Wrong($"\"{place}\" is no place like 270,784");
        return (name, null);
    }

    /// <summary>What the names of its drawings begin with.</summary>
    private string Drawn => Text("drawings") ?? Name;

    private JsonSource? Get(string name) => notes.Get(name) ?? usual.Get(name);

    private string? Text(string name) => Get(name)?.Value();

    private float Number(string name, float other) => notes.Number(name, usual.Number(name, other));

    private IEnumerable<(string Name, JsonSource Value)> Each(string name) => usual.Each(name).Concat(notes.Each(name));
}

/// <param name="Parent">The part that it hangs on, or "all".</param>
/// <param name="At">Where its hinge stands on the canvas, if not where it is drawn.</param>
/// <param name="Sprite">What it shows without a skin; may be empty.</param>
internal sealed record Part(string Name, string Parent, Vector2? At, string Sprite);
