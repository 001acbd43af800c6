using Engine;
using Game.Battle;
using Game.Screens;
using Xunit;

namespace Game.Tests.Battle;

/// <summary>Each boss against the damage a second and the castle's health that its stage is meant for.</summary>
public sealed class BossBalanceTests : IDisposable
{
    private const int ShotsPerSecond = 5;
    private const int BlowsSurvived = 13;

    private readonly Arena arena = new();

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public void Dispose() => arena.Dispose();

    [Theory, InlineData(0), InlineData(1), InlineData(3), InlineData(5), InlineData(8), InlineData(15), InlineData(39)]
    public void A_chapters_boss_falls_to_a_fitting_archer_but_not_to_a_weak_one(int chapter)
    {
        var last = (chapter + 1) * Stages.StagePerChapter - 1;
        // Whoever gets here has broken the shield of the last stage's boss.
        var shield = ((BossBarrierSkillSo)Assets.Get<BossSkillGroupSO>("stageBoss").introSkill!).Shield;
        var row = Assets.Get<MonsterStatSO>().GetMonsterStatData(last);
        var (dps, health) = FitFor(last, row with { Hp = row.Hp * (1 + shield.Percent / 100) });
        Assert.False(Wins(dps / 4));
        Assert.True(Wins(dps));

        bool Wins(double damage)
        {
            Data.clearStage.Value = last;
            Data.clearChapterBoss.Value = chapter - 1;
            Stages.MoveTo(last);
            Stages.RefreshCanChapterBoss();
            StageManager.Instance.ChallengeMode();
            return Fight(damage, health, () => Data.clearChapterBoss.Value == chapter);
        }
    }

    // Up to the fourth, players are stronger than the goal stage asks, thanks to the guide's gifts.
    // Before the last, skills that hit crowds deal so much of the damage that a single boss takes a third of it.
    [Theory, InlineData(0, 10), InlineData(1, 43), InlineData(2, 148), InlineData(3, 345), InlineData(4, 515)]
    [InlineData(5, 910, 3)]
    public void A_promotion_is_won_by_a_fitting_archer_but_not_by_a_weak_one(int tier, int stage, int foesHitAtOnce = 1)
    {
        var (dps, health) = FitFor(stage - 1, Assets.Get<MonsterStatSO>().GetSpecialStatData(stage - 1));
        dps /= foesHitAtOnce;
        Data.jobTier.Value = tier;
        Assert.False(Wins(dps / 3));
        Assert.True(Wins(dps));

        bool Wins(double damage)
        {
            var trial = new JobChallenge();
            StageManager.Instance.Enter(trial);
            return Fight(damage, health, () => trial.IsWon);
        }
    }

    // Nothing can be bought yet, so whoever is too weak would stay so.
    [Fact]
    public void The_first_promotion_is_won_by_whoever_has_replaced_one_of_his_three_companions()
    {
        Data.onAutoSkill.Value = 1;
        Data.SkillSlot(0)![0].Value = StepRewards.FirstSkill + 1;
        (ZirerParty.Slots[0].Value, ZirerParty.Slots[ZirerParty.FirstMeleePlace].Value) = (30, 60);
        ZirerParty.Instance.SwitchPreset(1);
        StageManager.Instance.Enter(new JobChallenge());
        arena.Game.Until(() => StageManager.Instance.Special == null, 60);
        Assert.Equal(1, Jobs.Tier);
    }

    /// <summary>The damage a second and the castle's health with which these monsters are just beaten.</summary>
    private static (double Damage, double Health) FitFor(int stage, MonsterStatData monster) =>
        (monster.Hp / Assets.Get<MonsterStatSO>().SecondsToKill.At(stage + 1), BlowsSurvived * monster.AtkPower);

    private bool Fight(double dps, double health, Func<bool> isWon)
    {
        var stage = StageManager.Instance;
        arena.Game.Until(() => Monsters.Living.Exists(enemy => enemy is Boss), 20);
        var boss = Monsters.Living.Find(enemy => enemy is Boss)!.monsterEntity.Stats;
        var stats = StatManager.Instance.Stats;
        // Plain arrows alone, so that the damage a second is exact.
        stats.ResetAll();
        Arena.Archer.powerAttackTimes = int.MinValue;
        Set(StatString.CriticalP, 0);
        Set(StatString.AttackSpeed, 100 * ShotsPerSecond);
        Set(StatString.AttackPower, dps / ShotsPerSecond / DamageManager.GetMonsterDefenseRate(stats, boss));
        Set(StatString.MaxHp, health);
        stats.hp = stats.MaxHp;
        arena.Game.Until(() => isWon() || stage.stageType == Stage_type.Idle, 120);
        arena.Game.Until(() => !stage.IsFading);
        return isWon();

        void Set(StatString key, double value) => stats.GetStat(key).Value = value;
    }
}
