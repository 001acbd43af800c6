/*
 * Names the kinds of special battle; Null comes first, so a field never set reads as Null.
 */
namespace Game;

public static partial class Define
{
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
