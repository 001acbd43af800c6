using Engine;
using Protocol;

namespace Game;

/// <summary>A row of the guild skills. Odd numbers are for combat, even ones for support.</summary>
public sealed class GuildSkill
{
    public int Number { get; init; }
    public StatString Stat { get; init; }
    public float PercentPerLevel { get; init; }
    public required Sprite Icon { get; init; }

    public static IReadOnlyList<GuildSkill> All => Assets.Table<GuildSkill>();

    public bool IsCombat => int.IsOddInteger(Number);
    public int RequiredGuildLevel => GuildRules.LevelForSkill(Number);

    public float PercentAt(int level) => PercentPerLevel * Math.Clamp(level, 0, GuildRules.MaxSkillLevel);
}

public sealed class GuildStat : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        if (DB_PlayerGameData.Ins.guildNo.Value == 0)
            return;
        var skills = GuildSkill.All;
        for (var i = 0; i < skills.Count; i++)
            stats.AddPercent(skills[i].Stat, GuildManager.Instance.BonusOf(skills[i]));
    }
}
