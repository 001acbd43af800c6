/*
 * Gives the midway player a female character and the veteran a male one.
 */
namespace Game.Tests;

internal sealed class BootShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data) => data.playerGender.Value = (int)Gender.Female;

    public override void Veteran(DB_PlayerGameData data) => data.playerGender.Value = (int)Gender.Male;
}
