/*
 * Gathers minions in a ring around an altar at the edge of the view. The base runtime places the
 * altar, then re-queues its own spawn step until the ring is full, and tells the subclass after
 * each new minion. One subclass weakens the archer each time; the other starts timed hits on the
 * castle at certain counts. All of it runs through the boss's schedule, so the end of the fight
 * removes altar and minions and drops the steps still waiting.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>An altar around which minions gather, one after another. Neither can be attacked.</summary>
public abstract class BossAltarPassiveSo : BossPassiveSo
{
    public required Template AltarPrefab { get; init; }
    public required Template MinionPrefab { get; init; }
    public required Template MinionEffectPrefab { get; init; }
    /// <summary>
    /// Also divides the circle: 6 puts the minions 60 degrees apart.
    /// </summary>
    public int MaxCount { get; init; } = 6;
    public float SpawnCoolTime { get; init; } = 3;
    public float Radius { get; init; } = 1.5f;

    protected abstract class AltarRuntime<T>(T data, Boss boss) : BossPassiveRuntime(boss)
        where T : BossAltarPassiveSo
    {
        private Vector2 altar;

        protected T Data => data;
        protected int Minions { get; private set; }
        /// <summary>
        /// Asked once per interval. A refusal costs only that turn, since the count stays below the
        /// maximum and the next try is queued.
        /// </summary>
        protected virtual bool MaySummon => true;

        public override void OnEnable()
        {
            var x = CameraController.FromView(new Vector2(BossBlackboard.SummonViewportThreshold, 0)).X;
            altar = Boss.Object.Position with { X = x };
            Schedule.Show(data.AltarPrefab, altar);
            Schedule.After(data.SpawnCoolTime, TrySpawnMinion);
        }

        protected abstract void OnMinionCountChanged();

        private void TrySpawnMinion()
        {
            if (MaySummon)
            {
                // The count is still the old one here, so the first minion stands at angle 0. With
                // 6 places and radius 1.5, the second is at 60 degrees, about (0.75, 1.3) from the
                // altar.
                var (sin, cos) = MathF.SinCos(MathF.Tau * Minions / data.MaxCount);
                var place = altar + data.Radius * new Vector2(cos, sin);
                Schedule.Show(data.MinionPrefab, place);
                SharedEffects.Instance.Play(data.MinionEffectPrefab, place);
                // Raised before the call below, so subclasses compare a count that includes the
                // new minion.
                Minions++;
                OnMinionCountChanged();
            }
            if (Minions < data.MaxCount)
                Schedule.After(data.SpawnCoolTime, TrySpawnMinion);
        }
    }
}

/// <summary>Every minion cuts the archer's attack.</summary>
public sealed class BossNecromancyPassiveSo : BossAltarPassiveSo
{
    /// <summary>In percent.</summary>
    public float AtkDebuffPerUnit { get; init; } = 10;

    /// <summary>With one, minions come only while the boss is in range and this skill is not cooling down.</summary>
    public string? TargetSkill { get; init; }

    public override BossPassiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossNecromancyPassiveSo data, Boss boss)
        : AltarRuntime<BossNecromancyPassiveSo>(data, boss)
    {
        /// <summary>
        /// A skill name for which the board has no runtime does not hold minions back.
        /// </summary>
        protected override bool MaySummon =>
            Data.TargetSkill == null
            || Board.GetActiveRuntime(Data.TargetSkill) is not { } gate
            || (!gate.IsCoolingDown && Boss.IsInRange());

        protected override void OnMinionCountChanged() =>
            Schedule.Weaken(stats => stats.GetStat(StatString.AttackPower).Debuff += Data.AtkDebuffPerUnit / 100);
    }
}

/// <summary>Enough minions hex the castle at an interval, and a full ring destroys it.</summary>
public sealed class BossShamanPassiveSo : BossAltarPassiveSo
{
    private const double DescentHealthFactor = 100;

    public int HexTriggerCount { get; init; } = 4;
    public float HexInterval { get; init; } = 5;

    /// <summary>Of the boss's attack power. The castle's defence does not lower it.</summary>
    public required int HexDamagePercent { get; init; }
    public float DescentDelay { get; init; } = 3;

    public override BossPassiveRuntime CreateRuntime(Boss boss) => new Runtime(this, boss);

    private sealed class Runtime(BossShamanPassiveSo data, Boss boss) : AltarRuntime<BossShamanPassiveSo>(data, boss)
    {
        /// <summary>
        /// The count rises by one, so each equality holds once and starts one chain. The full ring
        /// is tested first: if both counts are equal, only the descent is queued.
        /// </summary>
        protected override void OnMinionCountChanged()
        {
            if (Minions == Data.MaxCount)
                Schedule.After(Data.DescentDelay, Descend);
            else if (Minions == Data.HexTriggerCount)
                Schedule.After(Data.HexInterval, Hex);
        }

        private void Hex()
        {
            // Returning without queueing again ends the hexes once the ring is full.
            if (Minions == Data.MaxCount)
                return;
            // Queued before the hit, so that if the hit ends the fight, this entry is cleared with
            // the rest.
            Schedule.After(Data.HexInterval, Hex);
            Boss.HitCastle(Stats.AttackPower * Data.HexDamagePercent / 100);
        }

        private void Descend() => Boss.HitCastle(StatManager.Instance.Stats.MaxHp * DescentHealthFactor, isHeavy: true);
    }
}
