using Engine;

namespace Game;

/// <summary>A relic. Its row is its number: five of each rarity, from the most common.</summary>
public sealed class RelicDataInfo
{
    [Names("term")]
    public string name { get; init; } = "";

    [Names("term")]
    public string description { get; init; } = "";
    public Sprite? picture { get; init; }
    public RelicEffect effectType { get; init; }

    /// <summary>What each copy adds.</summary>
    public float effectNum { get; init; }
    public Rank rarity { get; init; }
    public int maxCount { get; init; }

    public bool IsPercent => effectType is not (RelicEffect.AttackN or RelicEffect.Durability);

    public StatString Stat =>
        effectType switch
        {
            RelicEffect.AttackSpeed => StatString.AttackSpeed,
            RelicEffect.ZirerDamage => StatString.EDamage,
            RelicEffect.Durability => StatString.MaxHp,
            _ => StatString.AttackPower,
        };
}

/// <summary>The odds of one level of the cube.</summary>
public sealed class RelicSummonInfo
{
    /// <summary>Percent, by rarity.</summary>
    public float[] summonPer { get; init; } = [];
}
