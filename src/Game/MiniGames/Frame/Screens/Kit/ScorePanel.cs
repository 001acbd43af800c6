using Engine;

namespace Game.Screens;

/// <summary>The score, which rolls up to its value, and the record.</summary>
public sealed class ScorePanel : Component
{
    /// <summary>The share of the gap that is closed in a second.</summary>
    private const float RollRate = 8;

    [Wired]
    private GameFact score = null!,
        best = null!;
    private string format = "";
    private bool rolls;
    private double shown;

    public void Begin(MiniGameInfo info, string scoreFormat)
    {
        format = scoreFormat;
        rolls = !info.IsDistance;
        shown = 0;
        best.Object.SetActive(info.ShowsBest);
        ShowBest(info);
    }

    public void ShowBest(MiniGameInfo info) => best.ShowBest(info);

    public void Pop(float from) => score.Value.Object.Pop(from);

    public void Show(double value, float seconds)
    {
        shown = rolls ? Math.Min(value, shown + Math.Max(1, (value - shown) * RollRate * seconds)) : value;
        score.Value.Number(format, shown < value ? Math.Floor(shown) : value);
    }
}
