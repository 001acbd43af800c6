/*
 * Shows one mission list at a time, in rows that the three tabs share. `ShowTab` picks the list
 * and fills in what stays fixed, such as icons, texts and rewards; `Refresh` updates counts,
 * buttons and boxes. A claim does not redraw anything itself: it changes the cells,
 * `MissionEvent.Changed` goes out, and that leads to `Refresh`.
 */
using Engine;

namespace Game.Screens;

/// <summary>The daily, weekly and repeat missions.</summary>
public sealed class MissionPopup : PopupObjectParent
{
    [Wired]
    private UITabGroup tabs = null!;

    [Wired]
    private UITab[] tab = null!;

    [Wired]
    private TaskRow[] row = null!;

    [Wired]
    private PointPath path = null!;

    [Wired]
    private PushButton claimAll = null!;

    [Wired]
    private SceneObject allOpenedMark = null!,
        repeatHint = null!,
        renewal = null!;

    [Wired]
    private Countdown timeLeft = null!;
    /// <summary>
    /// Null until the first `ShowTab`.
    /// </summary>
    private MissionList missions = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.MissionPopup;

    /// <summary>
    /// For the tutorial: points at "claim all" on the daily tab, and at the first tab elsewhere.
    /// </summary>
    private GuideRow[] TabShown =>
        [
            new(
                [Tutorial.ClearDailyQuest],
                Done: false,
                () => Guide.Ping(missions.Kind == Quest_type.Daily ? claimAll : tab[0])
            ),
        ];

    public override void OnWake()
    {
        base.OnWake();
        tabs.Init();
        tabs.OnSelected.Add(ShowTab, this);
        // The handler reads `missions` at the moment of the click, so one registration per row
        // serves all tabs.
        foreach (var (mission, each) in row.Index())
            each.ClaimButton.Clicked.Add(() => Announce(missions.Claim(mission)), this);
        GlobalEventModule.AddEvent(MissionEvent.Changed, Refresh, this);
        GlobalEventModule.AddEvent(Every.Day, Refresh, this);
        GlobalEventModule.AddEvent(Every.Week, Refresh, this);
    }

    public override void OnShow()
    {
        tabs.Select(0);
        // Called directly as well, so the list is set up even if selecting the tab raises no
        // event.
        ShowTab(tabs.Current!);
    }

    public override void OnRevealed() => Refresh();

    public void ClaimAll() => Announce(missions.ClaimAll());

    /// <summary>
    /// Items take precedence: when "claim all" yields both, the points get no toast. An empty gain
    /// shows nothing.
    /// </summary>
    private static void Announce(MissionGain gain)
    {
        if (gain.Given.Count > 0)
            Rewards.Show(gain.Given);
        else if (gain.Points > 0)
            BaseSimpleToastManager.Instance.SetToast("MissionPointGet", gain.Points);
    }

    private void ShowTab(UITab selected)
    {
        MissionList[] lists = [Missions.Daily, Missions.Weekly, Missions.Repeat];
        // The tabs must be wired in the order daily, weekly, repeat, since the position picks the
        // list.
        missions = lists[Array.IndexOf(tab, selected)];
        var hasPoints = missions is PointMissions;
        path.Object.SetActive(hasPoints);
        renewal.SetActive(hasPoints);
        repeatHint.SetActive(!hasPoints);
        timeLeft.Show(() => MissionClock.SecondsLeft(missions.Kind));
        foreach (var (i, each) in row.Index())
        {
            // Rows beyond the end of the list are hidden. There must be at least as many rows as
            // the longest list has missions, because `Refresh` indexes them without a check.
            each.Object.SetActive(i < missions.Rows.Length);
            if (missions.Rows.ElementAtOrDefault(i) is { } mission)
                each.Describe(mission.Icon, Texts.Format(mission.Term, mission.Goal), RewardText(mission));
        }
        Refresh();
        Guide.React(TabShown);
    }

    private static string RewardText(MissionRow mission) =>
        mission.Item == MoneyVisualType.Null
            ? $"+{mission.Pays}"
            : $"<sprite name=\"{ItemSpriteSo.GetItemSprite(mission.Item).Name}\"> {mission.Pays}";

    private void Refresh()
    {
        // The events also arrive while the popup is hidden or before a tab is chosen, when
        // `missions` may still be null.
        if (!Object.Active || tabs.Current == null)
            return;
        var points = missions as PointMissions;
        for (var i = 0; i < missions.Rows.Length; i++)
        {
            var goal = missions.Rows[i].Goal;
            // Point missions are capped at the goal, so 14 of 10 shows as 10. Repeat missions show
            // the full count, because a claim pays several multiples at once.
            row[i]
                .Show(
                    points == null ? missions.Count(i) : Math.Min(missions.Count(i), goal),
                    goal,
                    missions.IsClaimed(i)
                );
            // Null, for the repeat tab, also gives true; only a point list with full points turns
            // the badge off.
            row[i].ClaimButton.HasBadge = points?.NeedsPoints != false;
        }
        if (points != null)
            path.Show(points);
        // False on the repeat tab, which has no boxes, so "claim all" stays visible there.
        var isComplete = points?.Boxes.AreAllOpened == true;
        allOpenedMark.SetActive(isComplete);
        claimAll.Object.SetActive(!isComplete);
        claimAll.IsOff = !missions.CanClaimAny;
        claimAll.HasBadge = missions.CanClaimAny;
    }
}
