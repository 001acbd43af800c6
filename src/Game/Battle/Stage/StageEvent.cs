namespace Game.Battle;

/// <summary>What the stage loop tells the fighters, the effects and the interface, on the event bus.</summary>
public enum StageEvent
{
    /// <summary>Another mode was chosen. Its transition may still run.</summary>
    ModeChanged,

    /// <summary>A transition begins: stop attacking and forget the target.</summary>
    Paused,

    /// <summary>The field was emptied for a new fight: drop shots, buffs, cooldowns and gauges.</summary>
    Restarted,

    /// <summary>The stats of the new fight are computed: fill the castle's health.</summary>
    Ready,

    /// <summary>The transition is over: attack again.</summary>
    Resumed,

    /// <summary>A challenge run or a chapter boss was won.</summary>
    Cleared,
    CastleFell,

    /// <summary>Half a second after the castle fell in a fight whose loss deserves advice.</summary>
    Defeated,

    /// <summary>A challenge run has lost to the clock, as nearly all do from the second month on.</summary>
    LostToClock,

    /// <summary>The party, its gear or its skills changed, so the measured kill rate no longer holds.</summary>
    FormationChanged,
}
