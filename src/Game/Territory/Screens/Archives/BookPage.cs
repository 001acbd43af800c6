/*
 * Shows one book, picked by the wired shelf, and registers its entries for rewards. A section tab
 * loads that section into entries, a click on a cell changes selected, and both end in Invalidate,
 * so Redraw alone fills the grid, the totals and the detail side. The cells are reused between
 * sections and tied to entries by position. Register and RegisterAll pass through Celebrate, which
 * shows the rewards and asks for a redraw.
 */
using Engine;

namespace Game.Screens;

/// <summary>One collection book: the entries of a section in a grid, and the selected one beside it.</summary>
public sealed class BookPage : RedrawnView
{
    public enum Shelf
    {
        Bows,
        CastleParts,
        Companions,
        Skills,
        Relics,
    }

    [Wired]
    private Shelf shelf;

    [Wired]
    private UITabGroup sections = null!;

    [Wired]
    private Scroll scroll = null!;

    [Wired]
    private SceneObject grid = null!;

    [Wired]
    private Template cell = null!;

    [Wired]
    private ItemCell preview = null!;

    [Wired]
    private Particles sparks = null!;

    [Wired]
    private Label entryName = null!,
        description = null!,
        progress = null!;

    [Wired]
    private SceneObject ownedFacts = null!;

    [Wired]
    private StatRow[] owned = null!,
        registered = null!;

    [Wired]
    private PushButton registerButton = null!,
        registerAllButton = null!;

    /// <summary>
    /// Grows to the longest section shown so far and never shrinks. The cell at an index shows the
    /// entry at the same index.
    /// </summary>
    private readonly List<ItemCell> cells = [];
    private BookEntry[] entries = [];
    /// <summary>
    /// An index into entries. It is 0 even when the section is empty, so it has to be checked
    /// against the length before use.
    /// </summary>
    private int selected;

    private Book Book =>
        shelf switch
        {
            Shelf.Bows => Book.Bows,
            Shelf.CastleParts => Book.CastleParts,
            Shelf.Companions => Book.Companions,
            Shelf.Skills => Book.Skills,
            _ => Book.RelicCollection,
        };

    public override void OnWake()
    {
        base.OnWake();
        List<UITab> tabs = [];
        sections.Object.InChildren(tabs);
        // Tabs and sections are paired by position, so the tabs must stand in the order of
        // Book.Sections. Zip stops at the shorter of the two.
        foreach (var (tab, section) in tabs.Zip(Book.Sections))
            tab.Object.Get<RedDotBinder>()!.ChangeKey(section.Badge);
        // Monsters go on dropping equipment behind the page, and a new piece raises stats.
        GlobalEventModule.AddEvent(PlayerStat.OnStatChanged, Invalidate, this);
        sections.Init();
        // The tab's place in the list serves as the section's index, by the same order as above.
        sections.OnSelected.Add(tab => ShowSection(tabs.IndexOf(tab)), this);
    }

    /// <summary>
    /// Needs a selected entry. For an empty section Redraw gives the button a reason to refuse.
    /// </summary>
    public void Register() => Celebrate(Book.Register(entries[selected]));

    public void RegisterAll() => Celebrate(Book.Register(Book.Entries));

    protected override void StartAnew()
    {
        sections.Select(0);
        // Loads the section directly as well, so the entries are fresh whether or not selecting
        // the tab that is already current raises the signal.
        ShowSection(0);
    }

    protected override void Redraw()
    {
        foreach (var (index, view) in cells.Index())
        {
            view.Object.SetActive(index < entries.Length);
            // Cells left over from a longer section are only hidden, and have no entry to read.
            if (index >= entries.Length)
                continue;
            Fill(view, entries[index]);
            view.IsSelected = index == selected;
        }
        // Counts the whole book and not just the open section, to match RegisterAll, which also
        // covers all sections.
        var all = Book.Entries.ToList();
        progress.Text = Texts.Format("BookProgress", all.Count(entry => entry.IsRegistered), all.Count);
        registerAllButton.HasBadge = all.Any(entry => entry.IsCollectable);
        registerAllButton.RefuseBecause(registerAllButton.HasBadge ? null : Texts.Get("BookNothingNew"));
        if (selected < entries.Length)
            ShowDetail(entries[selected]);
        else // the server has withdrawn all companions of an element
            registerButton.RefuseBecause(Texts.Get("BookNothingNew"));
    }

    private void Celebrate(List<Reward> given)
    {
        SoundManager.PlayInterface("SFX/EnchantSuccess");
        sparks.Play();
        Rewards.Show(given);
        Invalidate();
    }

    private void ShowSection(int section)
    {
        entries = [.. Book.Sections[section].Entries()];
        while (cells.Count < entries.Length)
        {
            // A separate variable for each new cell, so that its click handler keeps its own
            // number. Reading cells.Count inside the handler would give the later count.
            var index = cells.Count;
            cells.Add(cell.Create<ItemCell>(grid));
            cells[index].Object.Name = $"entry{index}";
            // The handler holds a position and not an entry, which is why it stays right when
            // another section reuses the cell.
            cells[index].Clicked.Add(() => Select(index), this);
        }
        Select(0);
        scroll.ScrollToTop(animation: false);
    }

    private void Select(int index)
    {
        selected = index;
        Invalidate();
    }

    private void ShowDetail(BookEntry entry)
    {
        var facts = Fill(preview, entry);
        entryName.Text = facts.Name;
        description.Show(facts.Description);
        ownedFacts.SetActive(facts.Owned.Length > 0);
        owned.ShowEach(facts.Owned, ShowFact);
        // The diamonds come last and are there for every entry, so companions and relics, which
        // have no registered bonus of their own, still get one row.
        registered.ShowEach(
            [.. facts.Registered, (ItemTexts.Name(MoneyVisualType.Diamond), $"+{NumberText.Full(entry.Diamonds)}")],
            ShowFact
        );
        registerButton.Words.Text = Texts.Get(entry.IsRegistered ? "BookRegistered" : "BookRegister");
        registerButton.HasBadge = entry.IsCollectable;
        // Ownership is tested first: an entry that is registered but not owned is refused as not
        // owned.
        registerButton.RefuseBecause(
            !entry.IsOwned ? Texts.Get("NotOwned")
            : entry.IsRegistered ? Texts.Get("BookRegistered")
            : null
        );
    }

    private static EntryFacts Fill(ItemCell view, BookEntry entry)
    {
        var facts = EntryFacts.Of(entry);
        view.Picture = facts.Picture;
        view.Grade = facts.Grade;
        view.Stars = facts.Stars;
        view.Amount = facts.Amount;
        view.IsLocked = !entry.IsOwned;
        view.IsNew = entry.IsCollectable;
        // The tick needs both conditions, so a registered entry that is not owned appears locked
        // and without it.
        view.Mark = entry.IsOwned && entry.IsRegistered ? Sprites.Get("icon_done") : null;
        return facts;
    }

    private static void ShowFact(StatRow row, (string Name, string Value) fact)
    {
        row.Name.Text = fact.Name;
        row.Show(fact.Value);
    }
}
