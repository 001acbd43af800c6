using Engine;

namespace Game;

/// <summary>The numbers of all skill arrows, in the order of the skills.</summary>
public sealed class PlayerSkills
{
    public SkillData[] skills { get; init; } = [];
}

/// <summary>The numbers of one skill arrow at level 0. Times are seconds.</summary>
public sealed class SkillData
{
    /// <summary>The skill's number, from 1.</summary>
    public int skillNum { get; init; }
    public float skillDuration { get; init; }
    public float skillDelay { get; init; }
    public int skillBuffCount { get; init; }
    public float skillInnerCool { get; init; }
    public int skillCount { get; init; }
    public float skillChance { get; init; }
    public SkillEffect[] effects { get; init; } = [];

    public static SkillData Of(int skill) => Assets.Get<PlayerSkills>().skills[skill - 1];

    public SkillEffect? GetEffect(string effectType)
    {
        foreach (var effect in effects)
        {
            if (effect.effectType == effectType)
                return effect;
        }
        return null;
    }
}

public sealed class SkillEffect
{
    public string effectType { get; init; } = "";
    public float baseValue { get; init; }

    /// <summary>0 stands for the skill's own duration.</summary>
    public float baseValueDura { get; init; }

    /// <summary>Level and grade do not change it.</summary>
    public bool isFixed { get; init; }
}
