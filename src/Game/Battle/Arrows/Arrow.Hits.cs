using System.Numerics;
using Engine;

namespace Game.Battle;

/// <content>
/// Which contacts count, and what follows from one. The whole way of a frame is tested, so no arrow passes through a
/// monster however long the frame is.
/// </content>
public sealed partial class Arrow
{
    private const float HitSlowSeconds = 0.2f;
    private const float MaxFirstRehitDelay = 0.06f;
    private const int ChainBranchSpread = 3;

    /// <summary>Monsters that it has hit since the last re-hit; they do not count again.</summary>
    private readonly List<Enemy> touched = [];

    private int hitsLeft;
    private bool hasHit;
    private double nextRehit;
    private double slowEnd;

    /// <summary>Its own size for contacts; a negative one makes it a mere picture.</summary>
    public float radius { get; set; } = 0.05f;

    /// <summary>How many monsters it hits, whatever its target. 0 for its target alone, -1 for any number.</summary>
    public int pierce { get; set; }

    /// <summary>Above 0 it survives its hits, and hits what it touches again after so many seconds.</summary>
    public float hitTime { get; set; }

    /// <summary>A factor on its speed for a moment after a hit; 0 for none.</summary>
    public float hitSlow { get; set; }

    /// <summary>How many jumps its chain makes down the list of monsters.</summary>
    public int chain { get; set; }

    /// <summary>Extra branches of a chain's first jump.</summary>
    public int chain_firstShotMulty { get; set; }

    /// <summary>Above 0 it explodes, and hurts all monsters so near to the one that it hits.</summary>
    public float damageRadius { get; set; }

    /// <summary>How far it pushes a monster back.</summary>
    public float knockBack { get; set; }

    /// <summary>An arrow of the bow: its hits carry the archer's buffs and may unleash the bow's skill.</summary>
    public bool isBadStatus { get; set; }

    /// <summary>Replaces the damage formula.</summary>
    public double? fix_dmg { get; set; }

    /// <summary>A plain shot: it fires no end effect at a hit.</summary>
    public bool isBaseAttack { get; set; }

    /// <summary>Particles at a hit, and at a critical one.</summary>
    public Template? hitEffect { get; set; }
    public Template? criticalEffect { get; set; }

    /// <summary>How far the camera shakes at its first hit; for a power shot, at every one.</summary>
    public CameraShake shake { get; set; }

    private bool HitsAnyMonster => pierce != 0 || hitTime > 0 || launch.MustHit || Target == null;

    private void ResetHits()
    {
        touched.Clear();
        hitsLeft = hitTime > 0 || pierce < 0 ? int.MaxValue : Math.Max(pierce, 1);
        hasHit = false;
        nextRehit = hitTime > 0 ? Time.Now + hitTime + Chance.Float(0, MaxFirstRehitDelay) : double.PositiveInfinity;
        slowEnd = 0;
    }

    private void HitAlong(Vector2 from, Vector2 to)
    {
        if (radius < 0 || (continueAttackTime > 0 && Age - Time.Delta >= continueAttackTime))
            return;
        if (Time.Now >= nextRehit)
        {
            touched.Clear();
            nextRehit = Time.Now + hitTime;
        }
        if (moveType == ArrowMotion.Beam)
            (from, to) = (origin, aim);
        while (IsLive && FirstContact(from, to) is { } enemy)
            Hit(enemy);
    }

    private Enemy? FirstContact(Vector2 from, Vector2 to)
    {
        if (!HitsAnyMonster)
            return ContactAt(Target!, from, to) != null ? Target : null;
        Enemy? first = null;
        var earliest = float.PositiveInfinity;
        foreach (var enemy in Monsters.Living)
        {
            if (ContactAt(enemy, from, to) is not { } along || along >= earliest)
                continue;
            first = enemy;
            earliest = along;
        }
        return first;
    }

    /// <summary>How far along the way a monster that counts lies, for ordering; null when it is not touched.</summary>
    private float? ContactAt(Enemy enemy, Vector2 from, Vector2 to) =>
        enemy.IsOnWay(from, to, radius * (launch.Scale ?? 1)) && !touched.Contains(enemy)
            ? Vector2.Dot(enemy.AimPoint - from, to - from)
            : null;

