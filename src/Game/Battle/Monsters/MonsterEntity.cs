using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>A monster's combat record, with all that follows from its death.</summary>
public class MonsterEntity : BaseEntity
{
    [Wired(".")]
    public Enemy Enemy { get; private set; } = null!;

    [Wired(".")]
    public StatusEffectController statusEffectController { get; private set; } = null!;

    public override MonsterStats Stats { get; } = new();

    public Monster_rank monster_Rank
    {
        get => Stats.Rank;
        set => Stats.Rank = value;
    }
    public Monster_type monster_Type
    {
        get => Stats.Type;
        set => Stats.Type = value;
    }

    /// <summary>Its number in the chapters' rosters, under which its kills are counted.</summary>
    public int monsterNumber { get; set; }

    /// <summary>
    /// High enough over the health bar that the bar does not strike the number out. Those of a boss would hide its face.
    /// </summary>
    protected override Vector2 NumberPoint => Enemy.isBoss ? Enemy.SidePoint : Enemy.HeadPoint + new Vector2(0, 0.2f);

    public override void TakeDamage(double amount, DamageKind kind, HitDetails details = default)
    {
        if (statusEffectController.HasEffect(StatusEffectType.Rupture))
            Stats.takeDmg += amount;
        var isEmpty = LoseHealth(amount);
        ShowNumber(amount, kind, details);
        if (isEmpty && !IsDeath)
        {
            IsDeath = true;
            Die();
        }
        Enemy.ShowHit(details.IsTick);
    }

    /// <summary>
    /// Drops every layer of every stat; the base values stay. Called before the next life and not at death, when the
    /// last blow may still be under way.
    /// </summary>
    public void ResetStat()
    {
        Stats.ResetAll();
        Stats.ResetTempAll();
    }

    protected virtual void Die()
    {
        Enemy.StopAttack();
        Enemy.StopEnemy();
        Enemy.StopPull();
        if (Perks.Triggers(Perks.KillBonus))
        {
            SharedEffects.Instance.Play(Templates.Find("effects/Coins")!, Enemy.AimPoint);
            DropManager.Instance.SetTempDropPercent((float)Perks.Fraction(Perks.KillBonus, 1));
        }
        ZirerPassiveEvent.Raise(PassiveEvent.MonsterKilled, Enemy);
        statusEffectController.ResetEffect(isDie: true);
        Pickups.Instance.DropFrom(this);
        Enemy.Dead();
        Monsters.OnAnyMonsterDead.Raise(this);
        DropManager.Instance.SelectItem(Enemy);
        FeverSystem.Instance.CountKill();
        PlayerLevel.TryLevelUp();
        var stage = StageManager.Instance;
        KillCounters.Count(stage.stageType is Stage_type.Main or Stage_type.Idle ? monsterNumber : null);
        stage.CountKill();
        stage.Special?.CountKill(Enemy);
    }
}
