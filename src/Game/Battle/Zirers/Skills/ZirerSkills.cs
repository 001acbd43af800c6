/*
 * Each active skill holds only init-only settings; what changes during a fight lives in the
 * caster, its arrows and ZirerManager. Zirer.FinishStep calls Execute at the blow of the cast
 * animation, after it has made sure of a living Target and has already started the cooldown and
 * passed the turn. ShownPower and Describe serve the texts and touch nothing in the fight.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Places an area.</summary>
public sealed class ZirerAreaSkill : ZirerActiveSkillData
{
    public required ZirerAreaData Area { get; init; }
    public Place At { get; init; }

    /// <summary>The farthest from the castle that an area at the caster starts.</summary>
    public float MaxDistance { get; init; } = float.PositiveInfinity;

    public enum Place
    {
        /// <summary>
        /// First in the enum, so it is the default when At is not set.
        /// </summary>
        Target,
        Caster,
        ViewCenter,
    }

    public override void Execute(Zirer caster)
    {
        var place = At switch
        {
            Place.Target => caster.Target!.Object.Position,
            Place.Caster => NearCastle(caster.Object.Position),
            _ => CameraController.FromView(new Vector2(0.5f)),
        };
        ZirerManager.Instance.Areas.Open(Area, caster, place);
    }

    public override float ShownPower => Area.Power;

    public override IEnumerable<string> Describe(int number) => Area.Describe(number);

    /// <summary>
    /// Pulls a far place back along the line to the castle: with MaxDistance 4 and a distance of
    /// 10, Lerp goes 0.4 of the way and ends 4 from the castle. The infinite default never passes
    /// the comparison, so it never reaches the division.
    /// </summary>
    private Vector2 NearCastle(Vector2 place)
    {
        var castle = Battlefield.Instance.castle.Object.Position;
        var distance = Vector2.Distance(place, castle);
        return distance > MaxDistance ? Vector2.Lerp(castle, place, MaxDistance / distance) : place;
    }
}

/// <summary>Shoots at the target. The shot may hit what it touches, and may open an area where it is spent.</summary>
public sealed class ZirerShotSkill : ZirerActiveSkillData
{
    private static readonly Vector2 ChestHeight = new(0, 0.4f);

    public required Template Shot { get; init; }
    public FlightPath Path { get; init; }
    public float Speed { get; init; } = 10;

    /// <summary>How many monsters it touches before it is spent; with 0 only its arrival counts.</summary>
    public int Touches { get; init; } = 1;
    public float Power { get; init; }
    public ZirerStatus[] Statuses { get; init; } = [];
    public ZirerAreaData? Burst { get; init; }

    public override void Execute(Zirer caster)
    {
        var (from, target) = (caster.AttackPos, caster.Target!);
        var arrow = caster.SpawnZirerArrow(from, Shot);
        // A power of 0 makes OnHit skip the hit effect, statuses and damage, leaving only the
        // burst.
        arrow.Power = Power > 0 ? ZirerPowers.GetZirerActiveSkillPower(caster.zirerNum, Power) : 0;
        arrow.HitsOnTouch = Touches > 0;
        arrow.Launch(new ZirerFlight(Path, from, target.AimPoint, Speed), target, OnHit, Math.Max(1, Touches));
    }

    public override float ShownPower => Power > 0 ? Power : Burst?.Power ?? 0;

    public override IEnumerable<string> Describe(int number) =>
        [
            .. Power > 0 ? [Texts.Format("ZirerActiveShot", ZirerSkillTexts.Percent(number, Power))] : (string[])[],
            .. ZirerStatus.Describe(Statuses),
            .. Burst?.Describe(number) ?? [],
        ];

    /// <summary>
    /// Being static, it finds its settings through the caster's current skill, so the cast holds
    /// only while that skill is unchanged. ZirerManager therefore ends a unit's arrows before it
    /// arms the unit anew.
    /// </summary>
    private static void OnHit(ZirerArrow arrow, Enemy? enemy)
    {
        // Owner, IsSpent and the feet are read before the hit, since a kill can end the arrow or
        // remove the monster, and the burst below still needs them.
        var (caster, isSpent) = (arrow.Owner, arrow.IsSpent);
        var skill = (ZirerShotSkill)caster.ActiveSkill!;
        var feet = enemy?.Object.Position ?? arrow.Object.Position - ChestHeight;
        if (enemy != null && arrow.Power > 0)
        {
            caster.Effects.PlayHit(enemy.AimPoint);
            ZirerStatus.Inflict(skill.Statuses, enemy);
            caster.Hit(enemy, arrow.Power);
        }
        if (isSpent && skill.Burst is { } burst)
            ZirerManager.Instance.Areas.Open(burst, caster, feet);
    }
}

/// <summary>Calls further companions for a while.</summary>
public sealed class ZirerSummonSkill : ZirerActiveSkillData
{
    public int[] Numbers { get; init; } = [];
    public float Seconds { get; init; }

    /// <summary>
    /// While the caller's last companions are still here, Call does nothing, yet the cooldown is
    /// spent.
    /// </summary>
    public override void Execute(Zirer caster) => ZirerManager.Instance.Call(caster, Numbers, Seconds);

    public override IEnumerable<string> Describe(int number) =>
        [Texts.Format("ZirerActiveSummon", Phrases.List(Numbers.Select(Zirers.ZirerName)), Seconds)];
}

/// <summary>Makes the caster's normal attacks burst for as long as its aura lasts.</summary>
public sealed class ZirerEnhanceSkill : ZirerActiveSkillData
{
    public required ZirerAreaData Aura { get; init; }
    public float Power { get; init; }

    public override void Execute(Zirer caster)
    {
        // The power is worked out once, at the cast. A new cast sets a new end and does not add to
        // the time left.
        caster.Enhance(Aura.Seconds, ZirerPowers.GetZirerActiveSkillPower(caster.zirerNum, Power));
        ZirerManager.Instance.Areas.Open(Aura, caster, caster.Object.Position);
    }

    public override float ShownPower => Power;

    public override IEnumerable<string> Describe(int number) =>
        [Texts.Format("ZirerActiveEnhance", ZirerSkillTexts.Percent(number, Power), Aura.Seconds)];
}
