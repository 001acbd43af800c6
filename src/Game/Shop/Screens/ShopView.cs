namespace Game.Screens;

/// <summary>Is drawn when it is shown, and again after purchases, resets and a change of the jewels.</summary>
public abstract class ShopView : PopupPage
{
    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(ShopEvent.Changed, Redraw, this);
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, Redraw, this);
        foreach (var period in Enum.GetValues<Every>())
            GlobalEventModule.AddEvent(period, Redraw, this);
        Items.Watch(MoneyVisualType.GoldenJewel, Redraw, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Draw();
    }

    public void Redraw()
    {
        if (IsLive)
            Draw();
    }

    protected abstract void Draw();
}
