using Game.Battle;
using Xunit;
using static Game.Define;

namespace Game.Tests.Battle;

/// <summary>Each boss against the damage a second and the castle's health that its stage is meant for.</summary>
public sealed class BossBalanceTests : IDisposable
{
    private const int ShotsPerSecond = 5;

    private readonly Arena arena = new();

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public void Dispose() => arena.Dispose();

    // csharpier-ignore
    [Theory]
    [InlineData(0, 9.7e4, 1.8e4), InlineData(1, 2.8e6, 2.0e5), InlineData(2, 1.4e7, 1.1e6), InlineData(3, 7.3e7, 6.0e6)]
    [
        InlineData(4, 2.5e8, 1.3e7),
        InlineData(5, 8.6e8, 2.8e7),
        InlineData(6, 3.3e9, 6.4e7),
        InlineData(7, 1.3e10, 1.4e8)
    ]
    [InlineData(8, 5.0e10, 3.3e8), InlineData(9, 9.1e10, 5.0e8)]
    public void A_chapters_boss_falls_to_a_fitting_archer_but_not_to_a_weak_one(int chapter, double dps, double health)
    {
        var last = (chapter + 1) * Stages.StagePerChapter - 1;
        Assert.False(Wins(dps / 4));
        Assert.True(Wins(dps));

        bool Wins(double damage)
        {
            Data.clearStage.Value = last;
            Data.clearChapterBoss.Value = chapter - 1;
            Stages.MoveTo(last);
            Data.RefreshCanChapterBoss();
            StageManager.Instance.ChallengeMode();
            return Fight(damage, health, () => Data.clearChapterBoss.Value == chapter);
        }
    }

    // csharpier-ignore
    [Theory]
    [InlineData(0, 180, 400), InlineData(1, 1.4e4, 4500), InlineData(2, 2.8e6, 2.0e5)]
    [InlineData(3, 8.6e8, 2.8e7), InlineData(4, 1.7e11, 7.6e8), InlineData(5, 3.5e12, 4.6e9)]
    public void A_promotion_is_won_by_a_fitting_archer_but_not_by_a_weak_one(int tier, double dps, double health)
    {
        Data.jobTier.Value = tier;
        Assert.False(Wins(dps / 3));
        Assert.True(Wins(dps));

        bool Wins(double damage)
        {
            var isPromoted = false;
            StageManager.Instance.Enter(new JobChallenge(() => isPromoted = true));
            return Fight(damage, health, () => isPromoted);
        }
    }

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
