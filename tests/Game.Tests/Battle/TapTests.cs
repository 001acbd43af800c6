using System.Numerics;
using Engine;
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

public sealed class TapTests : IDisposable
{
    private static readonly Vector2 Sky = new(640, 400);
    private readonly Arena arena = new();

    private static double TapDamage => StatManager.Instance.Stats.AttackPower / 10;

    public void Dispose() => arena.Dispose();

    [Fact]
    public void A_tap_on_the_field_hits_the_nearest_monster_once_in_its_interval()
    {
        var (far, near) = (Arena.Place(3), Arena.Place(1));
        arena.Game.Tap(new Vector2(690, 30)); // the dock
        Assert.Equal(0, Arena.DamageOf(near));
        arena.Game.Tap(Sky);
        arena.Game.Tap(Sky);
        Assert.Equal(TapDamage, Arena.DamageOf(near), 0.001);
        Assert.Equal(0, Arena.DamageOf(far));
        Assert.Equal(near.AimPoint, Scenes.Find<ClickerArrow>(activeOnly: true)!.Object.Position);
    }

    [Fact]
    public void With_nobody_in_reach_the_arrow_lands_on_the_pointer_and_goes_back_to_the_pool()
    {
        var monster = Arena.Place(8);
        arena.Game.Tap(Sky);
        var arrow = Scenes.Find<ClickerArrow>(activeOnly: true)!.Object;
        Assert.Equal(0, Vector2.Distance(Sky, arrow.Space!.ToScreen(arrow.Position)), 0.5f);
        arena.Game.Seconds(1);
        Assert.Equal((0, false), (Arena.DamageOf(monster), arrow.Active));
    }

    [Fact]
    public void In_the_lesson_a_hint_waits_for_a_tap_that_strikes_three_monsters_and_counts_once()
    {
        arena.Game.StartQuest(9);
        Enemy[] monsters = [Arena.Place(1), Arena.Place(2), Arena.Place(3), Arena.Place(4)];
        arena.Game.Seconds(1.1f);
        Assert.NotNull(Scenes.Object("tapHint"));
        arena.Game.Tap(Sky);
        arena.Game.Seconds(0.6f);
        Assert.Null(Scenes.Object("tapHint"));
        Assert.Equal([1, 1, 1, 0], monsters.Select(monster => Math.Round(Arena.DamageOf(monster) / TapDamage)));
        Assert.Equal(1, QuestManager.Instance.CurrentCount);
    }

    [Fact]
    public void In_a_raid_a_tap_chooses_the_archers_target_until_that_dies()
    {
        StageManager.Instance.Enter(new EndlessRaid());
        arena.Game.Until(() => !StageManager.Instance.IsFading);
        Arena.Archer.ForceStopAttack();
        var (near, far) = (Arena.Place(1), Arena.Place(3));
        arena.Game.Tap(far.Object.Space!.ToScreen(far.AimPoint));
        arena.Game.Tap(Sky);
        AttackSystem.Instance.SearchCloseMonster();
        Assert.Same(far, AttackSystem.Instance.closeEnemy);
        Assert.Equal((far.AimPoint, 0), (Scenes.Object("touchMark")!.Position, Arena.DamageOf(near)));

        far.monsterEntity.TakeDamage(1e9, DamageKind.Plain);
        arena.Game.Frames();
        Assert.Null(TouchManager.Instance.TargetMonster);
        Assert.Null(Scenes.Object("touchMark"));
    }
}
