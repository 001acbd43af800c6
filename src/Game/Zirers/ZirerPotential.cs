namespace Game;

/// <summary>What opens lines of a species' potential: owning a rank, or a level of awakening.</summary>
public sealed record PotentialUnlock(int Lines, ZirerRank? Rank = null, int Awakening = 0)
{
    public bool IsMet(int number) =>
        Rank is { } rank
            ? DB_PlayerGameData.Ins.IsHaveZirer(ZirerDatabase.WithRank(number, rank))
            : DB_PlayerGameData.Ins.GetZirerAwakeLv(number) >= Awakening;
}

/// <summary>The six lines of potential that all ranks of a species share.</summary>
public static class ZirerPotential
{
    public static IReadOnlyList<PotentialUnlock> Unlocks { get; } =
    [
        new(Lines: 1, ZirerRank.S),
        new(Lines: 1, ZirerRank.SS),
        new(Lines: 2, ZirerRank.SSS),
        new(Lines: 1, Awakening: 2),
        new(Lines: 1, Awakening: 4),
    ];

    public static int UnlockedLines(int number) => Unlocks.Sum(unlock => unlock.IsMet(number) ? unlock.Lines : 0);

    public static bool IsInParty(int number) => ZirerParty.CheckSetZirerPassive(ZirerDatabase.GetGroupNumber(number));

    public static Reroll CreateReroll(int number)
    {
        var reroll = new Reroll(LinesOf(number), UnlockedLines(number), Ability_type.Zirer);
        reroll.Rolled.Add(() => ZirerBadges.CheckZirerSlot(number));
        return reroll;
    }

    private static AbilityLine[] LinesOf(int number) =>
        DB_PlayerGameData.Ins.zirerAbilityList[ZirerDatabase.GetGroupNumber(number)];
}
