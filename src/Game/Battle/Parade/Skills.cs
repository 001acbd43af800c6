/*
 * Fires the archer's volleys from a row of slots, by click or automatically. Both ways end in Use,
 * which refuses a slot that still cools. The shared next time holds back the automatic way alone.
 */
using Engine;

namespace Game.Battle.Parade;

/// <summary>The five skills, each a volley of its own size. A tap uses one, or they are used by themselves.</summary>
public sealed class Skills : Component
{
    /// <summary>No two are used in the same breath.</summary>
    private const double Breath = 2.4;

    private static readonly float[] cooldowns = [6, 9, 13, 17, 24];
    private static readonly int[] arrows = [6, 9, 12, 16, 24];

    [Wired]
    private Stage field = null!;

    [Wired]
    private AutoButton skillAutoButton = null!;

    [Wired]
    private Presets presets = null!;

    [Wired("skill")]
    private SkillSlot[] slots = null!;
    /// <summary>
    /// Absolute times on the Time.Now clock, indexed like cooldowns and arrows.
    /// </summary>
    private readonly double[] ready = [0, 4.2, 1.4, 12.8, 2.6];
    private double next = 2;

    public override void OnWake()
    {
        base.OnWake();
        for (var i = 0; i < slots.Length; i++)
        {
            // Copied because the lambdas would otherwise share i, which ends at slots.Length.
            var slot = i;
            slots[i].Clicked.Add(() => Use(slot), this);
        }
        presets.Chosen.Add(_ => next = Time.Now + Breath, this);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        for (var i = 0; i < slots.Length; i++)
        {
            if (skillAutoButton.IsOn && Time.Now >= next && field.Foe() != null)
                Use(i);
            slots[i].Cool((float)(ready[i] - Time.Now), cooldowns[i]);
        }
    }

    private void Use(int slot)
    {
        if (Time.Now < ready[slot])
            return;
        ready[slot] = Time.Now + cooldowns[slot];
        // Also closes the automatic test for the rest of this frame's loop: with slots 0 and 1
        // ready at 10, slot 1 follows at 12.4.
        next = Time.Now + Breath;
        field.Archer.Volley(arrows[slot]);
    }
}
