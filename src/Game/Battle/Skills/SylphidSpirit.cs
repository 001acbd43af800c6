using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>
/// A wind spirit that hovers beside the archer for a while. A beam joins it to the nearest monster, which it strikes
/// again and again.
/// </summary>
public sealed class SylphidSpirit : Component
{
    private const float MinIntervalSeconds = 0.05f;
    private const float BobHeight = 0.05f;

    [Wired]
    private SceneObject body = null!;

    /// <summary>Drawn one unit long.</summary>
    [Wired]
    private SceneObject beam = null!;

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
        beam.SetActive(false);
        Object.SetActive(true);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        body.LocalPosition = new(0, BobHeight * (float)Math.Sin(Time.Now * Math.Tau + Object.LocalPosition.X));
        if (Time.Now >= nextStrike && AttackSystem.Instance.FirstLiving() is { } target)
        {
            beam.SetActive(SettingPopup.IsOnPlayerAtkEffect);
            SkillCaster.Instance.Start(Cast.OfBowSkill(row), target);
            nextStrike = Time.Now + (target.IsTargetable ? Interval : 0);
        }
        if (Time.Now >= LeaveTime)
            Object.SetActive(false);
    }

    /// <summary>The beam stays on from one strike to the next, and goes out when no monster is left.</summary>
    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (AttackSystem.Instance.FirstLiving() is not { } target)
        {
            beam.SetActive(false);
            return;
        }
        var way = target.AimPoint - body.Position;
        beam.LocalAngle = way.Angle();
        beam.LocalScale = new Vector2(way.Length(), 1);
    }
}
