using Engine;

namespace Game.Screens;

/// <summary>A name and its value.</summary>
public sealed class GameFact : Component
{
    [Wired]
    private Label caption = null!;

    [Wired]
    public Label Value { get; private set; } = null!;

    public void Show(string name, string value)
    {
        caption.Text = name;
        Value.Text = value;
    }

    public void ShowBest(MiniGameInfo info, string format)
    {
        caption.Text = Texts.Get(info.IsDistance ? "GameBestDistance" : "GameBest");
        Value.Number(format, MiniGameRecords.Best(info));
    }
}
