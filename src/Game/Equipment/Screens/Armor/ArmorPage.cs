using Engine;

namespace Game.Screens;

/// <summary>Shows the five pieces and their set bonus. They grow at the territory's blacksmith.</summary>
public sealed class ArmorPage : Component
{
    [Wired]
    private JobEquip[] piece = null!;

    [Wired]
    private Label setStep = null!;

    [Wired]
    private Label nextSet = null!;

    [Wired]
    private StatRow setPenetration = null!;

    [Wired]
    private StatRow setAttack = null!;

    [Wired]
    private StatRow setDefense = null!;

    public override void OnEnable()
    {
        base.OnEnable();
        foreach (var (row, armor) in piece.Zip(ArmorPiece.All))
            row.Show(armor);
        var now = ArmorPiece.SetStep;
        var next = ArmorGrowthStepData.Table.ElementAtOrDefault(ArmorPiece.LowestStepIndex + 1) ?? now;
        setStep.Text = now.Label;
        nextSet.Text = next == now ? Texts.Get("GearAtMaxLevel") : Texts.Format("ArmorSetNext", next.Label);
        Show(setPenetration, now.SetPenetration, next.SetPenetration);
        Show(setAttack, now.SetAttack, next.SetAttack);
        Show(setDefense, now.SetDefense, next.SetDefense);
    }

    private static void Show(StatRow row, float now, float next) =>
        row.Show("+" + FloatText.Percent(now), "+" + FloatText.Percent(next));
}
