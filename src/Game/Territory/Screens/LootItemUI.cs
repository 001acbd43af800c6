using Engine;

namespace Game.Screens;

/// <summary>A piece of loot and its two bonuses; dimmed and locked until it is taken.</summary>
public sealed class LootItemUI : Component
{
    private const float LockedAlpha = 0.75f;

    [Wired]
    private Group facts = null!;

    [Wired]
    private ItemCell cell = null!;

    [Wired]
    private Label nameLabel = null!;

    [Wired]
    private Label[] statName = null!,
        statValue = null!;

    [Wired]
    private SceneObject lockIcon = null!;

    public void Show(ConquestLootData loot)
    {
        cell.Picture = loot.ItemSprite;
        cell.Grade = loot.Grade;
        cell.ShowsGrade = false;
        nameLabel.Text = loot.Name;
        foreach (var (i, effect) in loot.Effects.Index())
        {
            statName[i].Text = effect.Name;
            statValue[i].Text = effect.Text;
        }
        lockIcon.SetActive(!loot.IsOwned);
        facts.Alpha = loot.IsOwned ? 1 : LockedAlpha;
    }
}
