/*
 * Lists the refinery's prizes with their chances and sells the picked number of rolls. Redraw
 * fills the list and sets the picker's limit, and the picker reports its quantity to ShowPrice,
 * which prices or refuses the button.
 */
using Engine;

namespace Game.Screens;

/// <summary>The refinery's prizes with their chances, and how many rolls to buy.</summary>
public sealed class RefineryPage : RedrawnView
{
    [Wired]
    private ItemSlot[] prize = null!;

    [Wired]
    private Label[] prizeName = null!,
        chance = null!;

    [Wired]
    private QuantityPicker picker = null!;

    [Wired]
    private PushButton refineButton = null!;

    [Wired]
    private Price price = null!;

    [Wired]
    private Particles sparks = null!;

    public void Refine()
    {
        Rewards.Show(Refinery.Roll(picker.Quantity));
        SoundManager.PlayInterface("SFX/EnchantSuccess");
        sparks.Play();
        Invalidate();
    }

    protected override void Redraw()
    {
        // Slots, names and chances are matched by position, so each array needs an entry for every
        // prize.
        foreach (var (i, (reward, weight)) in Refinery.Prizes().Index())
        {
            // The amount is written beside the name instead.
            prize[i].Show(reward with { Amount = 0 });
            prizeName[i].Text = $"{ItemTexts.Name(reward.Type)} x{ItemTexts.Amount(reward.Type, reward.Amount)}";
            // 100.0 keeps the division out of whole numbers: a weight of 7 in 10,000 gives 0.07.
            chance[i].Text = NumberText.Percent(100.0 * weight / Refinery.TotalWeight, 2);
        }
        // Starting from the current quantity keeps the player's choice across redraws.
        picker.Show(Refinery.MostRolls, ShowPrice, start: picker.Quantity);
    }

    private void ShowPrice(int rolls)
    {
        var cost = Refinery.RollCost.Times(rolls);
        price.Show(cost);
        refineButton.RefuseBecause(cost.Shortage);
    }
}
