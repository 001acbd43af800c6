using Engine;

namespace Game.Screens;

/// <summary>On a page of a building: while it is shown, the window's counter shows what the page spends.</summary>
public sealed class PageCurrency : Component
{
    [Wired]
    private BaseMoney buildingCounter = null!;

    [Wired]
    private MoneyVisualType currency;

    public override void OnEnable()
    {
        base.OnEnable();
        buildingCounter.ChangeType(currency);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        buildingCounter.ChangeType(MoneyVisualType.Diamond);
    }
}
