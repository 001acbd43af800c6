using Engine;

namespace Game;

/// <summary>A cell that shows any item with its amount, and explains it when tapped.</summary>
public sealed class ItemSlot : Component
{
    [Wired(".")]
    public ItemCell Cell { get; private set; } = null!;

    public Reward Shown { get; private set; } = new(MoneyVisualType.Null, 0);

    /// <summary>An amount of 0 shows the item alone.</summary>
    public void Show(Reward reward)
    {
        Shown = reward;
        var (type, amount, index) = reward;
        Cell.Picture = ItemSpriteSo.GetItemSprite(type, index);
        Cell.Grade = ItemSpriteSo.GetItemRank(type, index).ToString();
        Cell.Stars = ItemSpriteSo.GetItemStars(type, index);
        Cell.ShowsGrade = Cell.Stars > 0 || ItemSpriteSo.Particular(type, index) != null;
        Cell.Amount =
            reward.Chance is { } chance ? ItemTexts.Draws(amount, chance)
            : amount > 0 ? ItemTexts.Amount(type, amount)
            : "";
        var info = Object.Get<ItemInfoButton>();
        info?.Explains = type;
        info?.ItemIndex = index;
    }
}
