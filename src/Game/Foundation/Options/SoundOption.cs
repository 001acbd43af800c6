using Engine;

namespace Game;

/// <summary>The switch and volume of music or of effects. Each can change without the other.</summary>
public sealed class SoundOption(string key)
{
    private readonly string volumeKey = key + "Num";

    /// <summary>Raised with the level whenever it may have changed.</summary>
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

    /// <summary>The volume, from 0 to 1.</summary>
    public float Volume
    {
        get => Math.Clamp(Prefs.Get(volumeKey, 1f), 0, 1);
        set
        {
            Prefs.Set(volumeKey, value);
            Changed.Raise(Level);
        }
    }

    /// <summary>Mutes temporarily, without changing the player's choice.</summary>
    public bool IsSilenced
    {
        get;
        set
        {
            field = value;
            Changed.Raise(Level);
        }
    }

    /// <summary>The effective volume.</summary>
    public float Level => IsSilenced ? 0 : ChosenLevel;

    /// <summary>The player's choice, regardless of whether it is silenced.</summary>
    public float ChosenLevel => IsOn ? Volume : 0;

    public void Reset()
    {
        IsOn = true;
        Volume = 1;
    }
}
