/*
 * Stages the inventory, the item popups, the received items and the small item controls. Entries
 * either call the Rewards functions that the popups come from or fetch a control from the scene
 * and fill it. Mixed is shared, so that the toast, the slot and the reward row show the same
 * items.
 */
using Engine;
using Game;
using static Game.Define.MoneyVisualType;

namespace Gallery;

internal sealed class ItemSamples : SampleSet
{
    /// <summary>
    /// The first entry matters: the ItemSlot sample shows it alone.
    /// </summary>
    private static readonly Reward[] Mixed =
    [
        new(Magic_bow, 1, 22),
        new(Zirer, 2, 13),
        new(SkillS, 3, 31),
        new(Fortress, 1, 9),
        new(Diamond, 1500),
        new(Gold, 6_250_000),
        new(WeaponSummonTicket, 10),
    ];

    public override IEnumerable<Sample> Samples =>
        [
            new("popups/InventoryPopup", game => Open(game, GameScenePopupIndex.InventoryPopup)),
            new("popups/ItemDescPopup", _ => new ItemDescription(Diamond).Open()),
            new("popups/SelectItemPopup", _ => Rewards.Choose(new Reward(SelectSoulStone, 30))),
            new("popups/SelectItemPopup, confirming", ChooseStone),
            new("situations/items received", _ => Rewards.Show(Mixed)) { Seconds = 1.1f },
            new("situations/items explained", ExplainReceivedBow),
            new("items/ItemCounter", game => game.Get<BaseMoney>().ChangeType(Diamond)),
            new("items/ItemSlot", game => game.Get<ItemSlot>().Show(Mixed[0])),
            new("items/RewardRow", game => game.Get<RewardRow>().Show(Mixed)),
            new("items/QuantityPicker", game => game.Get<QuantityPicker>().Show(12, _ => { })),
        ];

    private static void ChooseStone(TestGame game)
    {
        Rewards.Choose(new Reward(SelectSoulStone, 30));
        // The choice has to be on screen before its button can be tapped.
        game.Seconds(0.5f);
        game.Tap("SoulStoneMagic/choose");
    }

    private static void ExplainReceivedBow(TestGame game)
    {
        Rewards.Show(Mixed);
        game.Seconds(1);
        // Looks the slot up inside the toast, since other slots may exist in the scene. This needs
        // the toast to be showing still after the second above.
        game.Tap(BaseItemToast.Instance.Object.InChildren<ItemSlot>()!);
    }
}
