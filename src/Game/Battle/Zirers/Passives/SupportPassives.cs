using Engine;

namespace Game.Battle;

/// <summary>Starts the companion's buff on the archer, which raises a stat by a percent.</summary>
public sealed class PassiveBuff : PassiveTrigger
{
    private const float Seconds = 3;

    /// <summary>None for a buff that only counts as one.</summary>
    public StatString Stat { get; init; } = StatString.Null;
    public BuffLayer Layer { get; init; }

    [Names("term")]
    public string Term { get; init; } = "";

    public override void Act(Zirer unit, Enemy? enemy, double damage)
    {
        var percent = Value(unit.zirerNum);
        var effect = new BuffEffect(Stat, Layer, Stat.IsInPoints() ? percent : percent * 0.01);
        BuffManager.Instance.ApplyEffects(Buff_Type.Zirer, unit.zirerNum, effect, Seconds);
    }

    protected override string DescribeAction(int number) => Texts.Format(Term, Value(number), Seconds);
}

/// <summary>Raises the gold and experience of the kill by a percent.</summary>
public sealed class LootBonus : PassiveTrigger
{
    public override void Act(Zirer unit, Enemy? enemy, double damage) =>
        DropManager.Instance.SetTempDropPercent(Share(unit.zirerNum));

    protected override string DescribeAction(int number) => Texts.Format("ZirerPassiveLoot", Value(number));
}

/// <summary>Heals the castle fully and protects it for a moment.</summary>
public sealed class CastleRescue : PassiveTrigger
{
    public override void Act(Zirer unit, Enemy? enemy, double damage)
    {
        var castle = Battlefield.Instance.castle.Entity;
        castle.ProtectAfterRevive(unit);
        castle.Heal(castle.Stats.MaxHp);
    }

    protected override string DescribeAction(int number) => Texts.Get("ZirerPassiveRescue");
}

/// <summary>Takes a percent of their full cooldown off the archer's skills.</summary>
public sealed class CooldownCut : PassiveTrigger
{
    public override void Act(Zirer unit, Enemy? enemy, double damage) =>
        Battlefield.Instance.player.Skills.AllSkillCoolTimeDown(Share(unit.zirerNum));

    protected override string DescribeAction(int number) => Texts.Format("ZirerPassiveCooldownCut", Value(number));
}

/// <summary>Casts one of some buff skills of the archer at random, or restarts it while it is on.</summary>
public sealed class RandomBuffSkill : PassiveTrigger
{
    public int[] Skills { get; init; } = [];

    public override void Act(Zirer unit, Enemy? enemy, double damage) =>
        SkillCaster.Instance.ZirerPassiveSkillBuff(Skills[Chance.Int(0, Skills.Length)]);

    protected override string DescribeAction(int number) => Texts.Get("ZirerPassiveRandomSkill");
}
