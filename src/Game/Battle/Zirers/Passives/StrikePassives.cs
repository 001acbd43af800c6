using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The companion strikes with a percent of the archer's attack power.</summary>
public sealed class PassiveStrike : PassiveTrigger
{
    public ZirerAreaReach Reach { get; init; }

    /// <summary>A horizontal capsule around the monster of the event.</summary>
    public Vector2 Size { get; init; } = new(2);

    public override bool OutlivesTarget => Reach == ZirerAreaReach.Inside;

    public override void Act(Zirer unit, Enemy? enemy, double damage)
    {
        using var found = Reach switch
        {
            ZirerAreaReach.Everyone => ZirerTargets.All(),
            ZirerAreaReach.Inside when enemy != null => ZirerTargets.InCapsule(enemy.AimPoint, Size),
            _ => ZirerTargets.Only(enemy),
        };
        foreach (var each in found.Enemies)
        {
            if (each.monsterEntity.IsDeath)
                continue;
            unit.Effects.PlayAreaHit(each.AimPoint);
            unit.Hit(each, Share(unit.zirerNum));
        }
    }

    protected override string DescribeAction(int number) =>
        Texts.Format(
            Reach switch
            {
                ZirerAreaReach.Everyone => "ZirerStrikesAll",
                ZirerAreaReach.Inside => "ZirerStrikesArea",
                _ => "ZirerStrikesOne",
            },
            Value(number)
        );
}

/// <summary>Repeats a percent of a hit's damage, past defence and criticals.</summary>
public sealed class FollowUpHits : PassiveTrigger
{
    public override void Act(Zirer unit, Enemy? enemy, double damage)
    {
        if (enemy is not { monsterEntity.Invincibility: false })
            return;
        damage *= Share(unit.zirerNum);
        DamageMeterManager.Instance.Report(new MeterSource(DamageSource.Normal), damage);
        enemy.monsterEntity.TakeDamage(damage, DamageKind.Plain);
    }

    protected override string DescribeAction(int number) =>
        Texts.Format("ZirerPassiveFollowUp", Value(number), Repeats);
}

/// <summary>Shoots one more arrow at each of so many monsters behind the archer's target.</summary>
public sealed class ExtraArrows : PassiveTrigger
{
    /// <summary>They are plain arrows that leave the monster of the event and reach any distance.</summary>
    public bool FromMonster { get; init; }

    public override void Act(Zirer unit, Enemy? enemy, double damage)
    {
        var (archer, targets) = (Battlefield.Instance.player, AttackSystem.Instance.monsterCloseList);
        for (var i = 1; i <= Value(unit.zirerNum) && i < targets.Count; i++)
        {
            if (!targets[i].IsTargetable)
                continue;
            if (FromMonster)
                Fire(unit, BowArrows.Plain, enemy!.AimPoint, targets[i]);
            else if (archer.IsInRange(targets[i]))
                Fire(unit, BowArrows.Normal, archer.View.BowPoint, targets[i]);
        }
    }

    internal static void Fire(Zirer unit, Template arrow, Vector2 from, Enemy target) =>
        AttackSystem.Instance.Fire(
            arrow,
            from,
            target,
            new Launch { IsAuxiliary = true, Meter = new MeterSource(DamageSource.Zirer, unit.zirerNum) }
        );

    protected override string DescribeAction(int number) => Texts.Format("ZirerPassiveArrows", Value(number));
}

/// <summary>Shoots one more arrow at a random monster while the companion's buff runs.</summary>
public sealed class BuffArrow : PassiveTrigger
{
    public override bool Accepts(Enemy? enemy, int number) =>
        base.Accepts(enemy, number) && BuffManager.Instance.HasZirerBuff(number);

    public override void Act(Zirer unit, Enemy? enemy, double damage)
    {
        if (AttackSystem.Instance.GetRangeCloseMonster() is { } any)
            ExtraArrows.Fire(unit, BowArrows.Normal, Battlefield.Instance.player.View.BowPoint, any);
    }
}

/// <summary>Inflicts status effects on the monster of the event, or on so many of those nearest to it.</summary>
public sealed class PassiveStatus : PassiveTrigger
{
    public ZirerStatus[] Statuses { get; init; } = [];

    /// <summary>How far they spread; 0 for the monster itself.</summary>
    public float Radius { get; init; }

    public override void Act(Zirer unit, Enemy? enemy, double damage)
    {
        if (Radius == 0)
        {
            ZirerStatus.Inflict(Statuses, enemy!);
            return;
        }
        var (origin, left) = (enemy!.Object.Position, (int)Value(unit.zirerNum));
        using var found = ZirerTargets.NearestTo(origin, ZirerTargets.DefaultMaxTargets);
        foreach (var other in found.Enemies)
        {
            if (!other.monsterEntity.IsDeath && Vector2.Distance(origin, other.Object.Position) <= Radius && left-- > 0)
                ZirerStatus.Inflict(Statuses, other);
        }
    }

    protected override string DescribeAction(int number) =>
        Radius == 0
            ? Phrases.Sentences(ZirerStatus.Describe(Statuses))
            : Texts.Format("ZirerPassiveSpread", Names([.. Statuses.Select(status => status.Type)]), Value(number));
}
