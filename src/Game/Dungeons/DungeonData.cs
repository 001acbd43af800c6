namespace Game;

/// <summary>The floors, monsters and rewards of all dungeons.</summary>
public sealed class DungeonData
{
    public required FloorTable Infiltration { get; init; }
    public required FloorTable Front { get; init; }
    public required FloorTable Mine { get; init; }
    public required FloorTable Wyvern { get; init; }
    public required FloorTable SpiritLand { get; init; }

    /// <summary>Its floors are the waves, and its boss is the golden goblin that ends each.</summary>
    public required FloorTable Bounty { get; init; }
    public required MonsterEntry[] TrialMonsters { get; init; }
    public required MonsterEntry TrialBoss { get; init; }

    /// <summary>The same on every floor.</summary>
    public required MonsterStatData WyvernStats { get; init; }
}
