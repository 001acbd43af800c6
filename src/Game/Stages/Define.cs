namespace Game;

public static partial class Define
{
    public enum Stage_type
    {
        /// <summary>A challenge run: one timed wave with its elite or boss.</summary>
        Main,

        /// <summary>Endless farming of the current stage.</summary>
        Idle,

        /// <summary>The fight against a chapter's boss.</summary>
        Boss,

        /// <summary>A special battle runs.</summary>
        Null,
    }

    /// <summary>Special battles.</summary>
    public enum Sp_stage_type
    {
        Null,
        Infiltration,
        Front,
        Bounty,
        Mine,
        Trial,
        World_boss,
        Wyvern,
        Mission,
        Sky_castle,
        JobChallenge,
        Conquest,
        SpiritLand,
    }
}
