/*
 * Keeps the number of one selected sub-arrow and draws all tiles, the shared bonuses and the
 * details of the selection from SubArrows. Clicks, purchases and changes of the two watched
 * currencies end in Invalidate, and Redraw then reads everything again. The raise button runs
 * Raise, and SubArrows.NextStep decides whether that unlocks, adds a level or adds a tier. After a
 * selection or a purchase, NextControl points the tutorial at the control to use next.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>The page of the sub-arrows. One button unlocks the selected one, and raises its level or tier.</summary>
public sealed class SubArrowTap : RedrawnView
{
    private static readonly GuideRow[] Equipped = [new([Tutorial.EquipSidebArrow], Done: true, Guide.ClaimOnReturn)];

    [Wired]
    private SubArrowItem[] arrow = null!;

    [Wired]
    private Label[] arrowName = null!;

    [Wired]
    private SubArrowBonusPanel bonuses = null!;

    [Wired]
    private SubArrowItem preview = null!;

    [Wired]
    private Label selectedName = null!,
        description = null!;

    [Wired]
    private StatRow damage = null!,
        cooldown = null!;

    [Wired]
    private Label requirement = null!;

    [Wired]
    private Price price = null!;

    [Wired("price")]
    private ItemInfoButton priceInfo = null!;

    [Wired]
    private PushButton equipArrowButton = null!,
        raiseButton = null!;

    [Wired("raiseButton")]
    private BaseHoldButton raiseHold = null!;

    private int selected;

    private GuideRow[] NextControl => [new([Tutorial.EquipSidebArrow], Done: false, PingNextControl)];

    /// <summary>
    /// Null means that no lock stands in the way: the sub-arrow has a tier already or is on offer.
    /// Otherwise sub-arrow 0 names the job that opens it, and the others name sub-arrow 0 with the
    /// tier it has to reach.
    /// </summary>
    private string? LockedBecause =>
        SubArrows.Tier(selected) > 0 || SubArrows.IsOffered(selected) ? null
        : selected == 0 ? JobTexts.OpensWith(SubArrows.FirstJob)
        : Texts.Format("SubUnlock1", Texts.Get(SubArrows.Table[0].name), $"T{SubArrows.TierThatOpensOthers}");

    public override void OnWake()
    {
        base.OnWake();
        // A negative Equipped would break the array lookups in Redraw, so the selection then
        // starts at 0.
        selected = Math.Max(SubArrows.Equipped, 0);
        raiseHold.Action = Raise;
        foreach (var (number, tile) in arrow.Index())
            tile.Cell.Clicked.Add(() => Select(number), this);
        Items.Watch(MoneyVisualType.SubArrowCost, Invalidate, this);
        Items.Watch(MoneyVisualType.BeyondStone, Invalidate, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Guide.React(NextControl);
    }

    public void ButtonEquip()
    {
        // The action equips what was selected at the press, even if the selection changes before
        // ActOutsideFight runs it.
        var number = selected;
        StageManager.ActOutsideFight(() =>
        {
            if (!SubArrows.Equip(number))
                return;
            SoundManager.PlayInterface("SFX/Select_Sound");
            Invalidate();
            Guide.React(Equipped);
        });
    }

    protected override void Redraw()
    {
        foreach (var (number, tile) in arrow.Index())
        {
            tile.Show(number);
            tile.Cell.IsSelected = number == selected;
            tile.Cell.IsNew = SubArrows.IsUnlockable(number);
            arrowName[number].Text = Texts.Get(SubArrows.Table[number].name);
        }
        bonuses.Show();
        preview.Show(selected);
        // Reads the label that the loop has just filled, so the loop has to come first.
        selectedName.Text = arrowName[selected].Text;
        description.Text = Texts.Get(SubArrows.Table[selected].name + "Info");
        damage.Show(Texts.Format("ShareOfAttack", NumberText.Percent(SubArrows.SubArrowDam(selected), 2)));
        cooldown.Show(Texts.Format("SecondsShort", NumberText.Decimal(SubArrows.Cooldown(selected))));
        GearPage.ShowEquipButton(equipArrowButton, SubArrows.Tier(selected) > 0, SubArrows.Equipped == selected);
        ShowNextStep();
    }

    private void PingNextControl()
    {
        // A locked selection sends the player to the first tile, since its tier opens the others.
        // A tier of 0 without a lock points at the raise button, and a higher tier at the equip
        // button.
        if (LockedBecause != null)
            Guide.Ping(arrow[0]);
        else
            Guide.Ping(SubArrows.Tier(selected) == 0 ? GuideTarget.RaiseSubArrow : GuideTarget.EquipSubArrow, 0.2f);
    }

    private void Select(int number)
    {
        selected = number;
        Invalidate();
        Guide.React(NextControl);
    }

    /// <summary>Holding buys only levels: an unlocking and a tier take a press of their own.</summary>
    private void Raise()
    {
        // Read before the purchase, which can change the next step; the sound and the hold check
        // need the step that was bought.
        var step = SubArrows.NextStep(selected);
        if (!SubArrows.Raise(selected))
            return;
        // The hold goes on only if a level was bought and another level follows. When the last
        // level before a tier is bought, NextStep becomes Tier, and the hold ends before it would
        // pay for that as well.
        if (step != SubArrowStep.Level || SubArrows.NextStep(selected) != step)
            raiseHold.StopHold();
        SoundManager.PlayInterface(step == SubArrowStep.Level ? "SFX/Touch_to_stat_up" : "SFX/UnlockSFX");
        arrow[selected].Celebrate();
        Invalidate();
        Guide.React(NextControl);
    }

    private void ShowNextStep()
    {
        var (step, cost) = (SubArrows.NextStep(selected), SubArrows.CostOf(selected));
        requirement.Text = LockedBecause ?? "";
        price.Object.SetActive(step != SubArrowStep.None);
        price.ShowAgainstHeld(cost, "/");
        priceInfo.Explains = cost.Type;
        raiseButton.Kind = step == SubArrowStep.Tier ? ButtonKind.Teal : ButtonKind.Gold;
        raiseButton.Words.Text = step switch
        {
            SubArrowStep.Unlock => Texts.Get("Unlock"),
            SubArrowStep.Level => Texts.Get("Enhance"),
            SubArrowStep.Tier => Texts.Get("Upgrade"),
            _ => "MAX",
        };
        raiseButton.HasBadge = SubArrows.IsUnlockable(selected);
        // The reasons go from final to passing: nothing left to buy, then the lock, then the
        // missing currency. A null at the end leaves the button usable.
        raiseButton.RefuseBecause(
            step == SubArrowStep.None ? Texts.Get("GearAtMaxLevel") : LockedBecause ?? cost.Shortage
        );
    }
}
