namespace Game;

/// <summary>Events that make open screens refresh.</summary>
public enum DataChanged
{
    OnGameSettingChanged,

    /// <summary>A newer version of the game has come out, or its notice was withdrawn.</summary>
    OnGameUpdateChanged,
}
