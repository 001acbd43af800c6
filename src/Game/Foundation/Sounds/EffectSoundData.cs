/*
 * Holds clips rather than paths, all set at construction; a clip passed directly to
 * SoundManager.Play is still throttled, but EffectClips records no use and the list of important
 * paths is not consulted.
 */
using Engine;

namespace Game;

/// <summary>The effect clips that game code refers to by purpose.</summary>
public sealed class EffectSoundData
{
    public required SoundClip GoldSound { get; init; }
    public required SoundClip DiaSound { get; init; }
    public required SoundClip ExpSound { get; init; }
    public required SoundClip DungeonEnterSound { get; init; }
    public required SoundClip SummonTicketSound { get; init; }
    public required SoundClip EnchantStoneSound { get; init; }
    public required SoundClip PartsSound { get; init; }
    public required SoundClip SpiritStoneSound { get; init; }
    public required SoundClip GoldGoblinKill { get; init; }
}
