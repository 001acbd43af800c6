/*
 * Draws one perk's card from its table row and its unlocked and equipped states. NeedsOf is static
 * because the perk panel also uses it, as the reason for refusing an equip.
 */
using Engine;

namespace Game.Screens;

/// <summary>The card of one perk.</summary>
public sealed class StatPerk : Component
{
    [Wired]
    private Panel face = null!;

    [Wired]
    private Image icon = null!;

    [Wired]
    private Label perkName = null!,
        info = null!,
        needs = null!;

    [Wired]
    private SceneObject equippedMark = null!,
        cover = null!,
        selection = null!;

    /// <summary>What is missing, or all that an open perk has needed.</summary>
    public static string NeedsOf(int perk)
    {
        var isOpen = Perks.CheckPerkUnlock(perk);
        // With needs of 30 and 50 points of which the first is met, a locked perk lists just the
        // second; an open one lists both.
        var needs = Perks.Table[perk].Needs.Where(need => isOpen || !Perks.IsMet(need));
        return Texts.Format(
            "StatTreeUnlockInfo",
            Phrases.List(needs.Select(need => $"{StatTrees.NameOf(need.Tree)} {need.Points}"))
        );
    }

    public void Show(int perk, bool isSelected)
    {
        // The table is indexed directly, so the perk must be a valid row number.
        var row = Perks.Table[perk];
        var isUnlocked = Perks.CheckPerkUnlock(perk);
        var isEquipped = Perks.CheckEquipPerk(perk);
        // Equipped is tested before unlocked, so an equipped perk keeps its teal face in either
        // case.
        face.Color =
            isEquipped ? Palette.ButtonTeal.Fade(0.6f)
            : isUnlocked ? Palette.SlateLight
            : Palette.SlateDarkest;
        icon.Sprite = row.Icon;
        perkName.Text = Texts.Get(row.Name);
        info.Text = row.Describe();
        needs.Text = NeedsOf(perk);
        needs.Color = isUnlocked ? Palette.Rise : Palette.Lacking;
        equippedMark.SetActive(isEquipped);
        cover.SetActive(!isUnlocked);
        selection.SetActive(isSelected);
    }
}
