using Engine;

namespace Game;

/// <summary>A price in one item. Golden jewels can be asked about, but only the server takes them.</summary>
/// <param name="Sink">Where diamonds are booked; other items ignore it.</param>
public readonly record struct Cost(MoneyVisualType Type, decimal Amount, DiaSpendSource Sink = DiaSpendSource.Etc)
{
    public bool CanPay => Amount == 0 || Items.Of(Type)?.Has(Amount) == true;

    /// <summary>What a refusal says: which item is missing, and how many. Null when the player can pay.</summary>
    public string? Shortage =>
        CanPay
            ? null
            : Texts.Format(
                "ItemShortage",
                ItemTexts.Name(Type),
                ItemTexts.Amount(Type, Math.Ceiling(Amount - Items.Amount(Type)))
            );

    /// <summary>How many times the player could pay it.</summary>
    public int AffordableCount =>
        Amount <= 0 ? int.MaxValue : (int)Math.Clamp(Items.Amount(Type) / Math.Max(Amount, 1), 0, int.MaxValue);

    private int Diamonds => decimal.ToInt32(Math.Min(Math.Round(Amount, MidpointRounding.AwayFromZero), int.MaxValue));

    public Cost Times(int count) => this with { Amount = Amount * count };

    /// <summary>False, and nothing is taken, when the player has too little.</summary>
    public bool Pay()
    {
        if (Amount == 0)
            return true;
        if (!CanPay || Type == MoneyVisualType.GoldenJewel)
            return false;
        return Type == MoneyVisualType.Diamond
            ? GameManager.SpendDiamond(Diamonds, Sink)
            : GameManager.Change(Type, Amount, MoneyApplyMode.Subtract);
    }

    /// <summary>Undoes a payment, in the ledgers too.</summary>
    public bool Refund() =>
        Type switch
        {
            _ when Amount <= 0 => Amount == 0,
            MoneyVisualType.GoldenJewel => false,
            MoneyVisualType.Diamond => GameManager.RefundDiamondSpend(Diamonds, Sink),
            _ => Items.Of(Type)?.Refund(Amount) == true,
        };
}
