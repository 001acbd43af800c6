using Engine;
using static Game.Define.StatString;

namespace Game;

/// <summary>How much of a stat the fight counts. What is beyond has no effect, so nobody should pay for it.</summary>
public static class StatLimits
{
    public const int ArrowCriticals = 4;
    public const int SkillCriticals = 3;
    public const double CooldownReduction = 0.4;

    private const int ShotsPerSecond = 10;

    /// <summary>In the unit of the stat's value; null for one that always counts.</summary>
    public static double? Of(StatString stat) =>
        stat switch
        {
            _ when StatManager.Instance.Stats.GetStat(stat).IsConverted => null,
            CriticalP => ArrowCriticals,
            SCriticalP or ECriticalP => SkillCriticals,
            AttackSpeed => 100 * ShotsPerSecond,
            Cooltime => CooldownReduction,
            DPenetration => Math.Ceiling(FullPenetration(Assets.Get<MonsterStatSO>().MaxDefense)),
            _ => null,
        };

    /// <summary>The penetration that leaves a monster no defence.</summary>
    public static double FullPenetration(double defense) => Math.Log10(defense + 1) * 1000;

    /// <summary>Whether the player has all that counts without any buff.</summary>
    public static bool IsReached(StatString stat) =>
        Of(stat) is { } limit && StatManager.Instance.Stats.GetStat(stat).GetFinalValue(buffed: false) >= limit;

    /// <summary>What a screen that sells a stat writes in place of the next value.</summary>
    public static string NextText(StatString stat, string next) => IsReached(stat) ? Texts.Get("StatNoEffect") : next;

    /// <summary>A bonus that the player does not have yet: it says when it would have no effect.</summary>
    public static string OfferText(StatString stat, string bonus) =>
        IsReached(stat) ? $"{bonus} ({Texts.Get("StatNoEffect")})" : bonus;
}
