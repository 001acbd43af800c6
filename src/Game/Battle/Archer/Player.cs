using Engine;

namespace Game.Battle;

/// <summary>
/// The archer: it stands on the castle's deck and attacks the nearest monster whenever its wait is over.
/// </summary>
public sealed class Player : Component
{
    public const float UsualAttackRange = 10;
    public const float WholeFieldRange = 100;

    private const float TickSeconds = 0.1f;
    private const int NormalShotsPerPowerShot = 10;
    private const int NewPlayerHeadStartShots = 8;
    private const int ShortBowBurst = 3;
    private const float BurstIntervalSeconds = 0.1f;

    private BuffShots buffShots = null!;
    private SubArrowShots subArrows = null!;
    private bool isAttacking = true;

    /// <summary>The first shot of all hits whatever it touches.</summary>
    private bool mustHit = true;
    private double pauseEnd;
    private double nextTick;
    private double nextAttack;
    private int burstShotsLeft;
    private double nextBurstShot;

    [Wired(".")]
    public ArcherView View { get; private set; } = null!;

    [Wired(".")]
    public ArcherSkills Skills { get; private set; } = null!;

    [Wired(".")]
    public BowSkill BowSkill { get; private set; } = null!;

    [Wired]
    public BuffBadges Buffs { get; private set; } = null!;

    /// <summary>The companion that locks the archer's speed makes its arrows explode in return.</summary>
    public bool IsAreaDamage => Stats.GetStat<AttackSpeedStat>(StatString.AttackSpeed).IsLocked;

    /// <summary>The attack loop runs, and neither a skill nor a boss holds the bow.</summary>
    public bool IsAttacking => isAttacking && Time.Now >= pauseEnd && !BossRestraints.HoldsArcher;

    /// <summary>Its reach, as a slanted distance.</summary>
    public float attack_range { get; set; } = UsualAttackRange;

    /// <summary>Normal shots since the last power shot.</summary>
    public int powerAttackTimes { get; set; }

    /// <summary>Raised after each attack, with its target.</summary>
    public Signal<Enemy> Attacked { get; } = new();

    private static PlayerStats Stats => StatManager.Instance.Stats;
    private static List<Enemy> Targets => AttackSystem.Instance.monsterCloseList;
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>Seconds from one attack to the next. The attack speed is in hundredths of attacks a second.</summary>
    public static float AttackWait(float attackSpeed) => Math.Min(10, 1 / (float)Math.Round(attackSpeed * 0.01f, 2));

    public override void OnWake()
    {
        base.OnWake();
        buffShots = new BuffShots(this);
        subArrows = new SubArrowShots(this);
        BuffManager.Instance.Ended.Add(OnBuffEnded, this);
        GlobalEventModule.AddEvent(StageEvent.Paused, ForceStopAttack, this);
        GlobalEventModule.AddEvent(StageEvent.CastleFell, ForceStopAttack, this);
        GlobalEventModule.AddEvent(StageEvent.Restarted, ResetRange, this);
        GlobalEventModule.AddEvent(StageEvent.Resumed, StartAttack, this);
        GlobalEventModule.AddEvent(BossEvent.EntranceEnded, StartAttack, this);
        Data.weapon.reporter.Add(_ => powerAttackTimes = 0, this);
        QuestManager.Instance.Resumed.Add(TakeFirstBow, this);
        if (Data.firstCastle.Value == 0)
            powerAttackTimes = NewPlayerHeadStartShots;
    }

    public void StartAttack()
    {
        isAttacking = true;
        nextTick = pauseEnd = 0;
    }

    /// <summary>Pauses a running attack loop, as skills do that hold the bow.</summary>
    public void StopAttack(float seconds) => pauseEnd = Math.Max(pauseEnd, Time.Now + seconds);

    public void ForceStopAttack()
    {
        isAttacking = false;
        burstShotsLeft = 0;
        buffShots.StopBursts();
    }

