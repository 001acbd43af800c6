/*
 * Collects the banners below its object once, at the start, then switches each on or off when the
 * quest number, the cash count, event progress or the stage mode changes.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>Shows the banners whose events have something to offer, except during a raid.</summary>
public sealed class EventBannerController : Component
{
    private readonly List<EventBanner> banners = [];

    public override void OnStart()
    {
        base.OnStart();
        Object.InChildren(banners);
        var data = DB_PlayerGameData.Ins;
        data.nowQuestNum.reporter.Add(_ => Refresh(), this);
        data.firstCashCount.reporter.Add(_ => Refresh(), this);
        GlobalEventModule.AddEvent(EventProgress.Changed, Refresh, this);
        GlobalEventModule.AddEvent(StageEvent.ModeChanged, Refresh, this);
        Refresh();
    }

    private void Refresh()
    {
        // A hidden banner stays in the list, so a later refresh can bring it back.
        foreach (var banner in banners)
            banner.Object.SetActive(!StageManager.Instance.IsInRaid && EventTabs.HasBanner(banner.Type));
    }
}
