/*
 * Turns the boss's first death into a pause. Cancelling the death starts a sequence over many
 * frames: the boss stops, plays its death, fades out, waits, fades in where it fell and awakens
 * stronger. It stays invulnerable and untargetable until the last step, and the end of the fight
 * stops the sequence.
 */
using Engine;

namespace Game.Battle;

/// <summary>The boss's first death is feigned: it fades, and returns with full health and new skills.</summary>
public sealed class BossRebirthPassiveSo : BossPassiveSo
{
    private const float DissolveSeconds = 0.5f;

    /// <summary>The seconds for which it is gone.</summary>
    public float AwakeningDuration { get; init; } = 2;
    public BossSkillGroupSO? AwakenedSkillGroup { get; init; }

    /// <summary>A hundredth of each is added to its stat as a flat amount.</summary>
    public int AtkBuff { get; init; } = 30;
    public float AtkSpeedBuff { get; init; } = 1.5f;
    public string RebirthAnimation { get; init; } = "roar";
    public required Template DisableEffect { get; init; }
    public required Template EnableEffect { get; init; }

    public override BossPassiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossRebirthPassiveSo data, Boss boss) : BossPassiveRuntime(boss)
    {
        private bool isRebirthed;

        public override bool TryCancelDeath()
        {
            if (isRebirthed)
                return false;
            // Later deaths in this fight are not cancelled.
            isRebirthed = true;
            Schedule.UndoAtEnd(Boss.Run(FeignDeath, Until.Inactive).Stop);
            return true;
        }

        private async Task FeignDeath(CancellationToken ct)
        {
            Board.ExitCurrentSkill();
            Boss.StopEnemy();
            Boss.Entity.Invincibility = true;
            Boss.SetTargetable(false);
            // Kept so that both effects and the return use the spot where it fell.
            var place = Boss.Object.Position;
            SharedEffects.Instance.Play(data.DisableEffect, place);
            // Play returns the animation's length in seconds, so the fade starts only after it.
            await Frames.Delay(Clock.Game, Boss.Play("dead", loop: false), ct);
            await Dissolve(from: 0, to: 1, ct);
            await Frames.Delay(Clock.Game, data.AwakeningDuration, ct);
            Boss.Object.Position = place;
            SharedEffects.Instance.Play(data.EnableEffect, place);
            // Its length is not awaited: the boss awakens when the half-second fade ends, even if
            // the animation is longer.
            Boss.Play(data.RebirthAnimation, loop: false);
            await Dissolve(from: 1, to: 0, ct);
            Awaken();
        }

        private async Task Dissolve(float from, float to, CancellationToken ct)
        {
            for (var elapsed = 0f; elapsed < DissolveSeconds; elapsed += Time.Delta)
            {
                Boss.ShowDissolved(float.Lerp(from, to, elapsed / DissolveSeconds));
                await Frames.Next(ct);
            }
            // The loop stops short of the end value: with frames of 0.2 seconds, a fade from 0 to
            // 1 shows 0, 0.4 and 0.8, and this line shows 1.
            Boss.ShowDissolved(to);
        }

        /// <summary>
        /// Nothing is awaited here, so no frame sees a half-restored boss. The new skills are in
        /// place before the tree that picks them is turned on.
        /// </summary>
        private void Awaken()
        {
            Stats.hp = Stats.MaxHp;
            Boss.Entity.ResetDeath();
            // 100.0 keeps the fraction: the whole number 30 gives 0.3, where integer division
            // would give 0.
            Stats.GetStat(StatString.AttackPower).Modifier += data.AtkBuff / 100.0;
            Stats.GetStat(StatString.AttackSpeed).Modifier += data.AtkSpeedBuff / 100;
            if (data.AwakenedSkillGroup != null)
                Board.InitActiveSkill(data.AwakenedSkillGroup);
            Boss.Entity.Invincibility = false;
            Boss.SetTargetable(true);
            Boss.SetActiveTree(true);
            if (Boss.isBoss)
                BossHpBar.Instance.SetStatus(Boss);
        }
    }
}
