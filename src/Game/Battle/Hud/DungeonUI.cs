using Engine;

namespace Game.Battle;

/// <summary>The clock of a timed fight, and the panel with a dungeon's counters.</summary>
public sealed class DungeonUI : Singleton<DungeonUI>
{
    [Wired("dungeonTimerObj")]
    private FightClock clock = null!;

    /// <summary>What is left to beat in an infiltration or on the front.</summary>
    [Wired]
    public RemainingPanel Remaining { get; private set; } = null!;

    [Wired]
    public BountyPanel Bounty { get; private set; } = null!;

    [Wired]
    public TrialPanel Trial { get; private set; } = null!;

    /// <summary>Shows the panel of this kind of battle, if it has one.</summary>
    public void SetDungeonUI(Sp_stage_type kind)
    {
        Remaining.Object.SetActive(kind is Sp_stage_type.Infiltration or Sp_stage_type.Front);
        Bounty.Object.SetActive(kind == Sp_stage_type.Bounty);
        Trial.Object.SetActive(kind == Sp_stage_type.Trial);
    }

    /// <summary>Hides everything. No clock runs out after this.</summary>
    public void Off()
    {
        SetDungeonUI(Sp_stage_type.Null);
        clock.Hide();
    }

    /// <summary>Shows the full time, without starting it.</summary>
    public void SetDungeonTimer(float seconds, Action ended) => clock.Show(seconds, ended);

    public void StartDungeonTimer() => clock.Start();

    public void AddDungeonTime(float seconds) => clock.AddTime(seconds);

    /// <summary>Stops the clock for good; it goes on showing the time that was left.</summary>
    public void StopDungeonTimer() => clock.Discard();
}
