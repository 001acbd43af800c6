/*
 * Shows the items of one kind in a grid and holds the selected one; showsBows decides whether the
 * kinds are bow series or castle part series. One set of cells, keyed by item number, serves every
 * kind, and Redraw fills it from the series of Selected. A cell, a kind tab or Reveal changes the
 * selection, which invalidates the view and moves the tutorial hint. The buttons pass the
 * selection to Bows, CastleParts or GearMerging, and GearEvent.Changed brings a redraw. The
 * management window reads the same selection.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>The page of the bows, or of the castle parts: it holds the selection and calls the rules for it.</summary>
public sealed class GearPage : RedrawnView
{
    private const float AutoEquipPauseSeconds = 1;
    private const int FirstQuestWithMergeAll = 74;
    /// <summary>
    /// With two grades a row this makes rows of 4 * 2 = 8 cells, which the layout of the grid has
    /// to match.
    /// </summary>
    private const int CellsPerGrade = 4;
    private const int GradesPerRow = 2;
    private const int Grades = 8;

    private static readonly GuideRow[] Equipped = [new([Tutorial.EquipCore], Done: true, Guide.ClaimOnReturn)];

    [Wired]
    private bool showsBows;

    [Wired("kinds")]
    private UITabGroup kindTabs = null!;

    [Wired]
    private UITab[] kindTab = null!;

    [Wired]
    private Scroll scroll = null!;

    [Wired]
    private SceneObject grid = null!;

    [Wired]
    private Template cell = null!,
        gap = null!;

    [Wired]
    private GearDetail detail = null!;

    [Wired]
    private PushButton mergeButton = null!,
        mergeUpToButton = null!,
        mergeAllButton = null!,
        equipButton = null!,
        manageButton = null!;

    // By the number of the item; the three kinds share them.
    private readonly Dictionary<int, GearCell> cells = [];
    private double nextAutoEquipTime;

    public IReadOnlyList<GearSeries> Kinds => showsBows ? GearSeries.Bows : GearSeries.Parts;
    public Gear Selected { get; private set; } = null!;

    /// <summary>Whether the selected item is the one that the current quest wants enhanced or engraved.</summary>
    public bool IsAtQuestItem => Selected == QuestItem && GuidedSteps.Contains(QuestManager.Instance.questType);

    /// <summary>
    /// Whichever guided quest runs, the hints lead to the first item of the first kind.
    /// </summary>
    private Gear QuestItem => Kinds[0].All[0];

    private Tutorial[] GuidedSteps =>
        showsBows ? [Tutorial.UpgradeWeapon, Tutorial.WeaponEngraving] : [Tutorial.CoreEngraving];

    private GuideRow[] Unfinished => [new(GuidedSteps, Done: false, LeadToQuestItem)];

    private EquipPopup Popup => Object.InParents<EquipPopup>()!;

    public static void ShowEquipButton(PushButton button, Gear gear)
    {
        ShowEquipButton(button, gear.IsOwned, gear.IsEquipped, gear.IsDeveloping);
        button.HasBadge = GearBadges.SuggestsEquip(gear);
    }

    public static void ShowEquipButton(PushButton button, bool isOwned, bool isEquipped, bool isDeveloping = false)
    {
        button.Words.Text = isEquipped ? Texts.Get("Equiped") : Texts.Get("Equip");
        // Ownership is checked first, so a missing item gives that reason. Null leaves the button
        // usable.
        button.RefuseBecause(
            !isOwned ? ItemTexts.Missing(isDeveloping)
            : isEquipped ? Texts.Get("EquipedAlready")
            : null
        );
    }

    public override void OnWake()
    {
        base.OnWake();
        // Needed before the first redraw or click, as both read Selected.Series. A castle part
        // kind with nothing equipped starts on its first item.
        Selected = showsBows ? Bows.InHand : Kinds[0].Equipped ?? Kinds[0].All[0];
        BuildGrid();
        kindTabs.Init();
        // The position of a tab picks the kind, so kindTab and Kinds must be in the same order.
        kindTabs.OnSelected.Add(tab => SelectKind(Kinds[Array.IndexOf(kindTab, tab)]), this);
        foreach (var (tab, series) in kindTab.Zip(Kinds))
            tab.Object.Get<RedDotBinder>()!.ChangeKey(GearBadges.KindKey(series));
        GlobalEventModule.AddEvent(GearEvent.Changed, Invalidate, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        var wallsLock = Texts.Format("CastleExpansionGrade", Unlocks.WallsCastleLevel);
        // The first kind stays open, so the loop starts at 1. The locks are set again at each
        // enabling, and a null reason lifts them once the walls are open.
        foreach (var tab in kindTab[1..])
            tab.LockBecause(showsBows || CastleParts.AreWallsOpen ? null : wallsLock);
        mergeAllButton.Object.SetActive(Unlocks.HasReached(FirstQuestWithMergeAll));
        Reveal(Selected);
    }

    /// <summary>Selects the item, turns to its kind and scrolls to its cell.</summary>
    public void Reveal(Gear gear)
    {
        // Set before the tab changes: if the change calls SelectKind, that finds the series
        // already matching and leaves this item selected. The item must belong to one of this
        // page's kinds, or First throws.
        Selected = gear;
        kindTabs.Select(Kinds.Index().First(kind => kind.Item == gear.Series).Index);
        Invalidate();
        scroll.CenterOn(cells[gear.Number].Object.Get<Box>()!, 0);
        Lead();
    }

    public void RevealQuestItem() => Reveal(QuestItem);

    /// <summary>Points at the next click on the way to the item of the current quest.</summary>
    public void Lead() => Guide.React(Unfinished);

    public void ButtonEquip()
    {
        var gear = Selected;
        ChangeFormation(() =>
            gear is WeaponItemData bow ? Bows.WeaponEquip(bow) : CastleParts.CoreEquip((PartsData)gear)
        );
    }

    public void ButtonAutoEquip()
    {
        if (Time.RealNow < nextAutoEquipTime)
            return;
        // Counted in real time from the last accepted press; presses inside that second are
        // dropped.
        nextAutoEquipTime = Time.RealNow + AutoEquipPauseSeconds;
        ChangeFormation(() =>
        {
            // ToList takes the picture before the change. A lazy query would run only at the
            // comparison below and set the new state against itself.
            var former = Kinds.Select(kind => kind.Equipped).ToList();
            // Bows.AutoEquip returns the bow to show, but the castle parts only report success.
            // For them the view goes to what the selected kind now wears, or stays on the
            // selection if it wears nothing. Null means failure and ends the action.
            var best =
                showsBows ? Bows.AutoEquip()
                : CastleParts.AutoEquip() ? Selected.Series.Equipped ?? Selected
                : null;
            if (best == null)
                return false;
            Reveal(best);
            // The same items as before bring a toast, yet the result is still true, so the sound
            // plays and the quest step is reported as done.
            if (Kinds.Select(kind => kind.Equipped).SequenceEqual(former))
                BaseSimpleToastManager.Instance.SetToast("BestEquippedAlready");
            return true;
        });
    }

    public void ButtonMerge()
    {
        // The last ordinary item opens the window for top merges instead of merging at once.
        if (Selected.Number == GearMerging.LastOrdinaryNumber)
            Popup.TopMerge.Open(Selected.Series);
        else
            ShowMerged(GearMerging.MergeOne(Selected));
    }

    public void ButtonMergeSelectAll() => ShowMerged(GearMerging.MergeUpTo(Selected));

    public void ButtonMergeAll()
    {
        if (!GearMerging.CanMergeAll(Selected.Series))
            Refusal.Show(Texts.Get("AllSynthesisError"));
        ShowMerged(GearMerging.MergeAll(Selected.Series));
    }

    public void OpenManage() => Popup.Manage.Open(this);

    protected override void Redraw()
    {
        foreach (var gear in Selected.Series.All)
        {
            // The cells were built from the numbers of the first kind, so the other kinds may not
            // use a number that it lacks.
            var view = cells[gear.Number];
            view.Show(gear);
            view.Cell.IsSelected = gear.Number == Selected.Number;
            view.Cell.IsNew = RedDotManager.Instance.GetNode(GearBadges.CellKey(gear)).IsActive;
        }
        detail.Show(Selected);
        ShowEquipButton(equipButton, Selected);
        manageButton.HasBadge = GearBadges.SuggestsManage(Selected);
        manageButton.RefuseBecause(Selected.IsDeveloping ? Texts.Get("Developing") : null);
        mergeAllButton.Object.Get<RedDotBinder>()!.ChangeKey(GearBadges.MergeKey(Selected.Series));
        mergeAllButton.LooksOff = !GearMerging.CanMergeAll(Selected.Series);
        mergeUpToButton.RefuseBecause(GearMerging.CanMergeUpTo(Selected) ? null : Texts.Get("MergeNothingBelow"));
        // The last ordinary item passes without a check of its copies, because its press only
        // opens the top merge window. Items above it have nothing to merge into, and the need for
        // copies is named only when no quest holds the item back.
        mergeButton.RefuseBecause(
            Selected.Number == GearMerging.LastOrdinaryNumber || GearMerging.CanMerge(Selected) ? null
            : Selected.Number > GearMerging.LastOrdinaryNumber ? Texts.Get("MergeTopGrade")
            : GearMerging.IsKeptForQuest(Selected) ? Texts.Get("MergeKeptForQuest")
            : Texts.Format("NeedCopies", GearMerging.CopiesPerStep)
        );
    }

    private static void ShowMerged(List<Reward>? gained)
    {
        // Null means that nothing was merged, so there is neither a sound nor a reward to show.
        if (gained == null)
            return;
        SoundManager.PlayInterface("SFX/EnchantSuccess");
        Rewards.Show(gained);
    }

    private static void ChangeFormation(Func<bool> equip) =>
        StageManager.ActOutsideFight(() =>
        {
            // The result of equip tells whether it succeeded; on false the sound and the quest
            // step are left out.
            if (!equip())
                return;
            SoundManager.PlayInterface("SFX/Select_Sound");
            Guide.React(Equipped);
        });

    /// <summary>Two grades a row, the strongest row on top. Grades of three items leave a gap.</summary>
    private void BuildGrid()
    {
        var byGrade = Kinds[0].All.ToLookup(gear => gear.Rarity, gear => gear.Number);
        // Dividing by 2 puts grades 6 and 7 in row 3, 4 and 5 in row 2, and so on. The sort is
        // stable, so the lower grade stays first within its row: 6, 7, 4, 5, 2, 3, 0, 1.
        foreach (var grade in Enumerable.Range(0, Grades).OrderByDescending(grade => grade / GradesPerRow))
        {
            foreach (var number in byGrade[grade])
            {
                cells[number] = cell.Create<GearCell>(grid);
                cells[number].Object.Name = $"item{number}";
                // The number is looked up in the series on show at the time of the click, which
                // lets one cell serve all kinds.
                cells[number].Cell.Clicked.Add(() => Select(Selected.Series.All[number]), this);
            }
            // Fills the grade up to four cells, so that the next grade starts in its own place:
            // three items get one gap, and a grade without items gets four.
            for (var filled = byGrade[grade].Count(); filled < CellsPerGrade; filled++)
                gap.Create(grid);
        }
    }

    private void SelectKind(GearSeries series)
    {
        // Bows keep their number across kinds, so number 5 leads to number 5 of the other series.
        // Castle parts go to the equipped item, or to the first.
        if (series != Selected.Series)
            Select(showsBows ? series.All[Selected.Number] : series.Equipped ?? series.All[0]);
    }

    private void Select(Gear gear)
    {
        Selected = gear;
        Invalidate();
        Lead();
    }

    private void LeadToQuestItem() =>
        Guide.Ping(
            Selected == QuestItem ? manageButton
            : Selected.Series == QuestItem.Series ? cells[QuestItem.Number]
            : kindTab[0]
        );
}
