/*
 * Boss skills that stop the archer or companions for a time. They leave animation and timing to
 * the base class and act in OnExecute, where they hand the targets and a duration to the boss's
 * schedule. None of them overrides OnExit, so the end of the skill itself lifts nothing.
 */
using Engine;

namespace Game.Battle;

/// <summary>Stops all companions for a while.</summary>
public sealed class BossHowlingSkillSo : BossActiveSkillSo
{
    /// <summary>Added to the boss's range.</summary>
    public float HowlingRange { get; init; } = 3;
    public float HowlingDuration { get; init; } = 5;

    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossHowlingSkillSo data, Boss boss) : BossActiveRuntime<BossHowlingSkillSo>(data, boss)
    {
        /// <summary>
        /// Without companions the skill is not usable, so it spends no cooldown on an empty field.
        /// </summary>
        protected override bool CheckConditions() => Boss.IsInRange(Data.HowlingRange) && BossRestraints.HasCompanions;

        protected override void OnExecute()
        {
            Schedule.Hold(BossRestraints.AllCompanions, Data.HowlingDuration);
            PlayEffect(Boss.AimPoint);
        }
    }
}

/// <summary>Stops one companion, drawn at random, for a while.</summary>
public sealed class BossOppressionSkillSo : BossActiveSkillSo
{
    public float BindingTime { get; init; } = 10;

    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossOppressionSkillSo data, Boss boss)
        : BossActiveRuntime<BossOppressionSkillSo>(data, boss)
    {
        protected override bool CheckConditions() => Boss.IsInRange();

        protected override void OnExecute()
        {
            // The places are read when the skill acts, not when it is chosen. If none is occupied,
            // nobody is held, yet the animation plays on and the cooldown counts as usual.
            if (BossRestraints.OccupiedPlaces is [_, ..] places)
                Schedule.Hold(places[Chance.Int(0, places.Length)], Data.BindingTime);
        }
    }
}

/// <summary>Stops the archer and all companions for a while, and tints the castle.</summary>
public sealed class DragonFearSkillSO : BossActiveSkillSo
{
    public float FearDuration { get; init; } = 10;
    public required Color FearColor { get; init; }

    /// <summary>Lies on the castle as long as the fear lasts.</summary>
    public required Template UnableAtkEffect { get; init; }

    public override BossActiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(DragonFearSkillSO data, Boss boss) : BossActiveRuntime<DragonFearSkillSO>(data, boss)
    {
        /// <summary>
        /// CheckConditions is not overridden, so the boss's distance does not matter for this
        /// skill.
        /// </summary>
        protected override void OnExecute()
        {
            // Calm captures both, so the undo reaches the same castle and archer that were changed
            // here.
            var (castle, archer) = (Battlefield.Instance.castle, Battlefield.Instance.player.View);
            Schedule.Hold(BossRestraints.Archer, Data.FearDuration);
            Schedule.Hold(BossRestraints.AllCompanions, Data.FearDuration);
            PlayEffect(Boss.AimPoint);
            Schedule.Show(Data.UnableAtkEffect, castle.AimPoint, Data.FearDuration);
            castle.View.SetBaseColor(Data.FearColor);
            archer.PlayRetire();
            // Uses the same duration as the holds and the effect, so that tint and pose end along
            // with them. Change them together.
            Schedule.UndoAfter(Data.FearDuration, Calm);

            void Calm()
            {
                castle.View.SetBaseColor(Color.White);
                // A castle that fell during the fear gets its colour back, but the archer must not
                // take aim again.
                if (!castle.Entity.IsDeath)
                    archer.PlayAiming();
            }
        }
    }
}
