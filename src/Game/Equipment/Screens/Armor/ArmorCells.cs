using Engine;

namespace Game.Screens;

internal static class ArmorCells
{
    /// <summary>Shows a piece with its rank and step, such as "B +1", and the badge of its tier.</summary>
    public static void Show(this ItemCell cell, ArmorPiece piece, Image tier)
    {
        var step = piece.Step;
        cell.Picture = Sprites.Get($"ui_icon_equip_{step.Tier}_{piece.Number}");
        cell.Grade = $"{step.Grade}";
        cell.Amount = step.Tier == 0 ? "" : $"+{step.AdvanceStep + 1}";
        tier.Sprite = Sprites.Get(ArrowData.tierImg[step.Tier]);
    }
}
