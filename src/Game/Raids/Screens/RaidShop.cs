using Engine;
using static Game.Define;

namespace Game.Screens;

/// <summary>Sells a raid's goods for its tokens.</summary>
public abstract class RaidShop(RaidMode raid) : PopupObjectParent
{
    [Wired]
    private SceneObject shelf = null!;

    [Wired]
    private Template offer = null!;

    [Wired]
    private ModalPanel buyPanel = null!;

    [Wired]
    private ItemSlot chosenItem = null!;

    [Wired]
    private Label chosenName = null!,
        chosenLimit = null!;

    [Wired]
    private QuantityPicker quantity = null!;

    [Wired]
    private PushButton confirmButton = null!;

    [Wired]
    private Price total = null!;
    private OfferCard[] cards = [];
    private RaidShopItem? chosen;

    public override GameScenePopupIndex PopupId => raid.Shop;

    public override void OnInitialize()
    {
        cards = [.. raid.Data.Shop.Select(CreateCard)];
        GlobalEventModule.AddEvent(Every.Day, Refresh, this);
    }

    public override void OnShow()
    {
        buyPanel.Object.SetActive(false);
        Refresh();
    }

    public void Buy()
    {
        buyPanel.Close();
        chosen?.Buy(raid, quantity.Quantity, Refresh);
        chosen = null;
    }

    private OfferCard CreateCard(RaidShopItem item, int index)
    {
        var card = offer.Create<OfferCard>(shelf);
        card.Object.Name = $"offer{index}";
        card.BuyButton.Clicked.Add(() => Choose(item));
        return card;
    }

    private void Refresh()
    {
        foreach (var (card, item) in cards.Zip(raid.Data.Shop))
        {
            var goods = item.GoodsIn(raid);
            card.Title.Text = ItemTexts.Name(item.Reward.Type, item.Reward.Index);
            card.Items.InChildren<ItemSlot>()!.Show(item.Reward);
            card.Show(
                item.LimitText,
                ItemSpriteSo.GetItemSprite(goods.Cost.Type),
                ItemTexts.Amount(goods.Cost.Type, goods.Cost.Amount),
                soldOut: goods.Remaining == 0
            );
        }
    }

    private void Choose(RaidShopItem item)
    {
        chosen = item;
        var goods = item.GoodsIn(raid);
        buyPanel.Open();
        chosenName.Text = ItemTexts.Name(item.Reward.Type, item.Reward.Index);
        chosenLimit.Text = item.LimitText;
        confirmButton.RefuseBecause(goods.MostBuyable > 0 ? null : Texts.Get("RaidTooFewTokens"));
        quantity.Show(
            goods.MostBuyable,
            count =>
            {
                chosenItem.Show(item.Reward.Times(count));
                total.Show(goods.Cost.Times(count));
            }
        );
    }
}

public sealed class RaidShopPopup() : RaidShop(RaidMode.World);

public sealed class TrialRaidShopPopup() : RaidShop(RaidMode.Trial);
