using Engine;

namespace Game;

/// <summary>Shows how much of an item the player holds, and follows its cell while it is shown.</summary>
public sealed class BaseMoney : Component
{
    [Wired]
    private MoneyVisualType item = MoneyVisualType.Null;

    [Wired("amount")]
    private Label? label;

    [Wired]
    private Image? icon;
    private Action? stopWatching;

    public void ChangeType(MoneyVisualType type)
    {
        item = type;
        if (IsLive)
            Bind();
    }

    public override void OnWake()
    {
        base.OnWake();
        Texts.Changed.Add(ShowAmount, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Bind();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        stopWatching?.Invoke();
        stopWatching = null;
    }

    private void Bind()
    {
        stopWatching?.Invoke();
        stopWatching = Items.Watch(item, ShowAmount, this);
        icon?.Sprite = ItemSpriteSo.GetItemSprite(item);
        Object.Get<ItemInfoButton>()?.Explains = item;
        Object.Get<FlyTarget>()?.Receives = [item];
        ShowAmount();
    }

    private void ShowAmount()
    {
        if (Object.Get<ItemCell>() is { } cell)
            cell.Amount = ItemTexts.Held(item);
        else if (Items.Of(item) is not { } held)
            label?.Text = "";
        else if (ItemTexts.IsShort(item, held.Amount))
            label?.Short((double)Math.Truncate(held.Amount));
        else
            label?.Number("{0:,}", (double)held.Amount);
    }
}
