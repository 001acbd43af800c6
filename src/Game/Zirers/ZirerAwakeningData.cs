using static Game.Define;

namespace Game;

/// <summary>What awakening gives. The level belongs to the species, and counts for its rank SSS alone.</summary>
public static class ZirerAwakeningData
{
    private const int MaxLevel = 10;

    public static float GetAtkPowerValueByLv(int level)
    {
        var step = level switch
        {
            < 2 => 0,
            < 7 => 0.5f,
            < MaxLevel => 2,
            _ => 3,
        };
        return QVGameSetting.Ins.f_zirer_awaken * Math.Clamp(level, 0, MaxLevel) + 1 + step;
    }

    public static float GetZirerAwakenAtkPowerValue(int number) => GetAtkPowerValueByLv(Level(number));

    public static float SpeedFactor(int number) => 1 + From(number, 1, 0.3f) + From(number, 6, 0.2f);

    public static float CooldownFactor(int number) => 1 - From(number, 5, 0.2f) - From(number, MaxLevel, 0.15f);

    /// <summary>What a companion in the party adds to the criticals of all companions.</summary>
    public static void ApplyPlayerStats(PlayerStats stats, int number)
    {
        stats.GetStat(StatString.ECriticalP).Modifier += From(number, 3, 0.1f) + From(number, 8, 0.2f);
        stats.GetStat(StatString.ECriticalD).Modifier += From(number, 4, 0.2f) + From(number, 9, 0.2f);
    }

    private static int Level(int number) =>
        ZirerDatabase.IsSSS(number) ? DB_PlayerGameData.Ins.GetZirerAwakeLv(number) : 0;

    private static float From(int number, int level, float amount) => Level(number) >= level ? amount : 0;
}
