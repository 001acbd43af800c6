using Engine;

namespace Game.Screens;

/// <summary>Explains an item: what it is, where it comes from, how much of it the player holds.</summary>
public sealed class ItemDescPopup : PopupWithArgs<ItemDescription>
{
    [Wired]
    private ItemSlot slot = null!;

    [Wired]
    private Label nameLabel = null!,
        heldLabel = null!,
        descriptionLabel = null!,
        sourcesLabel = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.ItemDescPopup;
    public override PopupOpenMode OpenMode => PopupOpenMode.Overlay;
    public override bool ClosesWhenCovered => true;

    // The shared background lies beneath the reward band.
    protected override bool BringsBackground => base.BringsBackground || BaseItemToast.Instance.IsOpen;

    public override void OnShow()
    {
        var (type, index, name, description) = Args;
        slot.Show(new Reward(type, 0, index));
        nameLabel.Text = name ?? ItemTexts.Name(type, index);
        descriptionLabel.Text = Phrases.Sentences(
            description ?? ItemTexts.Description(type, index),
            ItemUses.WhyUseless(type) ?? ""
        );
        sourcesLabel.Show(ItemTexts.Sources(type));
        heldLabel.Show(InventorySections.IsInventoryCurrency(type) ? Texts.Format("ItemHeld", HeldAmount(type)) : "");
    }

    private static string HeldAmount(MoneyVisualType type) =>
        type is MoneyVisualType.Diamond or MoneyVisualType.GoldenJewel
            ? ItemTexts.Held(type)
            : ItemTexts.Short(Items.Amount(type));
}
