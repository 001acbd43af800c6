/*
 * Gives the midway player a treasure goblin count of 0, the veteran 3.
 */
namespace Game.Tests;

internal sealed class GoblinShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data) => data.treasureGoblinCount.Value = 0;

    public override void Veteran(DB_PlayerGameData data) => data.treasureGoblinCount.Value = 3;
}
