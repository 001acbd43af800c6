using Engine;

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
    private bool hasSentAll;

    public abstract Sp_stage_type Kind { get; }

    /// <summary>Shown in place of the stage's number.</summary>
    public abstract string Title { get; }

    /// <summary>The time limit, or null for none. <see cref="Fight"/> starts the clock.</summary>
    public abstract float? Seconds { get; }
    public abstract CastleEntrance Entrance { get; }

    /// <summary>False without a key, for instance.</summary>
    public abstract bool CanEnter { get; }

    /// <summary>Whether the castle's fall is followed by advice on growing stronger.</summary>
    public virtual bool ShowsDefeat => true;

    /// <summary>Whether it leads back to the stage without any screen, so that a toast has to tell of it.</summary>
    public virtual bool FallsInSilence => false;

    /// <summary>Whether nothing is won when the clock runs out, so that a toast has to tell why it has ended.</summary>
    public virtual bool IsLostToClock => true;

    /// <summary>The term that says what the player loses by leaving now; null when that needs no question.</summary>
    public virtual string? LossByLeaving => null;

    /// <summary>Whether a kill drops what it does in the stages. Most battles pay by their result alone.</summary>
    public virtual bool PaysKills => false;

    /// <summary>The enemy is beaten and the win is paid, however the player leaves now.</summary>
    public bool IsWon { get; private set; }

    /// <summary>In <see cref="End"/>: the player has left for another battle.</summary>
    protected static bool IsLeftForAnother => StageManager.Instance.Special != null;

    /// <summary>Runs while the field is hidden: set up what has to be there when the castle rolls in.</summary>
    public virtual void Prepare() { }

    /// <summary>Shows the field and brings the castle in.</summary>
    public virtual Task Arrive(CancellationToken ct) => StageFadeController.Instance.CastleEnter(Entrance, ct);

    /// <summary>Runs from the castle's arrival. It is cancelled when the battle ends in any other way.</summary>
    public abstract Task<BattleEnd> Fight(CancellationToken ct);

    /// <summary>Called at every monster's death in this battle. The last death wins at once.</summary>
    public virtual void CountKill(Enemy enemy)
    {
        if (hasSentAll && Monsters.Living.Count == 0)
            Win();
    }

    /// <summary>
    /// Called exactly once, when the battle has been left in whatever way: show the result here, and pay for what is no
    /// <see cref="Win"/>.
    /// </summary>
    public abstract void End(BattleEnd end);

    /// <summary>Called once, by <see cref="Win"/>.</summary>
    protected virtual void PayWin() { }

    /// <summary>For a battle whose result is shown by the popup from which the player had set out.</summary>
    protected void ShowOutcomeIn(PopupArgs popup) =>
        PopupManager.Instance.ShowOutcome(wayBack: IsWon ? null : popup, result: IsWon ? popup : null);

    /// <summary>
    /// To be called when the last enemy dies, in the same frame: the side that falls first loses. The win is paid at once,
    /// so that nothing takes it away while the dead dissolve, not even the end of the game.
    /// </summary>
    protected void Win()
    {
        var castle = Battlefield.Instance.castle;
        if (IsWon || castle.Entity.IsDeath)
            return;
        IsWon = true;
        castle.StopMoveImmediate();
        castle.Entity.ProtectUntilNextFight();
        DungeonUI.Instance.StopDungeonTimer();
        PayWin();
    }

    /// <summary>To be called when nobody else is to come.</summary>
    protected async Task<BattleEnd> WinWhenFieldIsCleared(CancellationToken ct)
    {
        hasSentAll = true;
        await SpawnManager.FieldCleared(ct);
        Win();
        await Frames.Until(static () => Monsters.OnField.Count == 0, ct);
        return BattleEnd.Won;
    }
}
