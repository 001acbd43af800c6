namespace Game;

/// <summary>An item that is held as a number: its cell, and the lifetime totals that are kept of it.</summary>
public sealed record HeldItem(Balance Held, Balance? Gained = null, Balance? Spent = null)
{
    /// <summary>How many units of the cell one of it is: graded stones share the cell of the plain stone.</summary>
    public int Worth { get; init; } = 1;

    /// <summary>Its totals cut off the fraction of an amount, although its cell rounds it.</summary>
    public bool TotalsTruncate { get; init; }

    public decimal Amount => Worth == 1 ? Held.Value : Math.Truncate(Held.Value / Worth);

    public bool Has(decimal amount) => Fits(amount) && Held.Value >= Held.Round(amount * Worth);

    /// <summary>Changes the cell and books the change. Setting books nothing.</summary>
    public bool TryApply(decimal amount, MoneyApplyMode mode, bool allowNegative = false)
    {
        if (!Fits(amount) || !Held.TryApply(amount * Worth, mode, allowNegative))
            return false;
        var booked = TotalsTruncate ? Math.Truncate(amount) : amount;
        if (mode == MoneyApplyMode.Add)
            Gained?.AddSaturating(booked);
        else if (mode == MoneyApplyMode.Subtract)
            Spent?.AddSaturating(booked);
        return true;
    }

    /// <summary>Gives back what was spent. What the spent total cannot take back counts as gained.</summary>
    public bool Refund(decimal amount)
    {
        if (!Fits(amount) || !Held.TryApply(amount * Worth, MoneyApplyMode.Add))
            return false;
        if (Spent == null)
            return true;
        var undone = Math.Clamp(Spent.Value, 0, amount);
        Spent.TryApply(undone, MoneyApplyMode.Subtract);
        Gained?.AddSaturating(amount - undone);
        return true;
    }

    private bool Fits(decimal amount) => amount >= 0 && (Worth == 1 || amount <= int.MaxValue);
}
