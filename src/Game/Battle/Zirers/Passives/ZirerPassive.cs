/*
 * Turns battle events into the triggered effects of one unit's passive. Raise offers an event to
 * the TriggerState of each trigger, which checks the kind of event, its cooldown and the trigger's
 * own condition, counts the event, and then acts at once or stores the hit. Update plays stored
 * hits out later, so a trigger with a delay does nothing until Update runs.
 */
using Engine;

namespace Game.Battle;

/// <summary>The passive of one unit, with its cooldowns and counts. They run on from stage to stage.</summary>
public sealed class ZirerPassive(Zirer unit, PassiveEffect[] effects)
{
    /// <summary>Some passives answer every arrow. Their icon shows again only after a pause of this length.</summary>
    private const double IconPauseSeconds = 0.8;

    private readonly TriggerState[] triggers =
    [
        .. effects.OfType<PassiveTrigger>().Select(trigger => new TriggerState(trigger, unit)),
    ];

    private double lastTrigger = double.NegativeInfinity;

    public PassiveEffect[] Effects => effects;

    /// <summary>Returns whether the event has triggered anything.</summary>
    public bool Raise(PassiveEvent happened, Enemy? enemy = null, double damage = 0)
    {
        var hasTriggered = false;
        // The |= calls Answer even after an earlier trigger has answered, so none misses an event
        // it has to count.
        foreach (var trigger in triggers)
            hasTriggered |= trigger.Answer(happened, enemy, damage);
        if (hasTriggered)
            ShowIcon();
        return hasTriggered;
    }

    public void Update()
    {
        foreach (var trigger in triggers)
            trigger.Update();
    }

    private void ShowIcon()
    {
        if (Time.Now - lastTrigger >= IconPauseSeconds)
            unit.Effects.PlayPassiveIcon(unit);
        // Set even when no icon is shown, so the pause runs from the last trigger: triggers at 0,
        // 0.5 and 1 second show one icon, at 0.
        lastTrigger = Time.Now;
    }

    private sealed class TriggerState(PassiveTrigger trigger, Zirer unit)
    {
        // Monsters are pooled, so this stays as small as their pool.
        private readonly Dictionary<Enemy, (int Life, double End)> cooldownByTarget = [];

        private double cooldownEnd;
        private int count;
        private int repeatsLeft;
        private double nextRepeat;
        private EnemyRef target;
        private double hitDamage;

        public bool Answer(PassiveEvent happened, Enemy? enemy, double damage)
        {
            if (happened != trigger.On || IsCoolingDown(enemy) || !trigger.Accepts(enemy, unit.zirerNum))
                return false;
            // Events refused above, such as those during a cooldown, are not counted. With 3
            // events needed, the first two only raise the count and the third acts.
            if (++count < trigger.EventsNeeded(unit.zirerNum))
                return false;
            count = 0;
            // The cooldown starts first, because the action may raise the same event again.
            if (trigger.IsCooldownPerTarget && enemy != null)
                cooldownByTarget[enemy] = (enemy.Life, Time.Now + trigger.Cooldown);
            else
                cooldownEnd = Time.Now + trigger.Cooldown;

            if (trigger.Delay == 0)
            {
                Act(enemy, damage);
                return true;
            }
            target = new EnemyRef(enemy);
            hitDamage = damage;
            repeatsLeft = trigger.Repeats;
            nextRepeat = Time.Now + trigger.Delay;
            return true;
        }

        public void Update()
        {
            if (repeatsLeft == 0 || Time.Now < nextRepeat)
                return;
            repeatsLeft--;
            // Adds to the due time, not to the current time, so a late frame does not shift the
            // rhythm: with a delay of 0.2, an answer at 10 acts at 10.2, 10.4 and so on.
            nextRepeat += trigger.Delay;
            Act(trigger.OutlivesTarget ? target.Body : target.Living, hitDamage);
        }

        /// <summary>
        /// A stored cooldown holds only for the same Life, so a monster reused from the pool starts
        /// free. Events without a monster use the shared cooldownEnd.
        /// </summary>
        private bool IsCoolingDown(Enemy? enemy) =>
            trigger.IsCooldownPerTarget && enemy != null
                ? cooldownByTarget.TryGetValue(enemy, out var last) && last.Life == enemy.Life && Time.Now < last.End
                : Time.Now < cooldownEnd;

        private void Act(Enemy? enemy, double damage)
        {
            if (trigger.Sign == PassiveSign.Target && enemy != null)
                unit.Effects.PlayPassiveHit(enemy.AimPoint);
            else if (trigger.Sign == PassiveSign.Companion)
                unit.Effects.PlayPassiveGround(unit.Object.Position);
            else if (trigger.Sign == PassiveSign.Archer)
                unit.Effects.PlayBoon(Battlefield.Instance.player.Object.Position);
            trigger.Act(unit, enemy, damage);
        }
    }
}
