using Engine;

namespace Game;

/// <summary>
/// The colours of the interface. Templates write <c>color="cream"</c>, or with an opacity <c>"night/70"</c>.
/// </summary>
[NamedValues]
public static class Palette
{
    // Text
    public static readonly Color Cream = Color.Parse("#fff4d9");
    public static readonly Color Quiet = Color.Parse("#b9c6d8");
    public static readonly Color Gold = Color.Parse("#f6d487");
    public static readonly Color Rise = Color.Parse("#8fe3a2");
    public static readonly Color Lacking = Color.Parse("#ffb3a8");
    public static readonly Color Disabled = Color.Parse("#a9b5c6");
    public static readonly Color Critical = Color.Parse("#ffd35a");

    // Text on parchment
    public static readonly Color Ink = Color.Parse("#35294a");
    public static readonly Color InkQuiet = Color.Parse("#5f5167");
    public static readonly Color InkRise = Color.Parse("#266540");
    public static readonly Color InkBrown = Color.Parse("#934d1c");
    public static readonly Color InkRed = Color.Parse("#a5263c");

    // Backgrounds, from dark to light
    public static readonly Color Night = Color.Parse("#0b0f1c");
    public static readonly Color Glass = Color.Parse("#0d1320");
    public static readonly Color SlateDarkest = Color.Parse("#141a26");
    public static readonly Color SlateDark = Color.Parse("#1d2635");
    public static readonly Color Slate = Color.Parse("#293548");
    public static readonly Color SlateLight = Color.Parse("#3a4a62");
    public static readonly Color SlateLightest = Color.Parse("#566a86");
    public static readonly Color ParchmentDark = Color.Parse("#ead9b4");
    public static readonly Color Parchment = Color.Parse("#f7ecd2");
    public static readonly Color ParchmentLight = Color.Parse("#fffaf0");

    // Gold lines
    public static readonly Color TrimDark = Color.Parse("#a97c3e");
    public static readonly Color Trim = Color.Parse("#d9b067");
    public static readonly Color TrimLight = Color.Parse("#f7dfa4");

    // Buttons
    public static readonly Color ButtonGold = Color.Parse("#e2a23c");
    public static readonly Color ButtonTeal = Color.Parse("#287a77");
    public static readonly Color ButtonRed = Color.Parse("#c4443f");

    // Gauges
    public static readonly Color Health = Color.Parse("#e2554a");
    public static readonly Color Fever = Color.Parse("#f2a13a");
    public static readonly Color Experience = Color.Parse("#5dbb84");
    public static readonly Color Quest = Color.Parse("#48a5da");
    public static readonly Color Boss = Color.Parse("#a25fd0");

    /// <summary>From D to SSS.</summary>
    public static IReadOnlyList<Color> Grades { get; } =
    [.. new[] { "#8793a3", "#5fae6b", "#4291d6", "#9a62d8", "#f0a02f", "#e5484d", "#ff7fc0" }.Select(Color.Parse)];
}
