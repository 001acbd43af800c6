/*
 * Asks the player before copies and stones are merged into a random SSS item. Open stores the
 * series and shows what it costs, and Confirm merges that stored series, so Open has to come
 * first. GearMerging owns the costs and the rules.
 */
using Engine;

namespace Game.Screens;

/// <summary>Confirms the merge that ends in a random SSS item.</summary>
public sealed class TopMergePanel : Component
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private ItemSlot copies = null!,
        stones = null!;

    [Wired]
    private Label question = null!,
        held = null!;

    private GearSeries series = null!;

    public void Open(GearSeries merged)
    {
        series = merged;
        var cost = GearMerging.TopMergeCost(series);
        var gear = series.All[GearMerging.LastOrdinaryNumber];
        modal.Open();
        copies.Show(new Reward(series.Item, GearMerging.CopiesPerStep, gear.Number));
        stones.Show(new Reward(cost.Type, cost.Amount));
        question.Text = series.IsBow ? Texts.Get("SSSSynthesisInfo") : Texts.Get("SSSSynthesisInfo2");
        held.Text = Texts.Format("SSSSynthesisHeld", gear.SpareCopies, ItemTexts.Held(cost.Type));
        // Too little material changes only the colour here; Confirm can still be called and relies
        // on the answer of MergeToTop.
        held.Color = GearMerging.CanMergeToTop(series) ? Palette.Quiet : Palette.Lacking;
    }

    public void Confirm()
    {
        modal.Close();
        // Null means that nothing was merged, so no reward is shown.
        if (GearMerging.MergeToTop(series) is not { } gained)
        {
            Refusal.Show(Texts.Get("ErrorMaterial"));
            return;
        }
        SoundManager.PlayInterface("SFX/RevealLegend");
        Rewards.Show(gained);
    }
}
