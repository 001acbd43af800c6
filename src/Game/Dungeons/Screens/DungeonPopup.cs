/*
 * Drives the dungeon lobby through two fields, shown and floor. Choosing a tab calls Show, which
 * opens either the floor list or the records. A choice of floor ends in ShowFloor, which refreshes
 * scene, records and buttons and then points the way for a guided quest. A change in a dungeon's
 * key refreshes the buttons alone. Enter and OpenSweep pass on the two fields as they stand.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>The lobby: a tab for each dungeon, its floors or records, and the ways to fight or sweep.</summary>
public sealed class DungeonPopup : PopupObjectParent<DungeonPopupArgs>
{
    [Wired]
    private UITabGroup tabs = null!;

    /// <summary>In the order of <see cref="Dungeons.All"/>.</summary>
    [Wired("tabs")]
    private UITab[] tab = null!;

    [Wired]
    private DungeonScene scene = null!;

    [Wired]
    private FloorList floors = null!;

    [Wired]
    private DungeonRecords records = null!;

    [Wired]
    private PushButton enterButton = null!,
        sweepButton = null!;

    [Wired]
    private Price price = null!;

    [Wired]
    private SweepPanel sweep = null!;

    private Dungeon shown = Dungeons.Front;
    private int floor;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.DungeonPopup;

    /// <summary>The dungeon that an unfinished quest asks for.</summary>
    private static Dungeon? Guided =>
        QuestManager.Instance is { Current: { } quest } quests && !quests.GetComplete()
            ? Dungeons.All.FirstOrDefault(dungeon => dungeon.QuestAction == quest.TargetAction)
            : null;

    /// <summary>Not during a fight: a sweep could take the key that is to pay for it.</summary>
    public override bool CanOpen()
    {
        if (RunningFight.IsSpecial)
            Refusal.Show(Texts.Get("DungeonBusy"));
        return !RunningFight.IsSpecial;
    }

    public override void OnInitialize()
    {
        tabs.OnSelected.Add(selected => Show(Dungeons.All[Array.IndexOf(tab, selected)]), this);
        floors.Selected.Add(ShowFloor, this);
        foreach (var dungeon in Dungeons.All)
            Items.Watch(dungeon.Key, ShowButtons, this);
    }

    public override void OnShow()
    {
        foreach (var dungeon in Dungeons.All)
        {
            TabOf(dungeon).Object.SetActive(dungeon.IsOffered);
            TabOf(dungeon).LockBecause(dungeon.LockedBecause);
        }
        tabs.Init();
        // An unfinished quest goes before the dungeon asked for, and that before the one shown
        // last, which is Front at the start.
        var wanted = Guided ?? Args?.Dungeon ?? shown;
        // A hidden or locked dungeon gives way to the first tab. When the wanted tab is already
        // current, Show is called directly, so that the page is refreshed without a new selection.
        if (wanted is not { IsOffered: true, LockedBecause: null })
            tabs.SelectFirst();
        else if (tabs.Current == TabOf(wanted))
            Show(wanted);
        else
            tabs.Select(TabOf(wanted));
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.DungeonMoneyChange);
    }

    /// <summary>
    /// What lay on top may have changed the keys or the records.
    /// </summary>
    public override void OnReturnedToTop() => ShowFloor(floor);

    public void Enter() => DungeonBattle.Enter(shown, floor);

    public void OpenSweep() => sweep.Open(shown, floor);

    /// <summary>
    /// A tab has the same index as its dungeon in All; a dungeon missing there would throw.
    /// </summary>
    private UITab TabOf(Dungeon dungeon) => tab[Dungeons.All.Index().First(each => each.Item == dungeon).Index];

    private void Show(Dungeon dungeon)
    {
        shown = dungeon;
        // A floor dungeon with a single floor has nothing to list, and uses the records panel like
        // the others.
        var isList = dungeon is FloorDungeon { HasSeveralFloors: true };
        floors.Object.SetActive(isList);
        records.Object.SetActive(!isList);
        if (isList)
            floors.Show((FloorDungeon)dungeon);
        else
            ShowFloor(0);
    }

    private void ShowFloor(int selected)
    {
        floor = selected;
        scene.Show(shown, floor);
        if (records.Object.ActiveSelf)
            records.Show(shown);
        ShowButtons();
        PointTheWay();
    }

    private void ShowButtons()
    {
        var hasFloors = shown is FloorDungeon;
        var noKey = shown.Price.CanPay ? null : Texts.Get("NotEnoughDungeonEnter");
        price.Show(shown.Price);
        // A floor dungeon keeps the button and gives the reason; another one, such as a bounty
        // hunt with no wave left, hides it.
        enterButton.Object.SetActive(hasFloors || shown.CanFight(floor));
        // A locked floor is named before a missing key. The reason is null when the floor is open
        // and the key is there.
        enterButton.RefuseBecause(shown.CanFight(floor) ? noKey : Texts.Get("DungeonFloorLocked"));
        enterButton.HasBadge = !enterButton.IsOff && shown != Dungeons.Wyvern; // which never calls for attention
        sweepButton.RefuseBecause(
            shown.CanSweep(floor) ? noKey : Texts.Get(hasFloors ? "SweepNeedsClear" : "SweepNeedsRecord")
        );
    }

    private void PointTheWay()
    {
        if (Guided is not { } dungeon)
            return;
        // The guide goes from the quest's tab to its next floor and then to the enter button;
        // ShowFloor comes back here after each choice.
        if (dungeon != shown)
            Guide.Ping(TabOf(dungeon));
        else if (dungeon is FloorDungeon { NextFloor: var next } && next != floor)
        {
            floors.ScrollTo(next); // far away it has no cell to point at
            Guide.Ping(GuideTarget.NextFloor);
        }
        else
            Guide.Ping(enterButton);
    }
}
