using Engine;

namespace Game.Screens;

/// <summary>A piece of armor as a tile: its tiers in bands of three, locked until the job of its number.</summary>
public sealed class JobEquip : Component
{
    private const int TiersPerBand = 3;

    [Wired(".")]
    private ItemCell cell = null!;

    [Wired(".")]
    private Refusal refusal = null!;

    [Wired]
    private Image bandIcon = null!;

    public void Show(int piece)
    {
        var data = DB_PlayerGameData.Ins;
        var band = (data.armorEquipTier[piece].Value + TiersPerBand - 1) / TiersPerBand;
        cell.Picture = Sprites.Get($"ui_icon_equip_{band}_{piece}");
        cell.Grade = ((Define.Rank)Math.Max(band - 1, 0)).ToString();
        cell.Amount = $"+{data.armorEquipLevel[piece].Value}";
        cell.IsLocked = Jobs.Tier < piece;
        bandIcon.Sprite = Jobs.IconOf(band);
        refusal.Reason = cell.IsLocked ? Jobs.OpensAt(piece) : "";
    }
}
