namespace Game;

/// <param name="Diamonds">Paid in place of a relic of which the player has all copies; else 0.</param>
public sealed record RelicDraw(int Number, int Diamonds);

/// <summary>Trades cube energy for a random relic of a chosen grade.</summary>
public static class Lab
{
    private static readonly int[] Prices = [3, 5, 15, 100, 500, 1000, 2000];
    private static readonly int[] DuplicateDiamonds = [10, 15, 20, 100, 1000, 2000, 4000];

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static Cost PriceOf(Rank grade) => new(MoneyVisualType.CubeEnergy, Prices[(int)grade]);

    /// <summary>Null when the player cannot pay.</summary>
    public static RelicDraw? Buy(Rank grade)
    {
        int[] candidates = [.. Relics.Table.Index().Where(row => row.Item.rarity == grade).Select(row => row.Index)];
        if (candidates.Length == 0 || !PriceOf(grade).Pay())
            return null;
        var number = candidates[SeedOf(grade).Int(0, candidates.Length)];
        var diamonds = Relics.Give(number, DuplicateDiamonds[(int)grade]);
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryRelicChange);
        return new RelicDraw(number, diamonds);
    }

    private static RandomSeed SeedOf(Rank grade) =>
        grade switch
        {
            Rank.C => Data.cRelicSeed,
            Rank.B => Data.bRelicSeed,
            Rank.A => Data.aRelicSeed,
            Rank.S => Data.sRelicSeed,
            Rank.SS => Data.ssRelicSeed,
            Rank.SSS => Data.sssRelicSeed,
            _ => Data.dRelicSeed,
        };
}
