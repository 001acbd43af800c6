using Engine;
using Game.Battle;
using Xunit;
using static Game.Define.StatusEffectType;

namespace Game.Tests.Battle;

public sealed class StatusEffectTests : FightTestBase
{
    private static readonly StatusEffectType[] All = Enum.GetValues<StatusEffectType>()[1..];

    [Fact]
    public void Each_immunity_refuses_its_class_of_effects()
    {
        Assert.Empty(Refused(_ => { }));
        Assert.Equal([Flinch, Airborne, Knockback, Pull], Refused(unit => unit.superArmor = true));
        Assert.Equal([Stun, Slow, Flinch, Airborne, Bind, Knockback, Pull], Refused(unit => unit.controlImmun = true));
        Assert.Equal(All.Except([StatChange]), Refused(unit => unit.effectImmun = true));
        Assert.Equal(All, Refused(unit => unit.Invincibility = true));

        static StatusEffectType[] Refused(Action<MonsterEntity> protect)
        {
            var unit = TrainingGround.Place();
            protect(unit);
            foreach (var type in All)
                unit.statusEffectController.ApplyEffect(type, 1);
            return [.. All.Where(type => !unit.statusEffectController.HasEffect(type))];
        }
    }

    [Fact]
    public void The_tables_list_every_type_and_kind_in_order()
    {
        Assert.Equal(All, Assets.Table<StatusEffectData>().Select(row => row.statusEffectType));
        Assert.Equal(All, Assets.Table<StatusLook>().Select(row => row.Type));
        Assert.Equal(Enum.GetValues<DamageKind>(), Assets.Table<DamageTextStyle>().Select(row => row.Kind));
    }

    [Theory]
    [InlineData(30, 0, 4)]
    [InlineData(144, 0, 4)]
    [InlineData(60, 0.5, 5)]
    public void Three_seconds_of_bleeding_tick_at_once_and_then_every_second(
        int framesPerSecond,
        double longer,
        int ticks
    )
    {
        Set(StatString.BadEffectT, longer);
        Statuses.ApplyEffect(Ticking(Bleed, 10), 3);

        Game.Frames((int)((3 * (1 + longer) - 0.1) * framesPerSecond), 1f / framesPerSecond);
        Assert.True(Statuses.HasEffect(Bleed));
        Game.Frames(framesPerSecond / 3, 1f / framesPerSecond);
        Assert.Equal((10 * ticks, false), (Taken, Statuses.HasEffect(Bleed)));
    }

    [Theory]
    [InlineData(Burn, 8)]
    [InlineData(Poison, 13)]
    [InlineData(Bleed, 13)]
    public void Only_the_strongest_of_a_type_ticks_but_every_bleed_and_poison(StatusEffectType type, double expected)
    {
        Statuses.ApplyEffect(Ticking(type, 8), 3);
        Statuses.ApplyEffect(Ticking(type, 5), 3);
        Game.Frames();

        Assert.Equal(expected, Taken);
    }

    [Fact]
    public void The_strongest_slow_counts_and_debuffs_add_up_by_source()
    {
        Statuses.ApplyEffect(Slow, 1, 50);
        Statuses.ApplyEffect(Slow, 3, 30);
        Statuses.ApplyEffect(Weakness("a", 10), 3);
        Statuses.ApplyEffect(Weakness("a", 20), 1);
        Statuses.ApplyEffect(Weakness("b", 5), 1);
        Assert.Equal((0.5f, -25), Debuffs());

        Game.Seconds(1.5f);
        Assert.Equal((0.7f, -20), Debuffs());
        Game.Seconds(2);
        Assert.Equal((1, 0), Debuffs());

        (float, float) Debuffs() =>
            (Monster.Stats.Final(StatString.MoveSpeed), Monster.Stats.Final(StatString.DamageReduce));
        static StatusEffectData Weakness(string source, float percent) =>
            new()
            {
                statusEffectType = StatChange,
                effectName = source,
                statusType1 = StatString.DamageReduce,
                statusRate1 = percent,
            };
    }

