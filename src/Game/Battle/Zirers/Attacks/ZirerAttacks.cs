using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Carries out the normal attacks of one companion, as its row of the attack table says.</summary>
internal sealed class ZirerAttacks(Zirer unit)
{
    /// <summary>Where a blow that starts at the companion lands, from its feet.</summary>
    private static readonly Vector2 BlowOffset = new(0.8f, 0.4f);

    private readonly List<Burst> bursts = [];

    private ZirerAttackData Data => unit.AttackData;
    private ZirerEffects Effects => unit.Effects;
    private double Power => ZirerPowers.GetZirerNormalAtkPower(unit.zirerNum);
    private double SubPower => ZirerPowers.GetZirerSubAtkPower(unit.zirerNum);

    public void Execute(Enemy target)
    {
        if (Data.Delivery == ZirerDelivery.Melee)
        {
            Strike(target);
            return;
        }
        var aim = target.AimPoint;
        Effects.PlayMuzzle(unit.AttackPos);
        switch (Data.Delivery)
        {
            case ZirerDelivery.Laser:
                Effects.PlayBeam(unit.AttackPos, aim);
                Land(unit, target, aim, Power);
                break;
            case ZirerDelivery.Hitscan:
                var strike = Spawn(aim, Power);
                strike.Delay = Data.Delay;
                strike.Launch(new ZirerFlight(FlightPath.Straight, aim, aim, Data.Speed), target, OnHit);
                break;
            case ZirerDelivery.Chain:
                Chain(target);
                break;
            case ZirerDelivery.Bezier:
                bursts.Add(new Burst(new EnemyRef(target), aim, Time.Now + Data.Delay));
                break;
            case ZirerDelivery.RapidFire:
                bursts.Add(new Burst(new EnemyRef(target), aim, Time.Now));
                Update();
                break;
            default:
                Volley(target, aim);
                break;
        }
    }

    /// <summary>Fires the shots of running bursts that are due.</summary>
    public void Update()
    {
        for (var i = bursts.Count - 1; i >= 0; i--)
        {
            if (Time.Now < bursts[i].Due)
                continue;
            bursts[i] = FireNext(bursts[i]);
            if (bursts[i].Fired >= Data.Count + Data.SubCount)
                bursts.RemoveAt(i);
        }
    }

    public void CancelBursts() => bursts.Clear();

    private static void OnHit(ZirerArrow arrow, Enemy? enemy) =>
        Land(arrow.Owner, enemy, arrow.Object.Position, arrow.Power);

    private static void OnExplosion(ZirerArrow arrow, Enemy? _) =>
        Explode(arrow.Owner, arrow.Object.Position, arrow.Power);

    private static void Land(Zirer unit, Enemy? enemy, Vector2 at, double power)
    {
        if (unit.AttackData.Range == ZirerHitRange.Area)
        {
            Explode(unit, at, power);
            return;
        }
        unit.Effects.PlayHit(at);
        unit.Hit(enemy, power);
    }

    private static void Explode(Zirer unit, Vector2 at, double power)
    {
        unit.Effects.PlayAreaHit(at);
        unit.HitArea(at, unit.AttackData.HitboxSize, power);
    }

    private void Strike(Enemy target)
    {
        var beforeUnit = unit.Object.Position + BlowOffset * new Vector2(unit.Facing, 1);
        // A blow at a large monster counts for the archer's target, which may be out of the unit's reach.
        if (target.IsLarge && AttackSystem.Instance.FirstLiving() is { } struck)
        {
            Effects.PlaySweep(unit, beforeUnit);
            Effects.PlayHit(struck.AimPoint);
            unit.Hit(struck, Power);
            return;
        }
        var at = Data.SpawnAtSelf ? beforeUnit : target.AimPoint;
        Effects.PlaySweep(unit, at);
        Land(unit, target, at, Power);
    }

