/*
 * Swaps a page's details for a list of collection bonuses and fills that list. The tab handler
 * writes the choice to one shared ViewChoice, and OnEnable reads it back, so a plate that opens
 * later starts on the same view. Tab choices and stat changes only invalidate the view; the
 * counting and the rows are left to Redraw.
 */
using Engine;

namespace Game.Screens;

/// <summary>
/// The right side of every page of the archives: the page's own details, or the bonuses of the whole collection. All
/// pages share the choice between the two.
/// </summary>
public sealed class ArchivesPlate : RedrawnView
{
    [Wired]
    private UITabGroup views = null!;

    [Wired]
    private UITab bonusesTab = null!;

    [Wired]
    private SceneObject details = null!,
        bonusList = null!,
        bonusRows = null!,
        noBonus = null!;

    [Wired]
    private Template bonusRow = null!;

    private readonly CollectionBonuses bonuses = new();
    private readonly List<StatRow> rows = [];

    private static ViewChoice Choice => App.Current.Shared<ViewChoice>();

    /// <summary>The next page that opens shows its own details again.</summary>
    public static void Reset() => Choice.ShowsBonuses = false;

    public override void OnWake()
    {
        base.OnWake();
        views.Init();
        views.OnSelected.Add(Choose, this);
        GlobalEventModule.AddEvent(PlayerStat.OnStatChanged, Invalidate, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // Index 1 is the bonuses tab and 0 the details. A page whose tab group is switched off
        // keeps its view as it is.
        if (views.Object.ActiveSelf)
            views.Select(Choice.ShowsBonuses ? 1 : 0);
    }

    protected override void Redraw()
    {
        // Spares the recount while the list is hidden. Nothing is missed, because Choose
        // invalidates again after it has shown the list.
        if (!bonusRows.Active)
            return;
        bonuses.Recount();
        // Stats that add nothing get no row; if none is left, the notice takes their place.
        var raised = CollectionBonuses.Stats.ToArray().Where(stat => bonuses.Total(stat) != 0).ToArray();
        bonusRow.ShowEach(raised, rows, bonusRows, ShowRow);
        noBonus.SetActive(raised.Length == 0);
    }

    private void Choose(UITab tab)
    {
        Choice.ShowsBonuses = tab == bonusesTab;
        details.SetActive(!Choice.ShowsBonuses);
        bonusList.SetActive(Choice.ShowsBonuses);
        Invalidate();
    }

    private void ShowRow(StatRow row, StatString stat)
    {
        // The total is multiplied by the archives' factor before it is formatted, so the row shows
        // the scaled bonus and not the plain sum.
        var total = ArchivesStat.Factor * bonuses.Total(stat);
        row.Name.Text = GameManager.GetStatName(stat);
        row.Show(stat == StatString.DPenetration ? NumberText.Decimal(total, 1) : NumberText.Percent(total, 1));
    }

    private sealed class ViewChoice
    {
        public bool ShowsBonuses { get; set; }
    }
}
