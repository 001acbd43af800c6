namespace Game;

/// <summary>Events that make open screens refresh.</summary>
public enum DataChanged
{
    OnGameSettingChanged,
}
