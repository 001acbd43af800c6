/*
 * Works on the item that a gear page has selected and keeps no selection of its own, so Open must
 * hand over the page before anything here reads Gear. Step and Equip go through that page, while
 * Engrave and Enhance call the rules directly. GearEvent.Changed and the watch on the enchant
 * stones invalidate the view, and Redraw then reads the whole item again. When the window closes,
 * the page takes the tutorial hints back.
 */
using Engine;

namespace Game.Screens;

/// <summary>Enhances and engraves the item that a page has selected.</summary>
public sealed class GearManagePanel : RedrawnView
{
    private static readonly GuideRow[] Opened =
    [
        new([Tutorial.UpgradeWeapon], Done: false, () => Guide.Ping(GuideTarget.Enhance, 0.2f)),
        new(
            [Tutorial.WeaponEngraving, Tutorial.CoreEngraving],
            Done: false,
            () => Guide.Ping(GuideTarget.Engrave, 0.2f)
        ),
    ];

    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private GearCell preview = null!;

    [Wired]
    private Particles sparks = null!;

    [Wired]
    private Label itemName = null!,
        level = null!;

    [Wired]
    private GearFacts facts = null!;

    [Wired]
    private Label engraving = null!;

    [Wired]
    private Price engravePrice = null!;

    [Wired]
    private PushButton engraveButton = null!;

    [Wired]
    private Label nextLevel = null!;

    [Wired]
    private Price enhancePrice = null!;

    [Wired]
    private PushButton enhanceButton = null!;

    [Wired("enhanceButton")]
    private HoldButton enhanceHold = null!;

    [Wired]
    private PushButton equipButton = null!,
        potentialButton = null!;

    [Wired]
    private SceneObject prevArrow = null!,
        nextArrow = null!;

    private GearPage page = null!;

    private Gear Gear => page.Selected;

    public override void OnWake()
    {
        base.OnWake();
        enhanceHold.Action = Enhance;
        // The lambda looks up page at closing time. Passing page.Lead itself would read the field
        // now, when Open may not have set it yet.
        modal.Closed.Add(() => page.Lead(), this);
        GlobalEventModule.AddEvent(GearEvent.Changed, Invalidate, this);
        Items.Watch(MoneyVisualType.EnchantStone, Invalidate, this);
    }

    public void Open(GearPage owner)
    {
        // Set before the window opens, because a redraw reads the item through it.
        page = owner;
        modal.Open();
        Lead();
    }

    public void Step(int direction)
    {
        // The target must exist in the series, as the index is not checked here; Redraw shows an
        // arrow only where CanStep allows the move. Reveal also moves the grid behind this window.
        page.Reveal(Gear.Series.All[Gear.Number + direction]);
        // Reveal invalidates the page but not this view, which needs a call of its own.
        Invalidate();
        Lead();
    }

    public void Equip() => page.ButtonEquip();

    public void OpenPotential() => Object.InParents<EquipPopup>()!.Potential.Open(Gear);

    public void Engrave()
    {
        // The effects follow only an accepted engraving. The new state is not drawn from here but
        // through the events watched in OnWake.
        if (GearMerging.Engrave(Gear))
            Celebrate("SFX/WeaponSuccess");
    }

    protected override void Redraw()
    {
        preview.ShowSelected(Gear);
        itemName.Text = Texts.Get(Gear.NameTerm);
        level.Text = LevelText.Of(Math.Max(Gear.EffectiveLevel, 0), GearEnhancement.MaxLevel(Gear));
        facts.Show(Gear, withNext: true);
        ShowEngraving();
        ShowEnhancement();
        GearPage.ShowEquipButton(equipButton, Gear);
        potentialButton.Object.SetActive(Gear.PotentialLines.Count > 0);
        potentialButton.HasBadge = GearBadges.SuggestsPotential(Gear);
        prevArrow.SetActive(CanStep(-1));
        nextArrow.SetActive(CanStep(1));
    }

    /// <summary>
    /// Number doubles as the index in the series. Beyond either end ElementAtOrDefault gives null,
    /// which fails the pattern: from number 0, a step of -1 asks for index -1 and yields false. An
    /// item still in development fails it too.
    /// </summary>
    private bool CanStep(int direction) =>
        Gear.Series.All.ElementAtOrDefault(Gear.Number + direction) is { IsDeveloping: false };

    private void Lead()
    {
        // After a step to an item that the quest does not ask for, no button is pointed at.
        if (page.IsAtQuestItem)
            Guide.React(Opened);
    }

    private void Enhance()
    {
        if (GearEnhancement.Enhance(Gear))
            Celebrate("SFX/Touch_to_stat_up");
    }

    private void Celebrate(string sound)
    {
        SoundManager.PlayInterface(sound);
        sparks.Play();
    }

    private void ShowEngraving()
    {
        var canEngrave = GearMerging.CanEngrave(Gear);
        engraving.Text = GearDetail.EngravingText(Gear);
        engraving.Color = Gear.IsEngraved ? Palette.Rise : Palette.Quiet;
        // An engraved item needs no more copies, so the mark stands in place of the price.
        // Otherwise the spare copies are set against the needed ones, and the last argument tells
        // the price that engraving is not possible.
        if (Gear.IsEngraved)
            engravePrice.Show(Sprites.Get("mark_engraving"), "");
        else
            engravePrice.Show(
                Sprites.Get(Gear.Picture),
                $"{Gear.SpareCopies} / {GearMerging.CopiesPerStep}",
                !canEngrave
            );
        engraveButton.Words.Text = Gear.IsEngraved ? Texts.Get("Engraved") : Texts.Get("Engrave");
        engraveButton.HasBadge = canEngrave;
        // The engraved case is tested before the copies, so that a finished item is not said to
        // lack some.
        engraveButton.RefuseBecause(
            canEngrave ? null
            : Gear.IsEngraved ? Texts.Get("Engraved")
            : Texts.Format("NeedCopies", GearMerging.CopiesPerStep)
        );
    }

    private void ShowEnhancement()
    {
        var cost = GearEnhancement.CostOf(Gear);
        var canRise = GearEnhancement.CanRise(Gear);
        // Null when the item can rise; otherwise it tells an item at its highest level from one
        // that is not owned. The label and the button share it: with null, an item at level 4
        // announces level 5, and only a shortage of the currency can still refuse the press.
        var cannotRiseBecause =
            canRise ? null
            : Gear.IsOwned ? Texts.Get("GearAtMaxLevel")
            : Texts.Get("NotOwned");
        nextLevel.Text = cannotRiseBecause ?? Texts.Format("GearNextLevel", Gear.EffectiveLevel + 1);
        if (canRise)
            enhancePrice.ShowAgainstHeld(cost, "/");
        else
            enhancePrice.Show(ItemSpriteSo.GetItemSprite(cost.Type), "-");
        enhanceButton.HasBadge = GearBadges.SuggestsEnhance(Gear);
        enhanceButton.RefuseBecause(cannotRiseBecause ?? cost.Shortage);
    }
}
