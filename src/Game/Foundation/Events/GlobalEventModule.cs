using Engine;

namespace Game;

/// <summary>Events raised when a source of the player's stats has changed.</summary>
public enum PlayerStat
{
    OnStatChanged,
    OnTempStatChanged,
}

/// <summary>A global event bus keyed by enum values.</summary>
public static class GlobalEventModule
{
    /// <param name="life">The owner, with which the listener goes; null for one that stays as long as the game.</param>
    public static void AddEvent<T>(T eventName, Action action, IDestroyable? life)
        where T : struct, Enum => Of(eventName).Add(action, life);

    public static void RemoveEvent<T>(T eventName, Action action)
        where T : struct, Enum => Of(eventName).Remove(action);

    public static void EmitEvent<T>(T eventName)
        where T : struct, Enum => Of(eventName).Raise();

    private static Signal Of<T>(T eventName)
        where T : struct, Enum
    {
        var signals = App.Current.Shared<Dictionary<T, Signal>>();
        if (!signals.TryGetValue(eventName, out var signal))
            signals.Add(eventName, signal = new Signal());
        return signal;
    }
}
