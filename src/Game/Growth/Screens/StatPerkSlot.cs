using Engine;

namespace Game.Screens;

/// <summary>One of the two places for a perk.</summary>
public sealed class StatPerkSlot : Component
{
    [Wired]
    private Image icon = null!;

    [Wired]
    private Label perkName = null!;

    [Wired]
    private SceneObject highlight = null!;

    /// <param name="isOffered">The player is choosing a slot.</param>
    public void Show(int perk, bool isOffered)
    {
        var row = Perks.Table.ElementAtOrDefault(perk);
        icon.Sprite = row?.Icon ?? Sprites.Get("sign_plus");
        perkName.Text = row == null ? "-" : Texts.Get(row.Name);
        highlight.SetActive(isOffered);
    }
}
