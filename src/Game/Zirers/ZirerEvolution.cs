namespace Game;

/// <summary>Turns spare copies of a companion into one of its next rank.</summary>
public static class ZirerEvolution
{
    private const int CopiesPerRank = 5;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>The spare copies that the next step takes: an evolution or, at the top rank, an awakening.</summary>
    public static int CopiesNeeded(int number) =>
        ZirerDatabase.IsSSS(number) ? ZirerAwakeningData.GetRequiredCount(number) : CopiesPerRank;

    public static bool CanEvolve(int number) =>
        !ZirerDatabase.IsSSS(number) && Data.GetZirerCount(number) >= CopiesPerRank;

    public static bool CanEvolveAny()
    {
        for (var number = 0; number < ZirerDatabase.ZirerTotalCount; number++)
        {
            if (CanEvolve(number))
                return true;
        }
        return false;
    }

    public static bool EvolutionZirer(int number)
    {
        if (!CanEvolve(number))
            return false;
        Evolve(number, times: 1);
        return true;
    }

    /// <summary>
    /// From the lowest rank up, so that new copies evolve further. Returns what came of it, the highest rank first.
    /// </summary>
    public static List<Reward> AllEvolutionZirer()
    {
        var numbers = Enumerable.Range(0, ZirerDatabase.ZirerTotalCount);
        int[] before = [.. numbers.Select(Data.GetZirerCount)];
        foreach (var number in numbers.Where(CanEvolve))
            Evolve(number, Data.GetZirerCount(number) / CopiesPerRank);
        return
        [
            .. from number in numbers
            let gained = Data.GetZirerCount(number) - before[number]
            where gained > 0
            orderby ZirerDatabase.GetZirerRank(number) descending
            select new Reward(MoneyVisualType.Zirer, gained, number),
        ];
    }

    private static void Evolve(int number, int times)
    {
        Data.zirerEvolution[number].Value -= times * CopiesPerRank;
        Zirers.GiveZirer(number + 1, times);
        Missions.Report(Deed.EvolveZirer, times);
    }
}
