using Engine;

namespace Game.Screens;

/// <summary>Opens the lab on its relics, as the relic cube asks.</summary>
public sealed record LabRelicsRequest;

public sealed class LabPopup : BuildingPopup
{
    [Wired]
    private UITab relicTab = null!;

    public override void OnShow()
    {
        base.OnShow();
        if (_myArgs is LabRelicsRequest)
            Tabs.Select(relicTab); // a locked tab stays unselected
    }
}
