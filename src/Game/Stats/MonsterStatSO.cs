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
        var hasBoss = Stages.HasStageBoss(stage);
        var step = hasBoss ? stage + 1 : EvenStep(stage);
        var (health, attack) = hasBoss ? (BossStageHealth, BossStageAttack) : (StageHealth, StageAttack);
        return GetSpecialStatData(stage) with
        {
            AtkPower = Math.Round(Attack.At(step) * attack.At(step)),
            Hp = Math.Round(HealthAt(step) * health.At(step)),
        };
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
            Math.Round(HealthAt(step) * late)
        );
    }

    /// <summary>The first special row with at least that health.</summary>
    public MonsterStatData FirstWithHealth(double health) =>
        Enumerable.Range(0, int.MaxValue).Select(GetSpecialStatData).First(stats => stats.Hp >= health);

    private double HealthAt(double step) => TeamDamage.At(step) * SecondsToKill.At(step);

    /// <summary>
    /// Spreads the nine stages between two bosses evenly: otherwise the one behind a boss would be two steps above the
    /// last that stopped the player.
    /// </summary>
    private static double EvenStep(int stage)
    {
        var (block, place) = Math.DivRem(stage, Stages.StagesPerBlock);
        return Stages.StagesPerBlock * (block + (place + 0.5) / (Stages.StagesPerBlock - 1));
    }
}
