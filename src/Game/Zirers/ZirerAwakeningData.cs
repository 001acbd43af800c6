namespace Game;

/// <summary>What one level of awakening costs, and what it adds to the lower ones, as fractions.</summary>
public sealed record AwakeningStep(
    int Copies,
    float Power = 0,
    float Speed = 0,
    float CooldownCut = 0,
    float CriticalRate = 0,
    float CriticalDamage = 0
);

/// <summary>Awakening spends spare copies of rank SSS. The level is the species', and counts for SSS alone.</summary>
public static class ZirerAwakeningData
{
    public const int MaxLevel = DB_PlayerGameData.ZirerMaxAwakenLevel;

    /// <summary>From level 1 on.</summary>
    public static IReadOnlyList<AwakeningStep> Steps { get; } =
    [
        new(Copies: 1, Speed: 0.3f),
        new(Copies: 2, Power: 0.5f),
        new(Copies: 3, CriticalRate: 0.1f),
        new(Copies: 5, CriticalDamage: 0.2f),
        new(Copies: 7, CooldownCut: 0.2f),
        new(Copies: 10, Speed: 0.2f),
        new(Copies: 12, Power: 1.5f),
        new(Copies: 14, CriticalRate: 0.2f),
        new(Copies: 16, CriticalDamage: 0.2f),
        new(Copies: 20, Power: 1, CooldownCut: 0.15f),
    ];

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>The power that all levels give alike, beside their <see cref="Steps"/>.</summary>
    public static float EvenBonus(int level) => QVGameSetting.Ins.f_zirer_awaken * Math.Clamp(level, 0, MaxLevel);

    public static float GetAtkPowerValueByLv(int level) => EvenBonus(level) + 1 + Sum(level, step => step.Power);

    public static float GetZirerAwakenAtkPowerValue(int number) => GetAtkPowerValueByLv(Level(number));

    public static float SpeedFactor(int number) => 1 + Sum(Level(number), step => step.Speed);

    public static float CooldownFactor(int number) => 1 - Sum(Level(number), step => step.CooldownCut);

    /// <summary>What a companion in the party adds to the criticals of all companions.</summary>
    public static void ApplyPlayerStats(PlayerStats stats, int number)
    {
        stats.GetStat(StatString.ECriticalP).Modifier += Sum(Level(number), step => step.CriticalRate);
        stats.GetStat(StatString.ECriticalD).Modifier += Sum(Level(number), step => step.CriticalDamage);
    }

    public static bool IsAtMax(int number) => Data.GetZirerAwakeLv(number) >= MaxLevel;

    public static int GetRequiredCount(int number) =>
        Steps[Math.Clamp(Data.GetZirerAwakeLv(number), 0, MaxLevel - 1)].Copies;

    public static bool CanAwakenLevelUp(int number) =>
        ZirerDatabase.IsSSS(number) && !IsAtMax(number) && Data.GetZirerCount(number) >= GetRequiredCount(number);

    public static bool Awaken(int number)
    {
        if (!CanAwakenLevelUp(number))
            return false;
        Data.zirerEvolution[number].Value -= GetRequiredCount(number);
        Data.AwakenLevelUp(number);
        ZirerBadges.CheckZirerSlot(number);
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        return true;
    }

    /// <summary>0 below rank SSS.</summary>
    public static int Level(int number) => ZirerDatabase.IsSSS(number) ? Data.GetZirerAwakeLv(number) : 0;

    private static float Sum(int level, Func<AwakeningStep, float> amountOf)
    {
        var sum = 0f;
        for (var i = 0; i < Math.Min(level, MaxLevel); i++)
            sum += amountOf(Steps[i]);
        return sum;
    }
}
