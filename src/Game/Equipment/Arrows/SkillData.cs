using Engine;

namespace Game;

/// <summary>The numbers of all skill arrows, in the order of the skills.</summary>
public sealed class PlayerSkills
{
    public SkillData[] skills = [];
}

/// <summary>The numbers of one skill arrow at level 0. Times are seconds.</summary>
public sealed class SkillData
{
    /// <summary>The skill's number, from 1.</summary>
    public int skillNum;
    public float skillDuration;
    public float skillDelay;
    public int skillBuffCount;
    public float skillInnerCool;
    public int skillCount;
    public float skillChance;
    public SkillEffect[] effects = [];

    public static SkillData Of(int skill) => Assets.Get<PlayerSkills>().skills[skill - 1];
}

public sealed class SkillEffect
{
    public string effectType = "";
    public float baseValue;

    /// <summary>0 stands for the skill's own duration.</summary>
    public float baseValueDura;

    /// <summary>Level and grade do not change it.</summary>
    public bool isFixed;
}