    // Rapid fire aims anew for each shot, and without a monster at its last aim. Curved shots keep their first aim.
    private Burst FireNext(Burst burst)
    {
        var (target, aim) = (burst.Target.Living, burst.Aim);
        if (Data.Delivery == ZirerDelivery.RapidFire)
        {
            target = Data.IsRandomTarget
                ? ZirerTargets.PickRandom(unit, avoid: target)
                : unit.FindTargetInReach() ?? target;
            aim = target?.AimPoint ?? aim;
        }
        if (burst.Fired < Data.Count)
            Shoot(target, aim, Power, OnHit);
        else
            Shoot(target, aim, SubPower, OnExplosion);
        return new Burst(new EnemyRef(target), aim, burst.Due + Data.Delay, burst.Fired + 1);
    }

    // The extra shots of a multi-shot go to the nearest monsters, of which the target may be one. They start from the
    // first shot's speed, so a rolling castle speeds them up twice.
    private void Volley(Enemy target, Vector2 aim)
    {
        if (Data.Range != ZirerHitRange.MultiShot)
        {
            Shoot(target, aim, Power, OnHit);
            return;
        }
        ShootOneOfVolley(target, extraSpeed: 0);
        using var found = ZirerTargets.NearestTo(unit.Object.Position, Data.Count - 1);
        foreach (var enemy in found.Enemies)
            ShootOneOfVolley(enemy, ZirerArrow.CastleSpeed);
    }

    private void ShootOneOfVolley(Enemy target, float extraSpeed)
    {
        if (unit.IsEnhanced)
            Shoot(target, target.AimPoint, unit.EnhancedPower, OnExplosion, extraSpeed);
        else
            Shoot(target, target.AimPoint, Power, OnHit, extraSpeed);
    }

    private void Shoot(Enemy? target, Vector2 aim, double power, Action<ZirerArrow, Enemy?> hit, float extraSpeed = 0)
    {
        var from = unit.AttackPos;
        var (path, height) = Data switch
        {
            { Delivery: ZirerDelivery.Arc } => (FlightPath.Arc, Data.Height),
            { Delivery: ZirerDelivery.Bezier } => (FlightPath.Bezier, Chance.Float(-Data.Height, Data.Height)),
            { Range: ZirerHitRange.Pierce } => (FlightPath.Pierce, 0),
            _ => (FlightPath.Straight, 0),
        };
        var hits = path == FlightPath.Pierce ? Data.Count : 1;
        Spawn(from, power).Launch(new ZirerFlight(path, from, aim, Data.Speed + extraSpeed, height), target, hit, hits);
    }

    private ZirerArrow Spawn(Vector2 at, double power)
    {
        var arrow = unit.SpawnZirerArrow(at);
        arrow.Power = power;
        arrow.FliesOn = Data.FliesOn;
        arrow.Object.LocalScale = new Vector2(ZirerEffects.WidthOf(unit));
        return arrow;
    }

    // A full chain leaves its last links to the explosions; a short one hits every link as well.
    private void Chain(Enemy first)
    {
        var data = Data;
        using var found = ZirerTargets.Chain(first, data.Count + data.SubCount);
        var links = found.Enemies;
        var mainHits = links.Count == data.Count + data.SubCount ? data.Count : links.Count;
        var firstExplosion = data.SubCount > 0 ? links.Count - data.ExplodeCount : links.Count;
        var from = unit.AttackPos;
        for (var i = 0; i < links.Count; i++)
        {
            var at = links[i].AimPoint;
            Effects.PlayLightning(from, at);
            from = at;
            if (i < mainHits)
                Land(unit, links[i], at, Power);
            if (i < mainHits && unit.IsEnhanced)
                Explode(unit, at, unit.EnhancedPower);
            if (i >= firstExplosion)
                Explode(unit, at, SubPower);
            if (i >= firstExplosion && unit.IsEnhanced)
                Explode(unit, at, unit.EnhancedPower);
        }
    }

    private readonly record struct Burst(EnemyRef Target, Vector2 Aim, double Due, int Fired = 0);
}
