namespace Game;

/// <summary>What a draw gave: one card of the result.</summary>
/// <param name="IsPieces">A copy that its skill cannot use any more, which became skill pieces.</param>
public readonly record struct Prize(MoneyVisualType Type, int Index, bool IsPieces = false, int Count = 1)
{
    public Rank Rank => ItemSpriteSo.GetItemRank(Type, Index);

    /// <summary>Adds up equal prizes, the best ranks first.</summary>
    public static List<Prize> Merge(IEnumerable<Prize> prizes) =>
        [
            .. prizes
                .CountBy(prize => prize)
                .Select(same => same.Key with { Count = same.Value })
                .OrderByDescending(prize => prize.Rank)
                .ThenBy(prize => (prize.Type, prize.Index)),
        ];
}
