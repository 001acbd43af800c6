using Engine;
using Game.Battle;
using static Game.Define;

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
        var isRaid = StageManager.Instance.sp_Stage_Type == Sp_stage_type.World_boss;
        foreach (var banner in banners)
            banner.Object.SetActive(!isRaid && EventTabs.HasBanner(banner.Type));
    }
}
