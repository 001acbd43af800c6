/*
 * Runs the territory's map, where a single tab group turns between the regions. OnWake hooks the
 * tabs and the day change, and OnShow sets the locks, opens the central region and starts the
 * guide. Turn checks the neighbour's lock before it changes the page. A selection reaches
 * OnRegionShown, which moves the arrows' badges and points the guide again. The current region is
 * not stored but read from the selected bookmark, so locks, arrows and guide all work from the
 * same tab.
 */
using Engine;
using static Game.Define.Tutorial;

namespace Game.Screens;

/// <summary>The territory's map: a pop-up book with one spread for each region.</summary>
public sealed class TerritoryPopup : PopupObjectParent
{
    private static readonly GuideRow[] Opened =
    [
        new([UpgradeMine], Done: false, () => Guide.Mask(GuideTarget.Mine)),
        new([UpgradeTerritory], Done: null, Guide.ShowHeldLine),
    ];

    [Wired]
    private UITabGroup bookmarks = null!;

    /// <summary>In the order of <see cref="TerritoryRegion"/>.</summary>
    [Wired]
    private UITab[] bookmark = null!;

    [Wired]
    private RedDotBinder leftArrow = null!,
        rightArrow = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.TerritoryPopup;
    public override string Music => "BGM/Territory";

    private TerritoryRegion Region => (TerritoryRegion)Array.IndexOf(bookmark, bookmarks.Current);

    public override void OnWake()
    {
        base.OnWake();
        bookmarks.Init();
        bookmarks.OnSelected.Add(_ => OnRegionShown(), this);
        GlobalEventModule.AddEvent(Every.Day, ShowLocks, this); // the second day opens a region
    }

    public override void OnShow()
    {
        ShowLocks();
        bookmarks.Select((int)TerritoryRegion.Central);
        PointTheWay();
        Guide.React(Opened);
    }

    /// <summary>
    /// Locks and guide are worked out afresh here, but the selected region stays, unlike in OnShow,
    /// which returns to the central one.
    /// </summary>
    public override void OnRevealed()
    {
        ShowLocks();
        PointTheWay();
    }

    /// <summary>Turns to the next or the previous region. A locked one is not skipped.</summary>
    public void Turn(int direction)
    {
        // The locks are drawn again first, so the bookmarks agree with the answer that WhyLocked
        // gives below.
        ShowLocks();
        var next = Neighbour(direction);
        if (TerritoryRegions.WhyLocked(next) is { } reason)
            Refusal.Show(reason);
        else
            ChangePage(() => bookmarks.Select((int)next));
    }

    /// <summary>
    /// Adding the length keeps the remainder from going negative: with four bookmarks, -1 from
    /// region 0 gives (0 - 1 + 4) % 4 = 3, and +1 from region 3 gives 0.
    /// </summary>
    private TerritoryRegion Neighbour(int direction) =>
        (TerritoryRegion)(((int)Region + direction + bookmark.Length) % bookmark.Length);

    private void ShowLocks()
    {
        // An open region passes null, which stands for no lock.
        for (var i = 0; i < bookmark.Length; i++)
            bookmark[i].LockBecause(TerritoryRegions.WhyLocked((TerritoryRegion)i));
    }

    private void OnRegionShown()
    {
        // The arrows stay the same objects, so their badge keys must follow the region shown: on
        // Central the left one takes TERRITORY_COMMERCIAL and the right one TERRITORY_RESEARCH.
        leftArrow.ChangeKey(BadgeOf(Neighbour(-1)));
        rightArrow.ChangeKey(BadgeOf(Neighbour(1)));
        PointTheWay();

        static string BadgeOf(TerritoryRegion region) => $"TERRITORY_{region}".ToUpperInvariant();
    }

    private void PointTheWay() =>
        Guide.React([
            new([UpgradeMine, ReceiveMineReward], Done: false, () => LeadTo(TerritoryRegion.Central, GuideTarget.Mine)),
            new(
                [UpgradeTerritory, CheckPedia],
                Done: false,
                () => LeadTo(TerritoryRegion.Central, GuideTarget.Archives)
            ),
            new([UpgradeGuardianStar], Done: false, () => LeadTo(TerritoryRegion.Research, GuideTarget.Observatory)),
            new(
                [BuildCommandCenter, CheckCommandCenter],
                Done: false,
                () => LeadTo(TerritoryRegion.Military, GuideTarget.CommandCenter)
            ),
        ]);

    /// <summary>
    /// Points at the building only when its region is on show; otherwise at the bookmark that leads
    /// there. Once that bookmark is chosen, OnRegionShown runs the guide again and the same row
    /// reaches the building.
    /// </summary>
    private void LeadTo(TerritoryRegion region, GuideTarget building)
    {
        if (region == Region)
            Guide.Ping(building);
        else
            Guide.Ping(bookmark[(int)region]);
    }
}
