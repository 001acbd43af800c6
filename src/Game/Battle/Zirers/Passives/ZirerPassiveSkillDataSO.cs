using Engine;
using static Game.Define;

namespace Game.Battle;

/// <summary>The passives of the companions. Each is a list of effects.</summary>
public sealed class ZirerPassiveSkillDataSO
{
    /// <summary>Of every species at ranks B and A.</summary>
    public PassiveEffect[][] Common { get; init; } = [];

    /// <summary>From rank S on, in the order of the species.</summary>
    public PassiveEffect[][] BySpecies { get; init; } = [];

    /// <summary>What a weapon, by its number, puts in the place of its holder's passive.</summary>
    public Dictionary<int, PassiveEffect[]> ByWeapon { get; init; } = [];

    public static bool IsCommon(int number) => ZirerDatabase.GetZirerRank(number) < ZirerRank.S;

    public static PassiveEffect[] Of(int number)
    {
        var table = Assets.Get<ZirerPassiveSkillDataSO>();
        return IsCommon(number)
            ? table.Common[(int)ZirerDatabase.GetZirerRank(number)]
            : ZirerWeapons.OverrideOf(number, table.ByWeapon) ?? table.BySpecies[ZirerDatabase.GetGroupNumber(number)];
    }
}

/// <summary>One thing that a passive does. It serves every unit of its species, so it keeps no state.</summary>
public abstract class PassiveEffect
{
    /// <summary>Its strength as the player reads it, at ranks S, SS and SSS; or one value for all.</summary>
    public float[] Values { get; init; } = [0];

    /// <summary>Runs after every other stat source.</summary>
    public virtual void ApplyStat(PlayerStats stats, int number) { }

    /// <summary>The sentences that tell what it does for a companion.</summary>
    public abstract IEnumerable<string> Describe(int number);

    public float Value(int number) => AtRank(Values, number);

    public float Share(int number) => Value(number) * 0.01f;

    protected static float AtRank(float[] values, int number) =>
        values[Math.Clamp(ZirerDatabase.GetZirerRank(number) - ZirerRank.S, 0, values.Length - 1)];

    protected static string Names(StatusEffectType[] statuses) =>
        string.Join(", ", statuses.Select(status => Texts.Get(status.ToString())));

    /// <summary>An empty list asks for nothing.</summary>
    protected static bool HasAny(Enemy? enemy, StatusEffectType[] statuses)
    {
        foreach (var status in statuses)
        {
            if (enemy?.monsterEntity.statusEffectController.HasEffect(status) == true)
                return true;
        }
        return statuses.Length == 0;
    }
}
