using Engine;

namespace Game;

/// <summary>How hard a companion hits, as factors on the archer's attack power.</summary>
public static class ZirerPowers
{
    // The skills of these two strengthen their normal attacks, so spirit fighting counts for them too.
    private const int Frenzy = 89;
    private const int WorldAlteringRupture = 149;

    private static ZirerAttackDataSO Table => Assets.Get<ZirerAttackDataSO>();
    private static float FightingFactor => Fighting.IsOn ? Fighting.ApplyDamage : 1;
    private static float DamageBonus => StatManager.Instance.Stats.Final(StatString.EDamage);

    /// <summary>The attack of the held weapon, else that of the species.</summary>
    public static ZirerAttackData GetZirerNormalAttackData(int number) =>
        ZirerWeapons.HeldBy(number)?.AttackAt(ZirerWeapons.SlotLevel(number))
        ?? Table.Attacks[ZirerDatabase.GetGroupNumber(number)];

    /// <summary>The power of the attack and the rank alone.</summary>
    public static float GetZirerNormalAtkPowerUI(int number) =>
        GetZirerNormalAttackData(number).Power * RankFactor(number);

    public static float GetZirerNormalSubAtkPowerUI(int number) =>
        GetZirerNormalAttackData(number).SubPower * RankFactor(number);

    public static double GetZirerNormalAtkPower(int number) => AttackPower(number, GetZirerNormalAtkPowerUI(number));

    public static double GetZirerSubAtkPower(int number) => AttackPower(number, GetZirerNormalSubAtkPowerUI(number));

    /// <param name="skillValue">One of the power values of the companion's active skill.</param>
    public static double GetZirerActiveSkillPower(int number, float skillValue) =>
        (number is Frenzy or WorldAlteringRupture ? FightingFactor : 1)
        * (GrowthOf(number) * (ZirerWeapons.BonusOf(number).SkillPower + skillValue) + DamageBonus);

    /// <summary>What affinity and awakening make of each point of power.</summary>
    public static float GrowthOf(int number) =>
        ZirerAffinityLevelData.GetBoundMultiplier(number) * ZirerAwakeningData.GetZirerAwakenAtkPowerValue(number);

    /// <summary>A power as screens write it.</summary>
    public static int InPercent(double power) => (int)Math.Round(power * 100);

    private static float RankFactor(int number) => Table.PowerByRank[(int)ZirerDatabase.GetZirerRank(number)];

    private static float AttackPower(int number, float power)
    {
        if (ZirerDatabase.IsSSS(number))
            power = GrowthOf(number) * (ZirerWeapons.BonusOf(number).AttackPower + power);
        return (power + DamageBonus) * FightingFactor;
    }
}
