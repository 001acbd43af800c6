using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>What the first clear of a stage pays.</summary>
public static class StageClearRewards
{
    private const int Diamonds = 30;

    /// <summary>Items of the stage's drop table, and how many drops' worth of each.</summary>
    private static readonly (MoneyVisualType Item, int Drops)[] DropMultiples =
    [
        (Gold, 30),
        (Exp, 30),
        (EnchantStone, 10),
        (SpiritStone, 5),
        (Part, 3),
    ];

    // csharpier-ignore
    private static readonly Reward[] TicketCycle =
    [
        new(ZirerSummonTicket, 10),
        new(WeaponSummonTicket, 5), new(CoreSummonTicket, 5), new(SkillNormalSummonTicket, 5), new(PartSummonTicket, 5),
        new(WeaponSummonTicket, 5), new(CoreSummonTicket, 5), new(SkillNormalSummonTicket, 5), new(PartSummonTicket, 5),
        new(Diamond, 150),
    ];

    /// <param name="cleared">The index of the stage that was cleared.</param>
    /// <param name="next">
    /// The index of the stage that is played next: the same one while a chapter's boss is due.
    /// </param>
    public static Reward[] Of(int cleared, int next) =>
        [
            .. DropMultiples.Select(row => new Reward(row.Item, Drops.AmountOf(row.Item, cleared) * row.Drops)),
            new(Diamond, Diamonds),
            TicketCycle[next % TicketCycle.Length],
        ];
}
