/*
 * Draws a picture from a profile key and gender, with a frame looked up by its own key; ShowOwn
 * feeds the same path with the player's equipped keys and their look's gender.
 */
using Engine;

namespace Game.Screens;

/// <summary>Any player's round portrait, with its frame.</summary>
public sealed class ProfilePortrait : Component
{
    [Wired]
    private Image picture = null!,
        frame = null!;

    public void Show(int key, Gender gender, int frameKey = ProfileFrameData.NoneKey)
    {
        picture.Show(Profiles.GetMiniProfileSprite(key, gender));
        frame.Show(ProfileFrameData.Get(frameKey)?.Sprite);
    }

    public void ShowOwn()
    {
        var data = DB_PlayerGameData.Ins;
        Show(data.equippedProfileCharKey.Value, ArcherLook.Gender, data.equippedProfileFrameKey.Value);
    }
}
