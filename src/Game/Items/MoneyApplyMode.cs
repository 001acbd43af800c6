namespace Game;

/// <summary>What a grant does with its amount.</summary>
public enum MoneyApplyMode
{
    Add,
    Subtract,
    Set,
}
