namespace Game.Battle;

public enum BattleEnd
{
    Won,
    TimeUp,
    CastleFell,
    GivenUp,
}

/// <summary>
/// A fight outside the stages. <see cref="StageManager.Enter"/> brings the castle there, sets the clock, and returns to
/// idle farming however it ends.
/// </summary>
public abstract class SpecialBattle
{
    public abstract Define.Sp_stage_type Kind { get; }

    /// <summary>Shown in place of the stage's number.</summary>
    public abstract string Title { get; }

    /// <summary>The time limit, or null for none. <see cref="Fight"/> starts the clock.</summary>
    public abstract float? Seconds { get; }
    public abstract CastleEntrance Entrance { get; }

    /// <summary>False without a key, for instance.</summary>
    public abstract bool CanEnter { get; }

    /// <summary>Whether the castle's fall is followed by advice on growing stronger.</summary>
    public virtual bool ShowsDefeat => true;

    /// <summary>Runs from the castle's arrival. It is cancelled when the battle ends in any other way.</summary>
    public abstract Task<BattleEnd> Fight(CancellationToken ct);

    /// <summary>Called exactly once, when the battle has been left: pay and show the result here.</summary>
    public abstract void End(BattleEnd end);
}
