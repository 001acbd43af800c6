/*
 * Shows the armor set's current step beside the following one, with penetration, attack and
 * defense as percentages.
 */
using Engine;

namespace Game.Screens;

/// <summary>What the five pieces of armor give together, now and at their next step.</summary>
public sealed class ArmorSetPanel : Component
{
    [Wired]
    private Label setStep = null!,
        nextSet = null!;

    [Wired]
    private StatRow setPenetration = null!,
        setAttack = null!,
        setDefense = null!;

    public void Redraw()
    {
        var now = ArmorPiece.SetStep;
        // Past the last row the lookup gives null and next falls back to now. That equality then
        // selects the maximum-level text below, and each stat row shows the same value twice.
        var next = ArmorGrowthStepData.Table.ElementAtOrDefault(ArmorPiece.LowestStepIndex + 1) ?? now;
        setStep.Text = now.Label;
        nextSet.Text = next == now ? Texts.Get("GearAtMaxLevel") : Texts.Format("ArmorSetNext", next.Label);
        Show(setPenetration, now.SetPenetration, next.SetPenetration);
        Show(setAttack, now.SetAttack, next.SetAttack);
        Show(setDefense, now.SetDefense, next.SetDefense);
    }

    private static void Show(StatRow row, float now, float next) =>
        row.Show(NumberText.Percent(now), NumberText.Percent(next));
}
