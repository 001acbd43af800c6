/*
 * Fires arrows in a simulated arena and checks whom they hit, how often, when they shake the
 * camera and which monsters count as nearest. A test places monsters in a row, shoots through
 * AttackSystem or through the attacking archer, lets frames pass and then reads damage, shakes or
 * the list of arrows. The Fire helper changes a pooled arrow before the shot, so a test can set a
 * motion or a pierce count of its own. xUnit builds a new instance for each case, so no arena is
 * shared, and Dispose ends it.
 */
using System.Numerics;
using Engine;
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

public sealed class ArrowTests : IDisposable
{
    private readonly Arena arena = new();

    /// <summary>
    /// Crosses each motion with frames of about 7, 33 and 300 ms, so the long step, in which an
    /// arrow can pass a monster between two frames, is tried with each of them.
    /// </summary>
    public static TheoryData<ArrowMotion, float> Flights =>
        new MatrixTheoryData<ArrowMotion, float>(Enum.GetValues<ArrowMotion>(), [1 / 144f, 1 / 30f, 0.3f]);

    public void Dispose() => arena.Dispose();

    [Theory, MemberData(nameof(Flights))]
    public void Every_flight_hits_its_target_once_however_long_the_frames_are(ArrowMotion motion, float step)
    {
        var inTheWay = Arena.Place(0);
        var target = Arena.Place(3);
        Fire(target, arrow => (arrow.moveType, arrow.fix_dmg) = (motion, 10));

        arena.AwaitLastArrow(step);

        // A second hit would give 20 and a miss 0, and the monster in the way must lose nothing.
        Assert.Equal((0, 10), (Arena.DamageOf(inTheWay), Arena.DamageOf(target)));
    }

    [Theory]
    [InlineData(0, 0, 0, "----x")]
    [InlineData(1, 0, 0, "x----")]
    [InlineData(3, 0, 0, "xxx--")]
    [InlineData(-1, 0, 0, "xxxxx")]
    [InlineData(0, 1, 0, "---xx")]
    [InlineData(1, 0, 1, "xx---")]
    public void Piercing_bouncing_and_chaining_decide_who_is_hit(int pierce, int bounces, int chain, string expected)
    {
        var monsters = Enumerable.Range(0, 5).Select(x => Arena.Place(x)).ToList();
        // Starting 3 to the left of the first monster and at its aim height, the arrow passes all
        // five on its way to the last one.
        var level = monsters[0].AimPoint - new Vector2(3, 0);
        Fire(
            monsters[^1],
            arrow => (arrow.pierce, arrow.chain) = (pierce, chain),
            new Launch { Bounces = bounces },
            level
        );

        arena.Game.Frames(10, 0.3f);

        // Letter i stands for the monster at x = i. With pierce 3 the first three are hit
        // ("xxx--") and the target is not reached, while -1 sets no limit.
        Assert.Equal(expected, string.Concat(monsters.Select(enemy => Arena.DamageOf(enemy) > 0 ? 'x' : '-')));
    }

    [Fact]
    public void A_lingering_arrow_hits_again_after_its_interval()
    {
        var target = Arena.Place(2);
        // Hits fall at about 0, 0.5 and 1.0 s; the next would come at 1.5 s, after the 1.3 s are
        // over.
        Fire(target, arrow => (arrow.moveType, arrow.hitTime, arrow.continueTime) = (ArrowMotion.Follow, 0.5f, 1.3f));
        var hits = 0;
        for (var frame = 0; frame < 120; frame++)
        {
            var before = Arena.DamageOf(target);
            arena.Game.Frames();
            hits += Arena.DamageOf(target) > before ? 1 : 0;
        }
        Assert.Equal(3, hits);
    }

    [Theory, InlineData("LongBowPower", null, 2), InlineData("RockSplitter", SkillNumber.RockSplitter, 1)]
    public void Only_a_power_shot_shakes_the_camera_at_every_hit(string arrow, int? skill, int expected)
    {
        var (near, far) = (Arena.Place(-1), Arena.Place(3));
        var from = near.AimPoint - new Vector2(1, 0);
        var launch = new Launch { Cast = skill is { } number ? Cast.OfSkill(number) : null };
        AttackSystem.Instance.Fire(Templates.Find("battle/arrows/" + arrow)!, from, far, launch);
        var shakes = 0;
        for (var frame = 0; frame < 60; frame++)
        {
            // Only the change from still to shaking counts, so a shake that lasts many frames is
            // one.
            var wasShaking = Battlefield.Instance.Shakes.IsShaking;
            arena.Game.Frames();
            shakes += Battlefield.Instance.Shakes.IsShaking && !wasShaking ? 1 : 0;
        }
        Assert.Equal(expected, shakes);
        Assert.True(Arena.DamageOf(near) > 0 && Arena.DamageOf(far) > 0);
    }

