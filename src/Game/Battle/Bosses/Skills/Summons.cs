using Engine;

namespace Game.Battle;

public sealed class BossSummonData
{
    /// <summary>A number of the chapters' roster.</summary>
    public required int MonsterNumber { get; init; }
    public int MonsterCount { get; init; } = 1;
}

/// <summary>Calls monsters to its side whenever it is in range.</summary>
public class BossSupportSkillSo : BossActiveSkillSo
{
    public required BossSummonData[] SummonList { get; init; }

    /// <summary>They are as strong as at this stage of the current chapter, counted from 1.</summary>
    public int StageNumber { get; init; } = 20;

    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime<BossSupportSkillSo>(this, boss);

    protected class Runtime<T>(T data, Boss boss) : BossActiveRuntime<T>(data, boss)
        where T : BossSupportSkillSo
    {
        protected override bool CheckConditions() => Boss.IsInRange();

        protected override void OnExecute()
        {
            SpawnManager.Instance.SpawnFormation(
                Data.SummonList.Select(summon => (summon.MonsterNumber, summon.MonsterCount)),
                Stages.ChapterOf(Stages.Now) * Stages.StagePerChapter + Data.StageNumber - 1
            );
            PlayEffect(Boss.AimPoint);
        }
    }
}

/// <summary>Calls monsters from any distance: at once if it starts alone, later after a time alone.</summary>
public sealed class BossAssembleSkillSo : BossSupportSkillSo
{
    public float WaitTime { get; init; } = 8;

    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossAssembleSkillSo data, Boss boss) : Runtime<BossAssembleSkillSo>(data, boss)
    {
        /// <summary>Null until the boss is next found alone.</summary>
        private double? waitEnd = 0;

        protected override bool CheckConditions()
        {
            waitEnd = Monsters.Living.Count > 1 ? null : waitEnd ?? Time.Now + Data.WaitTime;
            return Time.Now >= waitEnd;
        }

        protected override void OnExit() => waitEnd = null;
    }
}

/// <summary>A wounded boss eats another monster and heals, while the skill that called it cools down.</summary>
public sealed class BossPredationSkillSo : BossActiveSkillSo
{
    public required string TargetSkill { get; init; }
    public int HealHpPercent { get; init; } = 10;
    public int TriggerHpPercent { get; init; } = 50;

    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossPredationSkillSo data, Boss boss)
        : BossActiveRuntime<BossPredationSkillSo>(data, boss)
    {
        protected override bool CheckConditions() =>
            Boss.IsInRange()
            && Stats.hp / Stats.MaxHp * 100 <= Data.TriggerHpPercent
            && Board.GetActiveRuntime(Data.TargetSkill) is { IsCoolingDown: true };

        protected override void OnExecute()
        {
            var prey = Monsters.Living.FindAll(enemy => enemy != Boss && !enemy.monsterEntity.IsDeath);
            if (prey.Count == 0)
                return;
            var victim = prey[Chance.Int(0, prey.Count)];
            PlayEffect(victim.AimPoint);
            victim.monsterEntity.TakeDamage(victim.monsterEntity.Stats.MaxHp, DamageKind.Plain);
            Boss.Entity.Heal(Stats.MaxHp * Data.HealHpPercent / 100);
        }
    }
}
