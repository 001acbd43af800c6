/*
 * Runs one area of a companion's skill from Start until IsOver. Start resets the state of the
 * previous run, so an instance can be used again, and may already strike. Each Update then moves
 * the area, pulls the monsters caught by the first strike, hits newcomers if the data asks for it,
 * and makes the strikes that are due. Strikes and newcomers share Find for their targets and Hit
 * for statuses and damage.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Plays one <see cref="ZirerAreaData"/>.</summary>
internal sealed class ZirerArea
{
    private const float PullSeconds = 3;
    private const float StrikeEffectSeconds = 1.3f;
    private const float BodyHeight = 0.4f;

    private readonly List<EnemyRef> pulled = [];
    /// <summary>
    /// The monsters found by the first strike or the last entry check; whoever is missing here
    /// counts as a newcomer.
    /// </summary>
    private readonly List<Enemy> inside = [];

    private ZirerAreaData data = null!;
    private SceneObject? look;
    private EnemyRef chased;
    private Vector2 place;
    private float facing;
    private float age;
    private int strikes;
    private double firstPower;
    private double laterPower;

    public Zirer Caster { get; private set; } = null!;
    public bool IsOver { get; private set; }

    private Vector2 Center => place + new Vector2(data.Ahead * facing, BodyHeight);

    public void Start(ZirerAreaData area, Zirer caster, Vector2 at)
    {
        data = area;
        // Must be set before PowerOf, which reads the caster's number, just as place and facing
        // must be set before Show.
        Caster = caster;
        place = at;
        facing = area.Ahead > 0 ? caster.Facing : 1;
        chased = new EnemyRef(caster.Target);
        firstPower = PowerOf(area.Power);
        // Only a missing LaterPower falls back to Power; a LaterPower of 0 stays 0, and later
        // strikes then inflict statuses alone.
        laterPower = PowerOf(area.LaterPower ?? area.Power);
        age = strikes = 0;
        IsOver = false;
        pulled.Clear();
        inside.Clear();
        look = Show(area.Effect);
        StrikeIfDue();
    }

    public void Update()
    {
        age += Time.Delta;
        Move();
        if (age <= PullSeconds)
            Pull();
        if (data.HitsOnEntry)
            HitNewcomers();
        StrikeIfDue();
        // Both conditions must hold, so an area whose Seconds run out first still makes its
        // remaining strikes.
        if (age >= data.Seconds && strikes >= data.Strikes)
            End();
    }

    public void End()
    {
        IsOver = true;
        if (look != null)
            ObjectPoolManager.Instance.ReturnObject(look);
        look = null;
    }

    private double PowerOf(float value) => value > 0 ? ZirerPowers.GetZirerActiveSkillPower(Caster.zirerNum, value) : 0;

    private SceneObject? Show(Template? effect) =>
        effect != null && SettingPopup.IsOnZirerHitEffect
            ? ObjectPoolManager.Instance.GetObject(effect, place, 0, new Vector2(facing, 1))
            : null;

    private void Move()
    {
        if (data.Motion == ZirerAreaMotion.WithCaster)
        {
            place = Caster.Object.Position;
        }
        else if (data.Motion == ZirerAreaMotion.Chase && (chased.Living ?? AttackSystem.NearestTo(place)) is { } enemy)
        {
            // Remembers the monster now followed, so the area stays with it until it is no longer
            // living instead of turning to whichever is nearest.
            chased = new EnemyRef(enemy);
            place = place.Toward(enemy.Object.Position, data.ChaseSpeed * Time.Delta);
        }
        look?.Position = place;
    }

    /// <summary>A monster that has arrived is free to walk on.</summary>
    private void Pull()
    {
        var step = data.PullSpeed * Time.Delta;
        // Runs backwards because RemoveAt shifts the later entries down.
        for (var i = pulled.Count - 1; i >= 0; i--)
        {
            // Stays 0 for a monster that is dead or resists displacement, which drops it from the
            // list below.
            var way = 0f;
            if (pulled[i].Living is { monsterEntity.ResistsDisplacement: false, Object: var body })
            {
                way = Vector2.Distance(body.Position, place) - data.StopDistance;
                if (way > 0)
                    body.Position = body.Position.Toward(place, Math.Min(way, step));
            }
            // The rest of the way fitted into this step. At distance 3 with a StopDistance of 1
            // the way is 2, so a step of 0.1 keeps the monster in the list.
            if (way <= step)
                pulled.RemoveAt(i);
        }
    }

    private void StrikeIfDue()
    {
        // A loop, so that a long frame makes up for missed strikes: with Delay 0.5 and Interval 1,
        // a jump in age from 0.4 to 1.6 makes two. IsOver is read again before each, so an End
        // during a strike stops the rest.
        while (!IsOver && strikes < data.Strikes && age >= data.Delay + strikes * data.Interval)
            Strike(isFirst: strikes++ == 0);
    }

    private void Strike(bool isFirst)
    {
        if (data.Motion == ZirerAreaMotion.Jump)
        {
            // Without a monster in range the strike is lost but still counted, so the area can
            // end.
            if (ZirerTargets.PickRandom(Caster) is not { } next)
                return;
            place = next.Object.Position;
        }
        if (Show(data.StrikeEffect) is { } effect)
            ObjectPoolManager.Instance.AutoReturn(effect, StrikeEffectSeconds);
        if (isFirst)
            SoundManager.Instance.Play("SFX/Explosion", Define.Sound.BattleEffect);

        using var found = Find();
        foreach (var enemy in found.Enemies)
        {
            if (isFirst && data.PullSpeed > 0)
                pulled.Add(new EnemyRef(enemy));
            if (isFirst)
                inside.Add(enemy);
            Hit(enemy, isFirst ? firstPower : laterPower);
        }
    }

    private void HitNewcomers()
    {
        using var found = Find();
        foreach (var enemy in found.Enemies)
        {
            if (!inside.Contains(enemy))
                Hit(enemy, laterPower);
        }
        // Rebuilt from the current finds, so a monster that leaves and comes back is hit again.
        inside.Clear();
        inside.AddRange(found.Enemies);
    }

    private void Hit(Enemy enemy, double power)
    {
        ZirerStatus.Inflict(data.Statuses, enemy);
        if (power > 0)
            Caster.Hit(enemy, power);
    }

    private ZirerTargets.Found Find() =>
        data.Reach switch
        {
            ZirerAreaReach.Inside => ZirerTargets.InCapsule(Center, data.Size),
            ZirerAreaReach.FirstInside => ZirerTargets.InCapsule(Center, data.Size, max: 1),
            ZirerAreaReach.Target => ZirerTargets.Only(Caster.Target ?? chased.Living),
            _ => ZirerTargets.All(),
        };
}
