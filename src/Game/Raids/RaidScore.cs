using Engine;

namespace Game;

/// <summary>
/// The damage of a raid run, and the tier that it has reached. A tier takes as much damage as a monster at the end of
/// the chapter of its number has health.
/// </summary>
public sealed class RaidScore
{
    public const int MaxTier = 30;

    private BigNumber tierStart;
    private BigNumber tierHp = BigNumber.FromDouble(RowOf(1).Hp);

    public BigNumber TotalDamage { get; private set; }
    public int Tier { get; private set; } = 1;

    /// <summary>Within the tier, from 0 to 1.</summary>
    public float Progress =>
        Tier == MaxTier ? 1 : (float)Math.Clamp(((TotalDamage - tierStart) / tierHp).ToDouble(), 0, 1);

    /// <summary>The stats that a tier, or a step of the boss's attack, stands for.</summary>
    public static MonsterStatData RowOf(int step) =>
        Assets.Get<MonsterStatSO>().GetMonsterStat(Math.Min(step, MaxTier), Stages.StagePerChapter);

    /// <summary>The tier of a stored score; 0 without one.</summary>
    public static int TierOf(float stored)
    {
        var score = new RaidScore();
        score.Add(BigNumber.FromFloat(stored));
        return stored > 0 ? score.Tier : 0;
    }

    public void Add(BigNumber damage)
    {
        TotalDamage += damage;
        while (Tier < MaxTier && TotalDamage >= tierStart + tierHp)
        {
            tierStart += tierHp;
            tierHp = BigNumber.FromDouble(RowOf(++Tier).Hp);
        }
    }
}
