using Engine;

namespace Game.Screens;

/// <summary>The player's currencies, entry keys and tickets, with amounts that follow their cells.</summary>
public sealed class InventoryPopup : PopupObjectParent
{
    [Wired]
    private SceneObject goods = null!,
        entryKeys = null!,
        tickets = null!;

    [Wired]
    private Template entry = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.InventoryPopup;
    public override PopupOpenMode OpenMode => PopupOpenMode.Overlay;

    public override void OnInitialize()
    {
        Fill(goods, InventorySections.Goods);
        Fill(entryKeys, InventorySections.EntryKeys);
        Fill(tickets, InventorySections.Tickets);
    }

    private void Fill(SceneObject grid, IEnumerable<MoneyVisualType> types)
    {
        foreach (var type in types)
        {
            var slot = entry.Create<ItemSlot>(grid);
            slot.Object.Name = type.ToString();
            slot.Show(new Reward(type, 0));
            slot.Object.Get<BaseMoney>()!.ChangeType(type);
        }
    }
}
