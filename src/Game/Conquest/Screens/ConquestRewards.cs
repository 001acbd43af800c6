/*
 * Fills the reward view of one node from its ConquestSpawnData. Show switches the parts on or off
 * in opposite pairs, then hands the special reward to ShowItem or ShowLoot. An item goes before a
 * trophy if a node has both, and with neither the special part gives way to noSpecial.
 */
using Engine;

namespace Game.Screens;

/// <summary>What a node gives: the attack bonus, the fixed rewards, and the special one.</summary>
public sealed class ConquestRewards : Component
{
    [Wired]
    private Label attackBonus = null!,
        specialName = null!,
        specialText = null!;

    [Wired]
    private RewardRow fixedRewards = null!;

    [Wired]
    private SceneObject attack = null!,
        noAttack = null!,
        special = null!,
        noSpecial = null!;

    [Wired]
    private ItemSlot item = null!;

    [Wired]
    private ItemCell loot = null!;

    [Wired]
    private StatRow[] effect = null!;

    /// <summary>
    /// The last mark belongs to the special reward; Show switches it off by position, so the order
    /// matters.
    /// </summary>
    [Wired]
    private Image[] clearMark = null!;

    public void Show(ConquestSpawnData node)
    {
        attackBonus.Text = NumberText.SignedPercent(node.RewardAtkPercent);
        attack.SetActive(node.RewardAtkPercent > 0);
        noAttack.SetActive(!attack.ActiveSelf);
        fixedRewards.Show(Assets.Get<ConquestDataSO>().DefaultRewards);
        Array.ForEach(clearMark, mark => mark.Object.SetActive(node.IsCleared));

        var hasItem = node.SpecialRewardType != MoneyVisualType.Null;
        special.SetActive(hasItem || node.Loot != null);
        noSpecial.SetActive(!special.ActiveSelf);
        // This must follow the loop above, which lights every mark on a cleared node.
        if (!special.ActiveSelf)
            clearMark[^1].Object.SetActive(false); // nothing to tick off
        item.Object.SetActive(hasItem);
        specialText.Object.SetActive(hasItem);
        loot.Object.SetActive(!hasItem);
        Array.ForEach(effect, row => row.Object.SetActive(!hasItem));
        if (hasItem)
            ShowItem(node.SpecialReward);
        else if (node.Loot is { } trophy)
            ShowLoot(trophy);
    }

    private void ShowItem(Reward reward)
    {
        // A companion goes to the slot with an amount of 0. The change is made on a copy, so the
        // node's own reward keeps its amount.
        var isCompanion = reward.Type == MoneyVisualType.Zirer;
        item.Show(isCompanion ? reward with { Amount = 0 } : reward);
        specialName.Text = ItemTexts.Name(reward.Type, reward.Index);
        specialText.Text = isCompanion ? Texts.Get("ConquestCompanion") : ItemTexts.Description(reward.Type);
    }

    private void ShowLoot(ConquestLootData trophy)
    {
        loot.Picture = trophy.ItemSprite;
        loot.Grade = trophy.Grade;
        loot.ShowsGrade = false;
        specialName.Text = trophy.Name;
        // Zip stops at the shorter side, so each effect of a trophy needs a row: of three effects,
        // two rows would show two.
        foreach (var (row, bonus) in effect.Zip(trophy.Effects))
        {
            row.Name.Text = bonus.Name;
            row.Show($"<color=#8fe6a0>{bonus.Text}</color>");
        }
    }
}
