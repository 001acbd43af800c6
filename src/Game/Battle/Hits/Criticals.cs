using Engine;

namespace Game.Battle;

/// <summary>
/// Criticals roll in phases: each whole 100 % of the rate passes one roll for sure, the rest may pass one more. The
/// first phase multiplies by the critical damage, every further one by 1.2.
/// </summary>
public static class Criticals
{
    private const int Resolution = 100_000;
    private const float FurtherPhaseFactor = 1.2f;

    /// <summary>The number of rolls in a row that pass.</summary>
    public static int Roll(float rate, int maxPhases, bool firstIsSure = false)
    {
        var phase = firstIsSure ? 1 : 0;
        while (phase < maxPhases && Chance.Int(1, Resolution) < (int)((rate - phase) * Resolution))
            phase++;
        return phase;
    }

    public static int Roll(CharacterStats attacker, in Shot shot, int maxPhases) =>
        shot.Skill == null
            ? Roll(attacker.Final(StatString.CriticalP), maxPhases)
            : Roll(attacker.Final(StatString.SCriticalP), maxPhases, shot.IsSurelyCritical);

    public static double Factor(int phase, float criticalDamage) =>
        phase < 1 ? 1 : MathF.Pow(FurtherPhaseFactor, phase - 1) * criticalDamage;

    public static DamageKind ZirerKind(int phase) =>
        phase switch
        {
            0 => DamageKind.Zirer,
            1 => DamageKind.ZirerCritical1,
            2 => DamageKind.ZirerCritical2,
            _ => DamageKind.ZirerCritical3,
        };
}
