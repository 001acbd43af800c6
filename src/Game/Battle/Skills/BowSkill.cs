/*
 * Runs the equipped bow's skill behind one cooldown. WeaponEquipSkillSet picks row at the start
 * and at each weapon report, OnHit rolls for a use, and TryExecute starts the cooldown and chooses
 * between spirits, a fan, a delayed strike and a plain cast. A stage restart goes through
 * ClearWeaponSkill alone, so row and cooldown outlast it.
 */
using Engine;

namespace Game.Battle;

/// <summary>The skill of the equipped bow, which hits of its arrows may unleash.</summary>
public sealed class BowSkill : Component
{
    private const float StrikeDelaySeconds = 0.12f;

    [Wired]
    private SylphidSpirit[] spirit = null!;

    private WeaponSkillData? row;
    private double nextSkillTime;
    private int nextSpirit;
    private Running delayedStrike;

    public override void OnWake()
    {
        base.OnWake();
        DB_PlayerGameData.Ins.weapon.reporter.Add(_ => WeaponEquipSkillSet(), this);
        GlobalEventModule.AddEvent(StageEvent.Restarted, ClearWeaponSkill, this);
    }

    public override void OnStart()
    {
        base.OnStart();
        WeaponEquipSkillSet();
    }

    public void OnHit(Enemy enemy)
    {
        if (row != null && ArrowProcs.RollHitEffect(row.effectPer))
            TryExecute(enemy);
    }

    /// <returns>False while it cools, and for a bow without a skill.</returns>
    public bool TryExecute(Enemy enemy)
    {
        if (row == null || Time.Now < nextSkillTime)
            return false;
        // Set before anything strikes; StrikeLater takes it back when the monster is gone.
        nextSkillTime = Time.Now + row.cooltime;
        var cast = Cast.OfBowSkill(row);
        if (row is StackSummonSkillData summon)
            Summon(summon);
        else if (row is StatusCountSkillData fan)
            ShootFan(cast, enemy, fan.shotMaxTimes);
        else if (cast.Radius == 0 && cast.Recipe.arrow == null)
            StrikeLater(cast, new EnemyRef(enemy));
        else
            SkillCaster.Instance.Start(cast, enemy);
        return true;
    }

    private static void ShootFan(in Cast cast, Enemy struck, int shots)
    {
        SkillCaster.Instance.Start(cast, struck);
        // The struck monster has used up the first shot, so the count falls before it is tested: 3
        // shots leave two for others.
        foreach (var enemy in AttackSystem.Instance.monsterCloseList)
        {
            if (enemy != struck && enemy.IsTargetable && --shots > 0)
                SkillCaster.Instance.Start(cast, enemy);
        }
    }

    /// <summary>When the arrow itself has killed the monster, the skill is ready again at once.</summary>
    private void StrikeLater(Cast cast, EnemyRef target) =>
        delayedStrike = Run(async ct =>
        {
            await Frames.Delay(Clock.Game, StrikeDelaySeconds, ct);
            if (target.Living is { } enemy)
                SkillCaster.Instance.Start(cast, enemy);
            else
                nextSkillTime = Time.Now;
        });

    /// <summary>Places are handed out in turn. When all spirits are out, the oldest stays longer.</summary>
    private void Summon(StackSummonSkillData summon)
    {
        // Must be at least 1, or the remainder below divides by zero.
        var count = Math.Min(summon.summonMaxTimes, spirit.Length);
        var chosen = nextSpirit % count;
        // Stops at the first free place in turn; if none is free, chosen ends on the earliest
        // LeaveTime. With nextSpirit 1 and a count of 3 it looks at 1, 2, 0.
        for (var i = 1; i < count && spirit[chosen].IsLive; i++)
        {
            var next = (nextSpirit + i) % count;
            if (!spirit[next].IsLive || spirit[next].LeaveTime < spirit[chosen].LeaveTime)
                chosen = next;
        }
        // May equal count; the remainder wraps it round at the next summons.
        nextSpirit = chosen + 1;
        spirit[chosen].Summon(summon);
    }

    private void WeaponEquipSkillSet()
    {
        ClearWeaponSkill();
        var skill = ArrowData.WeaponSkill(Bows.InHand);
        // A skill without a recipe counts as none, since Cast.OfBowSkill relies on finding one.
        row = skill != null && SkillRecipes.OfBowSkill(skill.num) != null ? skill : null;
        nextSkillTime = Time.Now + (row?.cooltime ?? 0);
    }

    private void ClearWeaponSkill()
    {
        // Stopped so that the former bow's strike neither lands nor resets nextSkillTime.
        delayedStrike.Stop();
        nextSpirit = 0;
        foreach (var one in spirit)
            one.Object.SetActive(false);
    }
}
