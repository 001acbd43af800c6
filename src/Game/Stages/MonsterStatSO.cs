namespace Game;

public readonly record struct MonsterStatData(double AtkPower, double Defense, double Hp);

/// <summary>The base stats of an ordinary monster at every stage. The curves count stages from 1.</summary>
public sealed class MonsterStatSO
{
    /// <summary>The damage a second with which a stage is just won.</summary>
    public required GrowthCurve TeamDamage { get; init; }

    /// <summary>How long a monster stands that damage.</summary>
    public required GrowthCurve SecondsToKill { get; init; }
    public required GrowthCurve Attack { get; init; }

    /// <summary>
    /// What a stage makes of the curve's health and attack. Its crowds are large, and must fall before they reach the
    /// castle.
    /// </summary>
    public required GrowthCurve StageHealth { get; init; }
    public required GrowthCurve StageAttack { get; init; }

    /// <summary>
    /// What every tenth stage makes of these. Its boss strikes less hard, so that it wears the castle down: at full
    /// strength one heavy blow would decide the fight.
    /// </summary>
    public required GrowthCurve BossStageHealth { get; init; }
    public required GrowthCurve BossStageAttack { get; init; }

    /// <summary>
    /// What a chapter's last stage makes of them instead, for the sake of the chapter's boss: it stands alone, and late
    /// players are strong against crowds.
    /// </summary>
    public required GrowthCurve ChapterEndHealth { get; init; }
    public required GrowthCurve ChapterEndAttack { get; init; }
    public required int StagesPerDefense { get; init; }
    public required int MaxDefense { get; init; }

    /// <summary>A factor for each stage past the last anchor. Only dungeons go that far.</summary>
    public required double LateHealthGrowth { get; init; }

    /// <param name="stage">A stage index, from 0.</param>
    public MonsterStatData GetMonsterStatData(int stage)
    {
        var step = stage + 1;
        var late = Math.Pow(LateHealthGrowth, Math.Max(0, step - TeamDamage.Steps[^1]));
        return new MonsterStatData(
            Math.Round(Attack.At(step)),
            Math.Min(step / StagesPerDefense, MaxDefense),
            Math.Round(TeamDamage.At(step) * SecondsToKill.At(step) * late)
        );
    }

    /// <summary>What the stage itself uses. Dungeons, conquest and raids follow the curves themselves.</summary>
    public MonsterStatData OfStage(int stage)
    {
        var stats = GetMonsterStatData(stage);
        var step = stage + 1;
        var health = StageHealth.At(step);
        var attack = StageAttack.At(step);
        if (Stages.EndsChapter(stage))
        {
            health *= ChapterEndHealth.At(step);
            attack *= ChapterEndAttack.At(step);
        }
        else if (Stages.HasStageBoss(stage))
        {
            health *= BossStageHealth.At(step);
            attack *= BossStageAttack.At(step);
        }
        return stats with { AtkPower = Math.Round(stats.AtkPower * attack), Hp = Math.Round(stats.Hp * health) };
    }

    /// <summary>The stats of the first stage whose monsters have at least that health.</summary>
    public MonsterStatData FirstWithHealth(double health) =>
        Enumerable.Range(0, int.MaxValue).Select(GetMonsterStatData).First(stats => stats.Hp >= health);

    /// <summary>Chapter and stage are both counted from 1.</summary>
    public MonsterStatData GetMonsterStat(int chapter, int stage) =>
        GetMonsterStatData((chapter - 1) * Stages.StagePerChapter + stage - 1);
}
