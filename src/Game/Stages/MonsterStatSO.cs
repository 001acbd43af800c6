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

    /// <summary>What an ordinary stage makes of the curve's health and attack.</summary>
    public required GrowthCurve StageHealth { get; init; }
    public required GrowthCurve StageAttack { get; init; }

    /// <summary>The same for every tenth stage, which ends with a boss.</summary>
    public required GrowthCurve BossStageHealth { get; init; }
    public required GrowthCurve BossStageAttack { get; init; }

    public required int StagesPerDefense { get; init; }
    public required int MaxDefense { get; init; }

    /// <summary>A factor for each stage past the last anchor. Only dungeons go that far.</summary>
    public required double LateHealthGrowth { get; init; }

    /// <summary>The row of a stage, for idle farming, challenges and raids. Stages are counted from 0.</summary>
    public MonsterStatData GetMonsterStatData(int stage)
    {
        var stats = GetSpecialStatData(stage);
        var step = stage + 1;
        var (health, attack) = Stages.HasStageBoss(stage)
            ? (BossStageHealth.At(step), BossStageAttack.At(step))
            : (StageHealth.At(step), StageAttack.At(step));
        return stats with { AtkPower = Math.Round(stats.AtkPower * attack), Hp = Math.Round(stats.Hp * health) };
    }

    /// <summary>Chapter and stage are both counted from 1.</summary>
    public MonsterStatData GetMonsterStat(int chapter, int stage) =>
        GetMonsterStatData((chapter - 1) * Stages.StagePerChapter + stage - 1);

    /// <summary>
    /// The rows behind those of the stages, for dungeons and conquest: the curves themselves, at the stage that a fight
    /// is meant for.
    /// </summary>
    public MonsterStatData GetSpecialStatData(int stage)
    {
        var step = stage + 1;
        var late = Math.Pow(LateHealthGrowth, Math.Max(0, step - TeamDamage.Steps[^1]));
        return new MonsterStatData(
            Math.Round(Attack.At(step)),
            Math.Min(step / StagesPerDefense, MaxDefense),
            Math.Round(TeamDamage.At(step) * SecondsToKill.At(step) * late)
        );
    }

    /// <summary>The first special row with at least that health.</summary>
    public MonsterStatData FirstWithHealth(double health) =>
        Enumerable.Range(0, int.MaxValue).Select(GetSpecialStatData).First(stats => stats.Hp >= health);
}
