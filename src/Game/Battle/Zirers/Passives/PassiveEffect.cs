using Engine;

namespace Game.Battle;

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

    protected static string Names(StatusEffectType[] statuses) => Phrases.List(EachName(statuses));

    /// <summary>Tells that the monster must have one of these.</summary>
    protected static string OnlyAgainst(StatusEffectType[] statuses) =>
        Texts.Format("ZirerPassiveAgainst", string.Join(" / ", EachName(statuses)));

    private static IEnumerable<string> EachName(StatusEffectType[] statuses) =>
        statuses.Select(status => Texts.Get(status.ToString()));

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
