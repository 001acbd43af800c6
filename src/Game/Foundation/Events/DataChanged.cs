namespace Game;

/// <summary>Something that open screens show has changed.</summary>
public enum DataChanged
{
    OnGameSettingChanged,
    OnMailChanged,
}
