/*
 * Gives each saved state a nickname and a play time, and the veteran a profile picture and frame
 * too.
 */
namespace Game.Tests;

internal sealed class SocialShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data)
    {
        data.nickname.Value = "Lena";
        data.tPlaySec.Value = 18_000;
    }

    public override void Veteran(DB_PlayerGameData data)
    {
        data.nickname.Value = "Marigold";
        data.tPlaySec.Value = 380_000;
        // The frame equipped next must be this same number, 18.
        data.SetProfileFrameOwned(18);
        data.equippedProfileFrameKey.Value = 18;
        data.equippedProfileCharKey.Value = Profiles.KeyOfZirer(24);
    }
}