    public bool IsInRange(Enemy enemy) =>
        Battlefield.Cal_distance_degree_collider_x(Object.Position, enemy.Object.Position) <= attack_range;

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (BossRestraints.HoldsArcher)
            return;
        if (burstShotsLeft > 0 && IsDue(nextBurstShot, Time.Now))
            ContinueBurst();
        buffShots.Update();
        if (!IsAttacking || !IsDue(nextTick, Time.Now))
            return;
        // From when it was due: with the rest of a frame lost each time, the archer would be slower at most frame rates.
        var tick = Time.Now - nextTick < Time.Delta ? nextTick : Time.Now;
        nextTick = tick + TickSeconds;
        AttackSystem.Instance.SearchCloseMonster();
        if (!IsDue(nextAttack, tick) || Targets is not [var target, ..] || !IsInRange(target))
            return;
        Attack(target);
        // From when it was due, since shots fall on ticks: else every speed above 500 would shoot like 500.
        nextAttack = Math.Max(nextAttack, tick - TickSeconds) + AttackWait(Stats.Final(StatString.AttackSpeed));
    }

    // A sum of frame times falls short of a round time by a hair, which must not cost a whole frame.
    private static bool IsDue(double time, double now) => now >= time - 1e-4;

    private void TakeFirstBow()
    {
        if (Data.weapon.Value != 0)
            return;
        Gives.GiveWeapon(Weapon_type.Short_bow, 0, 1);
        Bows.WeaponEquip(ArrowData.Bow(Weapon_type.Short_bow, 0)!);
        powerAttackTimes = NewPlayerHeadStartShots;
    }

    private void ResetRange() => attack_range = UsualAttackRange;

    private void OnBuffEnded(BuffInstance ended)
    {
        if (ended is { buff_Type: Buff_Type.PlayerSkill, buffNum: SkillNumber.Coronation })
            buffShots.StopBursts();
    }

    private void Attack(Enemy target)
    {
        subArrows.Shoot();
        View.PlayAttack();
        if (!buffShots.TryBatteringRam(target))
            ShootBow(target);
        BuffShots.RollSkills(target);
        ZirerPassiveEvent.Raise(PassiveEvent.NormalAttack, target);
        Attacked.Raise(target);
        if (Stats.HasPerk(Perks.ExtraArrows))
            ShootPerkArrow();
        buffShots.StartBursts();
    }

    private void ShootBow(Enemy target)
    {
        var interval = Stats.HasPerk(Perks.EarlyPowerShot)
            ? Perks.Number(Perks.EarlyPowerShot, 0)
            : NormalShotsPerPowerShot;
        if (powerAttackTimes < interval)
            ShootNormal(target);
        else
            ShootPower(target);
    }

    private void ShootNormal(Enemy target)
    {
        powerAttackTimes++;
        Fire(BowArrows.Normal, target, new Launch { MustHit = mustHit });
        mustHit = false;
    }

    private void ShootPower(Enemy target)
    {
        powerAttackTimes = 0;
        var bow = Bows.InHand;
        if (bow.Kind != Weapon_type.Short_bow)
        {
            Fire(BowArrows.Power(bow.Kind), target, new Launch { Bounces = ArrowData.HeavyAttack(bow).bounceTimes });
            return;
        }
        if (burstShotsLeft > 0)
            return;
        burstShotsLeft = ShortBowBurst;
        ContinueBurst();
    }

    /// <summary>
    /// The short bow's power shot goes to the third, the second and the nearest monster. Only the first is real.
    /// </summary>
    private void ContinueBurst()
    {
        var isFirst = burstShotsLeft == ShortBowBurst;
        burstShotsLeft--;
        nextBurstShot = Time.Now + BurstIntervalSeconds;
        if (Targets.Count == 0)
            return;
        if (!isFirst)
            View.PlayAttack();
        var target = Targets[burstShotsLeft < Targets.Count ? burstShotsLeft : 0];
        Fire(BowArrows.Power(Weapon_type.Short_bow), target, new Launch { IsAuxiliary = !isFirst });
    }

    private void ShootPerkArrow()
    {
        if (
            BuffManager.Instance.CheckBuffOn("P0StatPerkBuff")
            && AttackSystem.Instance.GetRangeCloseMonster() is { } target
        )
            Fire(
                BowArrows.Normal,
                target,
                new Launch { Meter = new MeterSource(DamageSource.Perk, Perks.ExtraArrows) }
            );
    }

    private void Fire(Template arrow, Enemy target, in Launch launch) =>
        AttackSystem.Instance.Fire(arrow, View.BowPoint, target, launch);
}