    private void Hit(Enemy enemy)
    {
        touched.Add(enemy);
        Chain(enemy);
        if (knockBack > 0)
            enemy.monsterEntity.statusEffectController.ApplyEffect(StatusEffectType.Knockback, 0, knockBack);
        var kind = DamageKind.Plain;
        if (launch.Cast is { } cast)
            SkillCaster.Instance.Land(launch.IsBounce ? cast.Bounced : cast, enemy, enemy.Object.Position);
        else
            kind = Damage(enemy);
        if (!IsLive)
            return;
        ShowHit(enemy, isCritical: kind is not (DamageKind.Plain or DamageKind.Skill));
        if (hitSlow > 0 && Time.Now >= slowEnd)
            slowEnd = Time.Now + (hitTime > 0 ? hitTime : HitSlowSeconds);
        if (!isBaseAttack && endEffArrow != null)
            AttackSystem.Instance.Fire(endEffArrow, enemy.AimPoint, enemy);
        Bounce(enemy);
        if (--hitsLeft == 0)
            ResetArrow();
    }

    private DamageKind Damage(Enemy enemy)
    {
        var shot = new Shot(attackType)
        {
            Factor = attackType switch
            {
                Define.AttackType.Power => BowArrows.PowerFactor,
                Define.AttackType.Sub => SubArrows.SubArrowDam(SubArrows.Equipped) * 0.01,
                _ => 1,
            },
            IsReal = !launch.IsAuxiliary,
            IsBounce = launch.IsBounce,
            Meter = launch.Meter,
            FixedDamage = fix_dmg,
        };
        if (isBadStatus && shot.IsReal)
            ArrowProcs.OnBowHit(enemy);
        ArrowProcs.Instance.CallLightning(enemy, shot);
        if (damageRadius > 0)
            AreaHits.Instance.Hit(enemy.Object.Position, damageRadius, shot);
        else if (enemy.IsTargetable)
            return PlayerHits.Instance.Attack(enemy.monsterEntity, shot).Kind;
        return DamageKind.Plain;
    }

    private void ShowHit(Enemy enemy, bool isCritical)
    {
        var effect = isCritical ? criticalEffect ?? hitEffect : hitEffect;
        if (effect != null && SettingPopup.IsOnPlayerAtkEffect && CrowdLod.Instance.AllowHitEffect())
            SharedEffects.Instance.Play(effect, enemy.AimPoint);
        if (!hasHit || attackType == AttackType.Power)
            Battlefield.Instance.Shakes.ShakeCamera(shake);
        hasHit = true;
    }

    /// <summary>Sends a copy on to the nearest other monster. The copy cannot hit the one that it leaves.</summary>
    private void Bounce(Enemy? from)
    {
        var place = from?.AimPoint ?? Object.Position;
        if (launch.Bounces < 1 || AttackSystem.NearestTo(from?.Object.Position ?? place, from) is not { } next)
            return;
        var rest = launch with { IsAuxiliary = true, IsBounce = true, Bounces = launch.Bounces - 1 };
        launch = launch with { Bounces = 0 };
        var copy = AttackSystem.Instance.Fire(template, place, next, rest);
        if (from != null)
            copy.touched.Add(from);
    }

    /// <summary>A chain walks down the list of monsters, and stops before its last two.</summary>
    private void Chain(Enemy from)
    {
        var link = launch.ChainCount;
        if (link >= chain || link + 2 >= Monsters.Living.Count)
            return;
        if (Monsters.Living[link + 1] == from)
            link++;
        for (var branch = 0; link == 0 && branch < chain_firstShotMulty; branch++)
            JumpTo(link + 1 + Chance.Int(0, ChainBranchSpread));
        JumpTo(link + 1);

        void JumpTo(int index)
        {
            if (index + 1 >= Monsters.Living.Count)
                return;
            var next = new Launch
            {
                ChainCount = link + 1,
                Meter = launch.Meter,
                Cast = launch.Cast?.Bounced,
            };
            AttackSystem
                .Instance.Fire(addShotArrow ?? template, from.AimPoint, Monsters.Living[index], next)
                .touched.Add(from);
        }
    }
}
