using Engine;

namespace Game.Screens;

/// <summary>What the player holds of a material against what it costs, and where more is found.</summary>
public sealed class MaterialLine : Component
{
    [Wired]
    private ItemSlot slot = null!;

    [Wired]
    private Label amounts = null!,
        sources = null!;

    /// <summary>"Held / price", the first in another colour while it is too little.</summary>
    public static string FormatCost(Cost cost, string lackingColor, string separator = " / ", int decimals = 1)
    {
        var held = ItemTexts.Short(Items.Amount(cost.Type), decimals);
        if (!cost.CanPay)
            held = $"<color={lackingColor}>{held}</color>";
        return held + separator + ItemTexts.Short(cost.Amount, decimals);
    }

    public void Show(Cost cost)
    {
        slot.Show(new Reward(cost.Type, cost.Amount));
        slot.Cell.Amount = "";
        amounts.Text = FormatCost(cost, "lacking");
        sources.Text = ItemTexts.Sources(cost.Type);
    }
}
