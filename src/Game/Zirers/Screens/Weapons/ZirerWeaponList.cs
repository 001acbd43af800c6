/*
 * Keeps a row of entries for the weapons offered to the selected companion, and raises Clicked
 * with the weapon of the pressed entry. Show reloads the weapons, adds entries where they run
 * short, and fills them by position. Entries are reused from one companion to the next, so entries
 * and weapons must keep the same order.
 */
using Engine;

namespace Game.Screens;

/// <summary>The weapons that the selected companion can summon, each with its chance.</summary>
public sealed class ZirerWeaponList : Component
{
    [Wired(".")]
    private Scroll scroll = null!;

    [Wired("entry")]
    private Template entryTemplate = null!;

    private readonly List<SceneObject> entries = [];
    private ZirerWeapon[] weapons = [];
    /// <summary>
    /// Remembered so that a redraw with the same weapon does not pull the list back from where the
    /// player has scrolled it.
    /// </summary>
    private ZirerWeapon? lastMarked;

    public Signal<ZirerWeapon> Clicked { get; } = new();

    /// <param name="marked">Is highlighted, and scrolled into view when it is another one than before.</param>
    public void Show(ZirerWeapon? marked)
    {
        var number = ZirerSelection.SelectNum;
        weapons = ZirerWeapons.OfferedTo(number);
        // Creates only what is lacking: with 3 entries and 5 weapons, two are added.
        while (entries.Count < weapons.Length)
            AddEntry(entries.Count);
        foreach (var (entry, weapon) in entries.Zip(weapons))
        {
            // The chance depends on the companion and on the kind of weapon, not on the single
            // weapon.
            var percent = weapon.IsSignature
                ? ZirerWeapons.GetZirerSignatureWeaponSummonPercent(number)
                : ZirerWeapons.GetZirerCommonWeaponSummonPercent(number);
            entry.Find("icon")!.Get<Image>()!.Sprite = weapon.WeaponImage;
            entry.Find("weaponName")!.Get<Label>()!.Text = weapon.WeaponName;
            entry.Find("kind")!.Get<Label>()!.Text = ZirerWeaponView.KindOf(weapon);
            entry.Find("chance")!.Get<Label>()!.Text = NumberText.Percent(percent);
            entry.Find("mark")!.SetActive(weapon == marked);
        }
        // With no weapon marked, or one that is not in the list, the index is -1 and the list
        // stays where it is.
        if (marked != lastMarked && Array.IndexOf(weapons, marked) is >= 0 and var index)
            scroll.CenterOnItem(entries[index].Get<Box>()!, animation: true);
        lastMarked = marked;
    }

    private void AddEntry(int index)
    {
        var entry = entryTemplate.Create(scroll.Content.Object);
        entry.Name = $"weapon{index}";
        // The weapon is looked up at the click, not when the entry is made, so a reused entry
        // raises the weapon it shows now.
        entry.Get<Button>()!.Clicked.Add(() => Clicked.Raise(weapons[index]), this);
        entries.Add(entry);
    }
}
