/*
 * Draws one weapon, or an empty hand, using the slot level of the companion in ZirerSelection. The
 * level belongs to the slot and not to the weapon, so a weapon not held is also described at that
 * level.
 */
using Engine;

namespace Game.Screens;

/// <summary>A weapon as the selected companion would hold it: at the level of its slot.</summary>
public sealed class ZirerWeaponView : Component
{
    [Wired]
    private ItemCell cell = null!;

    [Wired]
    private Label weaponName = null!,
        slotLevel = null!,
        effects = null!;

    public static string KindOf(ZirerWeapon weapon) =>
        Texts.Get(weapon.IsSignature ? "ZirerWeaponSignature" : "ZirerWeaponCommon");

    /// <summary>
    /// Null stands for no weapon: the picture and grade are empty, the name and effects get
    /// placeholders, and the slot level is still shown.
    /// </summary>
    public void Show(ZirerWeapon? weapon)
    {
        var number = ZirerSelection.SelectNum;
        var level = ZirerWeapons.SlotLevel(number);
        cell.Picture = weapon?.WeaponImage;
        // The grade follows from the kind alone: SSS for a signature weapon, A for any other.
        cell.Grade =
            weapon == null ? ""
            : weapon.IsSignature ? "SSS"
            : "A";
        weaponName.Text = weapon?.WeaponName ?? Texts.Get("ZirerNoWeapon");
        slotLevel.Text = LevelText.Of(level) + (weapon == null ? "" : $" · {KindOf(weapon)}");
        effects.Text = weapon?.GetLevelOverrideDescription(level, number) ?? "-";
    }
}
