/*
 * Turns the stored observatory level into stat modifiers by walking all stars up to it, so the
 * bonus depends on that one number alone.
 */
using static Game.Define;

namespace Game;

/// <summary>The stars of the observatory: most give dexterity, every fifth a critical stat.</summary>
public static class Observatory
{
    private const int MostDexterity = 30;

    /// <summary>
    /// Integer division raises the gain every ten levels: levels 1 to 10 give 1, 11 to 20 give 2,
    /// and from level 291 the cap of 30 holds.
    /// </summary>
    public static int GetDexIncrease(int level) => Math.Min((level - 1) / 10 + 1, MostDexterity);
}

internal sealed class ObservatoryUpgradeStat : PStatCalculator
{
    private const double CriticalRatePerStar = 0.1;
    private const double CriticalDamagePerStar = 0.2;

    public override void SumStat(PlayerStats stats)
    {
        var stars = DB_PlayerGameData.Ins.observatoryLevel.Value;
        var dexterity = 0;
        for (var level = 1; level <= stars; level++)
            dexterity += level % 5 == 0 ? 0 : Observatory.GetDexIncrease(level);
        stats.GetStat(StatString.Dexterity).Modifier += dexterity;
        // Counts the stars ending in 5, and the next line those ending in 0: 25 stars give 30 / 10
        // = 3 and 25 / 10 = 2.
        stats.GetStat(StatString.CriticalP).Modifier += (stars + 5) / 10 * CriticalRatePerStar;
        stats.GetStat(StatString.CriticalD).Modifier += stars / 10 * CriticalDamagePerStar;
    }
}
