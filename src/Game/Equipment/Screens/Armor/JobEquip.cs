using Engine;

namespace Game.Screens;

/// <summary>The row of one armor piece. Piece n is shown as locked until job tier n.</summary>
public sealed class JobEquip : Component
{
    /// <summary>Picture and badge change with every third tier.</summary>
    private const int TiersPerBand = 3;

    [Wired]
    private ItemCell cell = null!;

    [Wired]
    private Image tier = null!;

    [Wired]
    private Label pieceName = null!,
        level = null!,
        bonus = null!;

    [Wired]
    private SceneObject cover = null!;

    [Wired]
    private Label condition = null!;

    public void Show(ArmorPiece piece)
    {
        var step = piece.Step;
        var band = (step.Tier + TiersPerBand - 1) / TiersPerBand;
        cell.Picture = Sprites.Get($"ui_icon_equip_{band}_{piece.Number}");
        cell.Grade = step.Grade.ToString();
        cell.Stars = step.Tier == 0 ? 0 : step.AdvanceStep + 1;
        cell.Amount = $"+{piece.Level}";
        tier.Sprite = Sprites.Get(ArrowData.tierImg[band]);
        pieceName.Text = Texts.Get(piece.NameTerm);
        level.Text = LevelText.Of(piece.Level, step.MaxLevel);
        bonus.Text = $"{GameManager.GetStatName(piece.Stat)} +{NumberText.Percent(ArmorStat.PercentOf(piece), 2)}";
        condition.Text = JobTexts.LockOf(piece.Number) ?? "";
        cover.SetActive(condition.Text != "");
    }
}
