namespace Game.Battle;

/// <summary>One of the fever's three phases, before the player's fever stats.</summary>
/// <param name="ArcherSpeed">Added attacks a second.</param>
/// <param name="CompanionSpeed">Added to the companions' attack speed.</param>
/// <param name="DropBonus">Added to the gold and experience bonus.</param>
/// <param name="MonsterSpeed">Multiplies the monsters' speed.</param>
/// <param name="SpawnSeconds">From one idle monster to the next; 0 keeps the stage's interval.</param>
/// <param name="GaugePerKill">What a kill adds toward the next phase.</param>
public sealed record FeverPhase(
    float Seconds,
    float ArcherSpeed,
    float CompanionSpeed,
    float DropBonus,
    float MonsterSpeed,
    float SpawnSeconds,
    float GaugePerKill
);
