/*
 * Shows a caption beside a value, given as ready texts or taken from a mini-game's best score.
 */
using Engine;

namespace Game.Screens;

/// <summary>A name and its value.</summary>
public sealed class GameFact : Component
{
    [Wired]
    private Label caption = null!;

    [Wired]
    public Label Value { get; private set; } = null!;

    /// <summary>
    /// A game without a saved record gives a formatted 0.
    /// </summary>
    public static (string Name, string Value) BestOf(MiniGameInfo info) =>
        (Texts.Get(info.BestTerm), info.FormatScore(MiniGameRecords.Best(info)));

    public void Show(string name, string value)
    {
        caption.Text = name;
        Value.Text = value;
    }

    public void ShowBest(MiniGameInfo info)
    {
        var (name, value) = BestOf(info);
        Show(name, value);
    }
}
