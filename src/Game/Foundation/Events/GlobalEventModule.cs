using Engine;

namespace Game;

/// <summary>What the player's stats hang on has changed.</summary>
public enum PlayerStat
{
    OnStatChanged,
    OnTempStatChanged,
}

/// <summary>Tells whoever listens that something happened, without either side knowing the other.</summary>
public static class GlobalEventModule
{
    /// <summary>A listener drops out with the component or object it belongs to; a lambda has to name that one.</summary>
    public static void AddEvent<T>(T eventName, Action action, object? life = null)
        where T : struct, Enum => Of(eventName).Add(action, life ?? action.Target);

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
