using System.Numerics;
using Engine;

namespace Game;

/// <summary>A saved int, long or decimal, seen as a decimal that never leaves the range of its cell.</summary>
public abstract class Balance(decimal min, decimal max, bool isWhole)
{
    public abstract decimal Value { get; protected set; }

    public static implicit operator Balance(DB_PrefInt cell) => new InCell<int>(cell);

    public static implicit operator Balance(DB_PrefLong cell) => new InCell<long>(cell);

    public static implicit operator Balance(DB_PrefDecimal cell) => new InCell<decimal>(cell);

    /// <summary>The amount as this cell counts it: whole cells round halves away from zero.</summary>
    public decimal Round(decimal amount) => isWhole ? Math.Round(amount, MidpointRounding.AwayFromZero) : amount;

    /// <summary>False, and no change, when there is too little or the result does not fit the cell.</summary>
    public bool TryApply(decimal amount, MoneyApplyMode mode, bool allowNegative = false)
    {
        amount = Round(amount);
        if (amount < 0 || amount > max)
            return false;
        decimal? result = mode switch
        {
            MoneyApplyMode.Add when Value <= max - amount => Value + amount,
            MoneyApplyMode.Subtract when Value >= (allowNegative ? min + amount : amount) => Value - amount,
            MoneyApplyMode.Set => amount,
            _ => null,
        };
        if (result is { } value)
            Value = value;
        return result != null;
    }

    /// <summary>For lifetime totals, which stop at the limit of their cell instead of refusing a grant.</summary>
    public void AddSaturating(decimal amount)
    {
        if (amount > 0 && !TryApply(amount, MoneyApplyMode.Add))
            Value = max;
    }

    /// <summary>Calls back after every write, until the life ends or the returned action is run.</summary>
    public abstract Action Watch(Action changed, IDestroyable? life);

    private sealed class InCell<T>(DB_Pref<T> cell)
        : Balance(decimal.CreateChecked(T.MinValue), decimal.CreateChecked(T.MaxValue), typeof(T) != typeof(decimal))
        where T : INumber<T>, IMinMaxValue<T>
    {
        public override decimal Value
        {
            get => decimal.CreateChecked(cell.Value);
            protected set => cell.Value = T.CreateChecked(value);
        }

        public override Action Watch(Action changed, IDestroyable? life)
        {
            Action<T> listener = _ => changed();
            cell.reporter.Add(listener, life);
            return () => cell.reporter.Remove(listener);
        }
    }
}