    [Fact]
    public void Barbs_stay_in_the_monster_that_they_have_killed()
    {
        Arena.Place(4);
        var target = Arena.Place(2);
        target.monsterEntity.TakeDamage(1e9, DamageKind.Plain);
        var barbs = AttackSystem.Instance.Fire(Templates.Find("battle/arrows/StuckBarbs")!, target.AimPoint, target);
        arena.Game.Seconds(0.4f);
        // The body must first have left its place at 2, or barbs that stay where they struck would
        // pass the next check too.
        Assert.True(target.Object.Position.X > 2.2f);
        Assert.Equal(0, Vector2.Distance(target.AimPoint, barbs.Object.Position), 0.05f);
    }

    /// <summary>
    /// The longer axis gets the full speed and the other its share: (4, 2) at 10 gives 10 and 2 / 4
    /// * 10 = 5. Equal axes are a case of their own, with 9 for x.
    /// </summary>
    [Theory, InlineData(4, 2, 10, 5), InlineData(2, 2, 9, 10), InlineData(0, -3, 0, -10)]
    public void The_dominant_axis_moves_at_full_speed(float x, float y, float speedX, float speedY) =>
        Assert.Equal(new Vector2(speedX, speedY), Arrow.LinearVelocity(new Vector2(x, y), 10));

    /// <summary>
    /// The wait is 100 / speed, so 250 gives 0.4 s, but it is capped at 10 s: a speed of 0.4 would
    /// otherwise mean 250 s.
    /// </summary>
    [Theory, InlineData(0.4f, 10), InlineData(10, 10), InlineData(100, 1), InlineData(250, 0.4f)]
    public void The_wait_follows_the_attack_speed(float speed, float seconds) =>
        Assert.Equal(seconds, Player.AttackWait(speed), 1e-5f);

    [Fact]
    public void The_five_nearest_come_first_and_the_rest_in_order_of_spawning()
    {
        // Nearest are 1, 2, 2, 3 and 5, at indices 3, 1, 5, 6 and 4, where the tie at 2 keeps the
        // order of spawning. The rest, 7 and 6, stay unsorted as 0, 2.
        float[] places = [7, 2, 6, 1, 5, 2, 3];
        var monsters = places.Select(x => Arena.Place(x)).ToList();
        AttackSystem.Instance.SearchCloseMonster();
        Assert.Equal(
            [3, 1, 5, 6, 4, 0, 2],
            AttackSystem.Instance.monsterCloseList.Select(enemy => monsters.IndexOf(enemy))
        );
    }

    [
        Theory,
        InlineData(Weapon_type.Short_bow, 3),
        InlineData(Weapon_type.Long_bow, 1),
        InlineData(Weapon_type.Magic_bow, 1)
    ]
    public void The_eleventh_attack_is_the_bows_power_shot(Weapon_type bow, int arrows)
    {
        DB_PlayerGameData.Ins.weapon.Value = DB_PlayerGameData.SetWeapon(bow, 0);
        Arena.Place(3);
        var attacks = 0;
        Arena.Archer.Attacked.Add(_ => attacks++);
        Arena.Archer.StartAttack();

        // The arrows of the first ten attacks must be gone, since the list is later expected to
        // hold those of the eleventh alone.
        arena.Game.Until(() => attacks == 10 && AttackSystem.Instance.arrow_list.Count == 0, 20);
        arena.Game.Until(() => attacks == 11);
        arena.Game.Seconds(0.22f);

        Assert.Equal(
            Enumerable.Repeat(AttackType.Power, arrows),
            AttackSystem.Instance.arrow_list.Select(arrow => arrow.attackType)
        );
    }

    // The copy is changed in the pool, from where the shot takes it.
    private static void Fire(Enemy target, Action<Arrow> change, Launch launch = default, Vector2? from = null)
    {
        var pool = ObjectPoolManager.Instance;
        var template = BowArrows.Normal;
        var copies = Enumerable.Range(0, 40).Select(_ => pool.Get<Arrow>(template)).ToList();
        // The reset comes before the change, so it cannot undo it. The shot has to draw the first
        // of the forty copies for the change to take effect.
        copies.ForEach(arrow => arrow.ResetArrow());
        change(copies[0]);
        AttackSystem.Instance.Fire(template, from ?? Arena.Archer.View.BowPoint, target, launch);
    }
}
