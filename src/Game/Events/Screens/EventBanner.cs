using Engine;
using Game.Battle;
using static Game.Define;

namespace Game.Screens;

/// <summary>A tag on the battle screen that leads to an event. It glows while its badge is lit.</summary>
public sealed class EventBanner : Component
{
    [Wired("event")]
    public EventTabType Type { get; private set; }

    [Wired]
    private SceneObject glow = null!,
        badge = null!;

    [Wired]
    private RedDotKey key = RedDotKey.NULL;

    public override void OnWake()
    {
        base.OnWake();
        var node = RedDotManager.Instance.GetNode(key);
        node.OnValueChanged.Add(Light, this);
        Light(node.IsActive);
    }

    public void Open() => PopupManager.Instance.ShowPopup(GameScenePopupIndex.EventPopup, Type);

    private void Light(bool isLit)
    {
        glow.SetActive(isLit);
        badge.SetActive(isLit);
    }
}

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
