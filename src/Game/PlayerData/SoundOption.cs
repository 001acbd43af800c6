using Engine;

namespace Game;

/// <summary>Music, or all other sound: a switch and a volume. Either can change without the other.</summary>
public sealed class SoundOption(string key)
{
    private readonly string volumeKey = key + "Num";
    private bool isSilenced;

    /// <summary>Raised with the level whenever something may have changed it.</summary>
    public Signal<float> Changed { get; } = new();

    public bool IsOn
    {
        get => Options.IsSet(key);
        set
        {
            Options.Set(key, value);
            Changed.Raise(Level);
        }
    }

    /// <summary>From 0 to 1.</summary>
    public float Volume
    {
        get => Math.Clamp(Prefs.Get(volumeKey, 1f), 0, 1);
        set
        {
            Prefs.Set(volumeKey, value);
            Changed.Raise(Level);
        }
    }

    /// <summary>Off for a while, without the player's choice being forgotten.</summary>
    public bool IsSilenced
    {
        get => isSilenced;
        set
        {
            isSilenced = value;
            Changed.Raise(Level);
        }
    }

    /// <summary>What can be heard now.</summary>
    public float Level => IsOn && !IsSilenced ? Volume : 0;

    public void Reset()
    {
        IsOn = true;
        Volume = 1;
    }
}
