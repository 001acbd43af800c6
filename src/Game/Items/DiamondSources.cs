namespace Game;

/// <summary>Where diamonds come from; each source has its own total in the saved state.</summary>
public enum DiaGainSource
{
    Tuto,
    Stage,
    Goblin,
    Bounty,
    Conquest,
    Mine,
    Repeat,
    Daily,
    Attend,
    Pass,
    Exchange,
    Zirer,
    Archive,
    Relic,
    Subscribe,
    Iap,
    Mail,
    Event,
    Ads,
    Etc,
}

/// <summary>What diamonds are spent on; each sink has its own total in the saved state.</summary>
public enum DiaSpendSource
{
    Shop,
    Gacha,
    Profile,
    Instant,
    Extract,
    Dungeon,
    Sweep,
    Guild,
    Etc,
}
