using Engine;

namespace Game.Screens;

/// <summary>The lab's building. With the argument false, as from the relic cube, it opens on the relics.</summary>
public sealed class LabPopup : BuildingPopup
{
    [Wired]
    private UITab relicTab = null!;

    public override void OnShow()
    {
        base.OnShow();
        if (_myArgs is false)
            Tabs.Select(relicTab); // a locked tab stays unselected
    }
}
