using static Game.Define;
using static Game.Define.StatString;

namespace Game;

/// <summary>The one number that ranks a player: from the permanent stats, whatever buffs and limit mode do.</summary>
public static class BattlePower
{
    private const int Forms = DB_PlayerGameData.ZirerEvolutionCount;

    /// <summary>Keeps the power finite when damage reduction reaches 100 %.</summary>
    private const double LeastDamageTaken = 0.01;

    private static ReadOnlySpan<float> BonusByRank => [0.01f, 0.02f, 0.04f, 0.06f, 0.08f];

    public static double Of(CharacterStats stats)
    {
        var attack =
            Stat(AttackPower)
            * (1 + 0.01 * Stat(AttackSpeed))
            * (Stat(CriticalP) + 1.05)
            * (Stat(CriticalD) + 0.2)
            * (1 + 0.6 * Stat(SkillD))
            * (1 + 0.35 * Stat(SideArrowD))
            * (1 + 0.25 * Stat(PowerAttackD))
            * (1 + 0.15 * Stat(ClickD) + 0.1 * Stat(AutoClickSpeed))
            / (1 - Math.Min(0.4, Stat(Cooltime)));

        var damageTaken = Math.Max(LeastDamageTaken, 1 - 0.01 * Stat(DamageReduce));
        var durability = Math.Pow(Stat(MaxHp) * (1 + Stat(Defense) / (Stat(Defense) + 5000)) / damageTaken, 0.35);

        var elements = 0.0;
        for (var key = FireZirerD; key <= DarkZirerD; key++)
            elements += Stat(key);
        var types =
            0.35 * Stat(NormalTypeD)
            + 0.2 * Stat(TankerTypeD)
            + 0.15 * (Stat(ArcherTypeD) + Stat(ThiefTypeD) + Stat(MageTypeD));
        var companions =
            durability
            * 9
            * (1 + Stat(EDamage))
            * (1 + Math.Min(0.95, Stat(ECriticalP) + 0.05))
            * (Stat(ECriticalD) + 0.2)
            * (1 + 0.15 * elements)
            * (1 + 0.5 * Stat(DPenetration))
            * (1 + 0.15 * Stat(AddEffectP))
            * (1 + 0.2 * Stat(BuffT) + 0.15 * Stat(BadEffectT))
            * (1 + 0.8 * Stat(NormalMonsterD) + 0.2 * Stat(BossMonsterD))
            * (1 + types);

        return Math.Round((attack + companions) * PartyFactor(), 6);

        double Stat(StatString key) => stats.GetStat(key).GetFinalValue(buffed: false, isLimit: false);
    }

    /// <summary>Every companion of the party adds a bonus by rank, and from rank S on multiplies the whole.</summary>
    private static double PartyFactor()
    {
        var data = DB_PlayerGameData.Ins;
        double bonus = 0,
            factor = 1;
        foreach (var slot in data.ZirerSlot(data.zirerPreset.Value) ?? [])
        {
            var number = slot.Value;
            if (number < 0)
                continue;
            var rank = number % Forms;
            var awakening = data.GetZirerAwakeLv(number);
            bonus += BonusByRank[rank];
            if (rank == Forms - 1)
                bonus += 0.004 * awakening + 0.0005 * data.GetZirerAffinityLv(number);
            factor *= rank switch
            {
                2 => 1.25,
                3 => 1.32,
                4 => 1.4 + 0.02 * awakening,
                _ => 1,
            };
        }
        return (1 + bonus) * factor;
    }
}