    [Theory]
    [InlineData(Stun)]
    [InlineData(Coma)]
    [InlineData(Bind)]
    [InlineData(Airborne)]
    public void A_held_monster_stands_and_then_walks_on(StatusEffectType type)
    {
        QVGameSetting.Ins.f_stage_monster_fight_pnt = 100; // a bound monster still runs up to there
        Monster.Enemy.StartAttack();
        Statuses.ApplyEffect(Knockback, 0.1f, 2);
        Statuses.ApplyEffect(type, 1);

        Game.Seconds(0.9f);
        Assert.Equal(32, Monster.Object.Position.X);
        Game.Seconds(0.6f);
        Assert.True(Monster.Object.Position.X < 31.8f);
    }

    [Fact]
    public void A_rupture_repeats_a_tenth_of_the_damage_when_it_stacks_and_when_it_ends()
    {
        var rupture = new StatusEffectData { statusEffectType = Rupture, tickInterval = 1 };
        Statuses.ApplyEffect(rupture, 1);
        Monster.TakeDamage(1000, DamageKind.Plain);
        Statuses.ApplyEffect(rupture, 1);
        Assert.Equal(1100, Taken);

        Monster.TakeDamage(500, DamageKind.Plain);
        Game.Seconds(1.1f);
        Assert.Equal(1650, Taken);
    }

    [Fact]
    public void An_ignite_burns_on_and_a_second_one_explodes()
    {
        Statuses.ApplyEffect(Ticking(Ignite, 10), 1);
        Game.Seconds(9.5f);
        Assert.Equal(100, Taken);

        Statuses.ApplyEffect(Ticking(Ignite, 10), 1);
        Assert.Equal(100 + StatusEffectData.Of(Ignite).burstDamage, Taken);
    }

    [Fact]
    public void Toxic_deaths_burst_through_a_row_of_monsters_and_each_dies_once()
    {
        var row = Enumerable.Range(1, 20).Select(i => TrainingGround.Place(30 + i)).Prepend(Monster).ToList();
        var apart = TrainingGround.Place(53);
        var deaths = 0;
        Monsters.OnAnyMonsterDead.Add(_ => deaths++);
        foreach (var unit in row.Append(apart))
        {
            unit.Stats.hp = 1;
            unit.statusEffectController.ApplyEffect(Toxic, 3);
        }

        Statuses.ApplyEffect(Toxic, 3);

        Assert.Equal((row.Count, false), (deaths, apart.IsDeath));
        Assert.All(row, unit => Assert.Empty(unit.statusEffectController.ActiveEffects));
    }

    [Fact]
    public void A_bosss_bar_shows_every_kind_of_debuff()
    {
        var weakness = new StatusEffectData
        {
            statusEffectType = StatChange,
            statusType1 = StatString.DamageReduce,
            statusRate1 = 5,
            statusType2 = StatString.AttackPower,
            statusRate2 = 5,
        };
        BossHpBar.Instance.SetStatus(Monster.Enemy);
        foreach (var type in All)
            Statuses.ApplyEffect(type, 5);
        Statuses.ApplyEffect(weakness, 5);
        Game.Frames();
        Assert.Equal(14, Game.Get<DebuffIcons>("debuffs").Object.Children.Count(icon => icon.Active));
    }

    [Fact]
    public void The_first_in_priority_tints_and_a_reused_monster_keeps_nothing()
    {
        var marks = Templates.Find(nameof(StatusMark))!;
        Statuses.ApplyEffect(Bleed, 9);
        Statuses.ApplyEffect(Stun, 1);
        Statuses.ApplyEffect(Stun, 1);
        Assert.Equal((Tint("#FFCA00"), 2), Look());
        Game.Seconds(1.1f);
        Assert.Equal((Tint("#9D2528"), 1), Look());

        Monster.Enemy.ForceDisable();
        Assert.Equal((Color.White, 0), Look());
        Assert.Empty(Statuses.ActiveEffects);

        (Color, int) Look() => (Monster.Enemy.Figure.Color, ObjectPoolManager.Instance.GetActiveCount(marks));
        Color Tint(string html) => Color.Lerp(Color.White, Color.Parse(html), 0.55f);
    }

    private static StatusEffectData Ticking(StatusEffectType type, float percent) =>
        new()
        {
            statusEffectType = type,
            tickInterval = 1,
            tickDamage = percent,
        };
}
