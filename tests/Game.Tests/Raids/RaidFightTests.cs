using Engine;
using Game.Battle;
using Xunit;

namespace Game.Tests;

public sealed class RaidFightTests : IDisposable
{
    private readonly TestGame game = new(Players.Midway);
    private readonly RaidBattle battle;

    public RaidFightTests()
    {
        game.Frames();
        Battlefield.Instance.castle.Entity.Invincibility = true;
        battle = new RaidBattle(new RaidRun(RaidMode.World, Boss: 0, Season: 0));
        StageManager.Instance.Enter(battle);
        game.Until(() => battle.Bones.Count > 0, 15);
    }

    private double Damage => battle.Run.Score.TotalDamage.ToDouble();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(RaidMonsterBoneType.Head)]
    [InlineData(RaidMonsterBoneType.Wing)]
    [InlineData(RaidMonsterBoneType.Foot)]
    public void A_parts_button_aims_the_archer_at_it(RaidMonsterBoneType type)
    {
        var part = battle.Bones[(int)type];
        game.Tap($"part{(int)type}");
        ZirerManager.Instance.UnSummonZirer();
        game.Seconds(3);

        Assert.Same(part, AttackSystem.Instance.closeEnemy);
        Assert.InRange(System.Numerics.Vector2.Distance(battle.Boss.PointOf(type)!.Value, part.AimPoint), 0, 0.2f);
        Assert.True(Damage > 0);
    }

    [Fact]
    public void A_tap_on_a_part_chooses_it()
    {
        foreach (var part in battle.Bones.Reverse())
        {
            game.Tap(part.Object.Space!.ToScreen(part.AimPoint));
            game.Frames();
            Assert.Equal(part.BoneType, ((RaidMonsterBone)TouchManager.Instance.TargetMonster!).BoneType);
        }
    }

    [Fact]
    public void Fear_stops_the_archer_and_ends_with_the_raid()
    {
        game.Until(() => BossRestraints.HoldsArcher, 40);

        StageManager.Instance.GiveUp();
        game.Frames();

        Assert.False(BossRestraints.HoldsArcher);
    }

    [Fact]
    public void Only_who_would_lose_a_record_is_asked_before_he_gives_up()
    {
        RaidMode.World.Score.Value = 0;
        game.Until(() => Damage > 0);
        game.TapEach("giveupBtn", "answers/cancel");
        Assert.Same(battle, StageManager.Instance.Special);

        RaidMode.World.Score.Value = 100;
        game.Tap("giveupBtn");
        Assert.Null(StageManager.Instance.Special);
    }

    [Fact]
    public void Melee_companions_reach_the_boss()
    {
        Battlefield.Instance.player.ForceStopAttack();
        foreach (var unit in ZirerManager.Instance.Units)
            unit.Object.SetActive(unit is MeleeZirer);
        game.Seconds(5);

        Assert.True(Damage > 0);
    }

    [Theory, InlineData(14), InlineData(59), InlineData(64), InlineData(134)]
    public void A_skill_around_a_melee_companion_reaches_the_boss(int number)
    {
        Battlefield.Instance.player.ForceStopAttack();
        for (var place = 0; place < ZirerParty.PlaceCount; place++)
            ZirerParty.Instance.ChangeEquipZirer(place == 5 ? number : ZirerParty.Empty, place);
        var unit = ZirerManager.Instance.Party[5]!;
        game.Until(() => unit.FindTargetInReach() != null, 15);
        var before = Damage;

        unit.ActiveSkill!.Execute(unit);
        unit.Stop();
        game.Seconds(1);

        Assert.True(Damage > before);
    }

    [Fact]
    public void The_charged_part_takes_half_as_much_again_and_a_broken_shield_ends_the_charge()
    {
        Battlefield.Instance.player.ForceStopAttack();
        ZirerManager.Instance.UnSummonZirer();
        game.Until(() => battle.Bones[0].IsExposed, 15);
        var before = Damage;

        battle.Bones[0].monsterEntity.TakeDamage(100, default);
        battle.Bones[1].monsterEntity.TakeDamage(100, default);
        Assert.Equal(250, Damage - before, 0.01);

        battle.Bones[1].monsterEntity.TakeDamage(1e12, default);
        Assert.IsType<BossGroggySkillSo>(battle.Boss.Blackboard.CurrentActive?.SkillData);
        Assert.Equal(5, Monsters.Living.Count);
    }

    [Fact]
    public void A_passive_that_answers_a_broken_shield_strikes_a_part()
    {
        const int malicious = 44;
        Battlefield.Instance.player.ForceStopAttack();
        ZirerParty.Instance.ChangeEquipZirer(malicious, ZirerDatabase.IsMeleeZirer(malicious) ? 5 : 0);
        ZirerManager.Instance.StopAndIdleAllZirer();
        game.Until(() => battle.Boss.Entity.Stats.CurrentShield > 0, 15);
        AttackSystem.Instance.SearchCloseMonster();
        DamageMeterManager.Instance.ResetAndStart();

        battle.Bones[1].monsterEntity.TakeDamage(1e12, default);

        Assert.True(DamageMeterManager.Instance.GrandTotal > 0);
    }

    [Fact]
    public void A_reeling_boss_is_hurt_more_through_every_part()
    {
        Battlefield.Instance.player.ForceStopAttack();
        ZirerManager.Instance.UnSummonZirer();
        game.Until(() => battle.Boss.Entity.Stats.CurrentShield > 0, 15);
        battle.Bones[1].monsterEntity.TakeDamage(1e12, default);
        game.Frames();
        var before = Damage;

        var hit = new Shot(AttackType.TrueDamage) { FixedDamage = 1e9 };
        PlayerHits.Instance.Attack(battle.Bones[1].monsterEntity, hit);

        Assert.Equal(1.3, (Damage - before) / 1e9, 0.001);
    }

    [Fact]
    public void The_boss_strikes_harder_with_time_and_with_the_score()
    {
        Battlefield.Instance.player.ForceStopAttack();
        ZirerManager.Instance.UnSummonZirer();
        game.Seconds(2);
        var (damage, attack) = (Damage, Attack());

        game.Seconds(20);
        Assert.Equal((damage, 2), (Damage, Math.Round(Attack() / attack, 1)));

        battle.Bones[1].monsterEntity.TakeDamage(RaidScore.RowOf(3).Hp, default);
        game.Seconds(1);
        Assert.True(Attack() > 4 * attack);

        double Attack() => battle.Boss.Entity.Stats.GetStat(StatString.AttackPower).Value;
    }
}
