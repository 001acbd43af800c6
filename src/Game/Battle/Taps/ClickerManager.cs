/*
 * Reads the press of each frame and sends it one of two ways. Over the interface it only makes a
 * click sound; elsewhere it goes to TapField. That hands a raid tap to TouchManager, and otherwise
 * calls Strike, which shoots an arrow and deals damage, no more often than attackDelay allows.
 * During the tutorial the same tap also starts delayed strikes at further monsters, and a pause
 * without taps brings up a hint.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Answers every press with a burst, and a press on the field with an arrow at the nearest monster.</summary>
public sealed class ClickerManager : Singleton<ClickerManager>
{
    private const float BaseDamageShare = 0.1f;
    private const float HintDelaySeconds = 1;
    private const int LessonStrikes = 3;
    private const float LessonStrikeSeconds = 0.25f;

    private readonly List<Enemy> nearest = [];
    private readonly List<Visual> pressed = [];

    /// <summary>Seconds from one attacking tap to the next.</summary>
    [Wired]
    private float attackDelay = 0;

    [Wired]
    private Template clickerAttack = null!;

    [Wired]
    private Particles[] touchEffect = null!;

    [Wired]
    private SceneObject tapHint = null!;

    private double nextAttack;
    private float secondsWithoutTap;

    private static bool IsInLesson => QuestManager.Instance.IsUnfinished(Tutorial.ClickAttack);

    public override void OnStart()
    {
        base.OnStart();
        foreach (var particles in touchEffect)
            particles.Stop(clear: true);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        // The time adds up only during the lesson, since the second operand is skipped otherwise.
        // Only a tap on the field resets it.
        if (IsInLesson && (secondsWithoutTap += Time.Delta) >= HintDelaySeconds)
            Guide.Mark(GuideMark.TapHint, isOn: true);
        if (Input.Pressed)
            Press(Input.Position);
        tapHint.SetActive(Guide.IsMarked(GuideMark.TapHint));
    }

    private void Press(Vector2 screen)
    {
        foreach (var particles in touchEffect)
            particles.Emit(particles.BurstCount, particles.Object.Space!.FromScreen(screen));
        if (!Input.IsOverInterface())
        {
            TapField(Battlefield.Instance.Object.Space!.FromScreen(screen));
            return;
        }
        if (PopupManager.IsQuiet)
            return; // a running game answers by itself
        Interface.HitAll(screen, pressed);
        // Only the first object hit decides, and a press that hits none stays silent.
        if (pressed is [var front, ..] && front.Object.InParents<ControlFeedback>() == null) // else it has a sound
            SoundManager.PlayInterface("SFX/ButtonClick");
    }

    private void TapField(Vector2 at)
    {
        secondsWithoutTap = 0;
        Guide.Mark(GuideMark.TapHint, isOn: false);
        if (TouchManager.IsRaid)
        {
            TouchManager.Instance.Targeting(at);
            return;
        }
        if (Time.Now >= nextAttack)
        {
            nextAttack = Time.Now + attackDelay;
            Strike(0, at);
            QuestManager.Instance.ProgressQuest("ClickAttack", 1);
        }
        if (IsInLesson)
            Run(ct => StrikeFurtherMonsters(at, ct));
    }

    /// <summary>
    /// TapField makes the strike at rank 0, so the loop starts at 1: ranks 1 and 2 follow after
    /// 0.25 and 0.5 seconds.
    /// </summary>
    private async Task StrikeFurtherMonsters(Vector2 at, CancellationToken ct)
    {
        for (var rank = 1; rank < LessonStrikes; rank++)
        {
            await Frames.Delay(Clock.Game, LessonStrikeSeconds, ct);
            Strike(rank, at);
        }
    }

    /// <param name="rank">0 is the nearest monster.</param>
    /// <param name="at">Where the arrow lands when that monster is missing or out of reach.</param>
    private void Strike(int rank, Vector2 at)
    {
        SoundManager.Instance.Play("SFX/BowRelease", Define.Sound.BattleEffect);
        // The arrow is placed at the tap before a target is sought, so each early return below
        // still leaves it visible there.
        var arrow = ObjectPoolManager.Instance.Get<ClickerArrow>(clickerAttack, at);
        // Asks for just as many monsters as the rank needs; a count of 2 at rank 2 means there is
        // no third.
        if (AttackSystem.Instance.GetMonstersInRangeSorted(float.PositiveInfinity, nearest, rank + 1) <= rank)
            return;
        var target = nearest[rank];
        if (!Battlefield.Instance.player.IsInRange(target))
            return;
        arrow.SetTarget(target);
        // An invincible monster still gets the arrow, but no damage and no entry in the meter.
        if (target.monsterEntity.Invincibility)
            return;
        var stats = StatManager.Instance.Stats;
        // The base share is added to the bonus, not multiplied: with 1000 attack power, a ClickD
        // of 0 deals 100 and one of 0.4 deals 500.
        var damage = stats.AttackPower * (stats.Final(StatString.ClickD) + BaseDamageShare);
        DamageMeterManager.Instance.Report(new MeterSource(DamageSource.Click), damage);
        target.monsterEntity.TakeDamage(damage, DamageKind.Plain);
    }
}
