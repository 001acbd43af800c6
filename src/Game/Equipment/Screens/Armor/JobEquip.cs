/*
 * Fills one armor row from an ArmorPiece; ArmorPage calls Show for each piece whenever the page is
 * enabled.
 */
using Engine;

namespace Game.Screens;

/// <summary>The row of one armor piece.</summary>
public sealed class JobEquip : Component
{
    [Wired]
    private ItemCell cell = null!;

    [Wired]
    private Image tier = null!;

    [Wired]
    private Label pieceName = null!,
        level = null!,
        bonus = null!;

    public void Show(ArmorPiece piece)
    {
        cell.Show(piece, tier);
        pieceName.Text = Texts.Get(piece.NameTerm);
        // The maximum is that of the piece's present step, so it can change when the step does.
        level.Text = LevelText.Of(piece.Level, piece.Step.MaxLevel);
        bonus.Text = $"{GameManager.GetStatName(piece.Stat)} +{NumberText.Percent(ArmorStat.PercentOf(piece), 2)}";
    }
}
