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

    /// <summary>What idle farming makes of both: its elites should fall as quickly as its crowds.</summary>
    public required GrowthCurve IdleStrength { get; init; }

    /// <summary>The same for every tenth stage. Its boss has ten times that health.</summary>
    public required GrowthCurve BossStageHealth { get; init; }
    public required GrowthCurve BossStageAttack { get; init; }

    /// <summary>What a chapter's boss makes of its last stage.</summary>
    public required GrowthCurve ChapterBossHealth { get; init; }
    public required GrowthCurve ChapterBossAttack { get; init; }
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

    /// <summary>
    /// What the stage itself uses. Dungeons, conquest and raids follow the curves themselves. In idle farming a tenth
    /// stage is no harder than its neighbours, since whoever loses to its boss goes on there.
    /// </summary>
    public MonsterStatData OfStage(int stage, bool isChallenge)
    {
        var stats = GetMonsterStatData(stage);
        var step = stage + 1;
        var (health, attack) = (StageHealth.At(step), StageAttack.At(step));
        if (Stages.HasStageBoss(stage))
        {
            var (bossHealth, bossAttack) = (BossStageHealth.At(step), BossStageAttack.At(step));
            (health, attack) = isChallenge
                ? (bossHealth, bossAttack)
                : (Math.Min(health, bossHealth), Math.Min(attack, bossAttack));
        }
        var strength = isChallenge ? 1 : IdleStrength.At(step);
        return stats with
        {
            AtkPower = Math.Round(stats.AtkPower * attack * strength),
            Hp = Math.Round(stats.Hp * health * strength),
        };
    }

    /// <param name="stage">The last stage of the chapter.</param>
    public MonsterStatData OfChapterBoss(int stage)
    {
        var stats = OfStage(stage, isChallenge: true);
        return stats with
        {
            AtkPower = Math.Round(stats.AtkPower * ChapterBossAttack.At(stage + 1)),
            Hp = Math.Round(stats.Hp * ChapterBossHealth.At(stage + 1)),
        };
    }

    /// <summary>The stats of the first stage whose monsters have at least that health.</summary>
    public MonsterStatData FirstWithHealth(double health) =>
        Enumerable.Range(0, int.MaxValue).Select(GetMonsterStatData).First(stats => stats.Hp >= health);

    /// <summary>Chapter and stage are both counted from 1.</summary>
    public MonsterStatData GetMonsterStat(int chapter, int stage) =>
        GetMonsterStatData((chapter - 1) * Stages.StagePerChapter + stage - 1);
}
