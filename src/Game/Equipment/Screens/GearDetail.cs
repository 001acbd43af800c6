/*
 * Shows one item beside the grid: its cell, its stats, up to two skill rings and a note. The page
 * calls Show on every redraw, which also stores the two skill notes. The Explain methods later
 * pass those stored notes to the bubble of the popup, so they describe the item of the last Show.
 */
using Engine;

namespace Game.Screens;

/// <summary>The selected bow or castle part beside the grid.</summary>
public sealed class GearDetail : Component
{
    [Wired]
    private GearCell preview = null!;

    [Wired]
    private Label itemName = null!,
        kindName = null!;

    [Wired]
    private SceneObject heavyRing = null!;

    [Wired("rings/heavyRing/body/icon")]
    private Image heavyIcon = null!;

    [Wired]
    private SceneObject uniqueRing = null!;

    [Wired("rings/uniqueRing/body/icon")]
    private Image uniqueIcon = null!;

    [Wired]
    private GearFacts facts = null!;

    [Wired]
    private Image noteIcon = null!;

    [Wired]
    private Label note = null!;

    private SkillNote? heavyAttack;
    private SkillNote? uniqueSkill;

    private static SkillNote LockedSkill => new("lock", Texts.Get("EquipUniqeSkill"), Texts.Get("EquipSkillMsg"));

    public static string EngravingText(Gear gear) =>
        PercentBonuses.Describe(gear.Engraving.Stat, gear.Engraving.Percent, gear.IsEngraved);

    public void Show(Gear gear)
    {
        preview.ShowSelected(gear);
        itemName.Text = Texts.Get(gear.NameTerm);
        kindName.Text = ItemTexts.Name(gear.Series.Item);
        facts.Show(gear);

        // Null for a castle part, which therefore gets no notes and shows neither ring.
        var bow = gear as WeaponItemData;
        heavyAttack = bow == null ? null : SkillNote.OfHeavyAttack(bow);
        var ownSkill = bow == null ? null : SkillNote.OfUniqueSkill(bow);
        // A comparison with null is false, so a castle part takes ownSkill, which is null as well.
        // A bow below the top numbers shows the locked note instead of a skill of its own.
        uniqueSkill = bow?.Number < Gear.FirstTopNumber ? LockedSkill : ownSkill;
        ShowRing(heavyRing, heavyIcon, heavyAttack);
        ShowRing(uniqueRing, uniqueIcon, uniqueSkill);

        var state = gear.IsEngraved ? Texts.Get("Engraved") : Texts.Get("WhenEngraved");
        // An item with its own skill describes that skill here. The others describe the engraving
        // bonus, with the icon gray until they are engraved.
        noteIcon.Sprite = Sprites.Get(ownSkill?.Icon ?? "mark_engraving");
        noteIcon.Gray = ownSkill == null && !gear.IsEngraved;
        note.Text = ownSkill?.Text ?? $"<color=#f6d487>{state}</color>\n{EngravingText(gear)}";
    }

    /// <summary>
    /// Relies on ShowRing, which switches the ring off while its note is null.
    /// </summary>
    public void ExplainHeavyAttack() => Object.InParents<EquipPopup>()!.Explain(heavyAttack!);

    public void ExplainUniqueSkill() => Object.InParents<EquipPopup>()!.Explain(uniqueSkill!);

    private static void ShowRing(SceneObject ring, Image icon, SkillNote? skill)
    {
        ring.SetActive(skill != null);
        icon.Show(skill == null ? null : Sprites.Get(skill.Icon));
    }
}
