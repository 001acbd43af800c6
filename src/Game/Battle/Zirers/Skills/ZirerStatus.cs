using Engine;

namespace Game.Battle;

/// <summary>A status effect that a companion's skill or passive inflicts.</summary>
public sealed class ZirerStatus
{
    public StatusEffectType Type { get; init; }
    public float Seconds { get; init; } = 3;

    /// <summary>The percent of a Slow or the distance of a Knockback.</summary>
    public float Value { get; init; }

    /// <summary>The skill's own effect, in place of the usual one of <see cref="Type"/>.</summary>
    public StatusEffectData? Debuff { get; init; }

    public static void Inflict(ZirerStatus[] statuses, Enemy enemy)
    {
        foreach (var status in statuses)
        {
            var data = status.Debuff ?? StatusEffectData.Of(status.Type);
            enemy.monsterEntity.statusEffectController.ApplyEffect(data, status.Seconds, status.Value);
        }
    }

    public static IEnumerable<string> Describe(ZirerStatus[] statuses) =>
        statuses.Select(status =>
            status.Debuff is { } debuff
                ? Texts.Format("ZirerWeakens", debuff.statusRate1, status.Seconds)
                : Texts.Format("ZirerInflicts", Texts.Get(status.Type.ToString()))
        );
}
