using System.Numerics;
using Engine;

namespace Game.Battle;

public enum ZirerAreaMotion
{
    Fixed,

    /// <summary>After the caster's target, and once that is dead after the nearest monster.</summary>
    Chase,

    /// <summary>To a random monster in the caster's range before each strike.</summary>
    Jump,
    WithCaster,
}

public enum ZirerAreaReach
{
    Inside,
    FirstInside,

    /// <summary>
    /// The caster's target at the moment of the strike, wherever it is; without one the chased monster.
    /// </summary>
    Target,
    Everyone,
}

/// <summary>What an area of a companion's skill does, from a single blow to a field that lasts.</summary>
public sealed class ZirerAreaData
{
    /// <summary>Shown for as long as the area lasts.</summary>
    public Template? Effect { get; init; }

    /// <summary>Played at each strike.</summary>
    public Template? StrikeEffect { get; init; }

    /// <summary>How long it lasts; in any case until its last strike.</summary>
    public float Seconds { get; init; } = 1.3f;

    /// <summary>A horizontal capsule.</summary>
    public Vector2 Size { get; init; } = new(2.6f, 1.6f);

    /// <summary>How far before its place the capsule's centre lies. Such an area faces as its caster does.</summary>
    public float Ahead { get; init; }
    public ZirerAreaReach Reach { get; init; }
    public ZirerAreaMotion Motion { get; init; }
    public float ChaseSpeed { get; init; }

    public int Strikes { get; init; } = 1;

    /// <summary>Seconds before the first strike, and between two strikes.</summary>
    public float Delay { get; init; }
    public float Interval { get; init; }
    public float Power { get; init; }

    /// <summary>Replaces <see cref="Power"/> after the first strike.</summary>
    public float? LaterPower { get; init; }
    public ZirerStatus[] Statuses { get; init; } = [];

    /// <summary>A monster that walks in is hit as by a later strike.</summary>
    public bool HitsOnEntry { get; init; }

    /// <summary>How fast the monsters of the first strike are drawn in, and how near.</summary>
    public float PullSpeed { get; init; }
    public float StopDistance { get; init; }

    public IEnumerable<string> Describe(int number)
    {
        var term = Reach switch
        {
            ZirerAreaReach.Everyone => "ZirerStrikesAll",
            not ZirerAreaReach.Inside => "ZirerStrikesOne",
            _ when Strikes > 1 && LaterPower == null => "ZirerStrikesAreaTimes",
            _ => "ZirerStrikesArea",
        };
        yield return Texts.Format(term, ZirerSkillTexts.Percent(number, Power), Strikes);
        if (PullSpeed > 0)
            yield return Texts.Get("ZirerActivePull");
        if (LaterPower is > 0 and var later)
            yield return Texts.Format("ZirerActiveFinale", ZirerSkillTexts.Percent(number, later), Interval);
        foreach (var sentence in ZirerStatus.Describe(Statuses))
            yield return sentence;
    }
}
