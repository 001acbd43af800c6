namespace Game;

/// <summary>An amount of one item: what is paid to the player, and what a slot shows.</summary>
/// <param name="Index">Which bow, castle part, skill, companion, skin, frame or costume; -1 for other items.</param>
public readonly record struct Reward(Define.MoneyVisualType Type, decimal Amount, int Index = -1)
{
    public Reward Times(int count) => this with { Amount = Amount * count };
}
