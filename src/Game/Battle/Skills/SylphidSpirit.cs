using Engine;

namespace Game.Battle;

/// <summary>A wind spirit that hovers beside the archer for a while, and strikes the nearest monster.</summary>
public sealed class SylphidSpirit : Component
{
    private const float MinIntervalSeconds = 0.05f;
    private const float BobHeight = 0.05f;

    [Wired]
    private SceneObject body = null!;

    private StackSummonSkillData row = null!;
    private double nextStrike;

    public double LeaveTime { get; private set; }

    private float Interval => Math.Max(row.summonAttackInterval, MinIntervalSeconds);

    /// <summary>A spirit that is out only stays longer.</summary>
    public void Summon(StackSummonSkillData summon)
    {
        row = summon;
        LeaveTime = Time.Now + row.summonHoldingTime;
        if (IsLive)
            return;
        nextStrike = Time.Now + Interval;
        Object.SetActive(true);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        body.LocalPosition = new(0, BobHeight * (float)Math.Sin(Time.Now * Math.Tau + Object.LocalPosition.X));
        if (Time.Now >= nextStrike && AttackSystem.Instance.FirstLiving() is { } target)
        {
            SkillCaster.Instance.Start(Cast.OfBowSkill(row), target, body.Position);
            nextStrike = Time.Now + (target.IsTargetable ? Interval : 0);
        }
        if (Time.Now >= LeaveTime)
            Object.SetActive(false);
    }
}
