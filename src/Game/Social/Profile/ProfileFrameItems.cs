/*
 * Hands out profile frames as rewards and looks up the picture, name and unlock text that present
 * one.
 */
using Engine;

namespace Game;

internal sealed class ProfileFrameItems() : ItemKind(MoneyVisualType.ProfileFrame, MoneyVisualType.ProfileFrame)
{
    public override bool Give(MoneyVisualType type, int index, int amount)
    {
        var data = DB_PlayerGameData.Ins;
        // An owned frame counts as given without being set again; keys up to NoneKey go to
        // Unknown.
        return index <= ProfileFrameData.NoneKey
            ? Unknown($"profile frame {index}")
            : data.HasProfileFrame(index) || data.SetProfileFrameOwned(index);
    }

    public override ParticularItem? Find(MoneyVisualType type, int index) =>
        ProfileFrameData.Get(index) is { } frame
            ? new(
                frame.Sprite,
                ItemSpriteSo.Entry(type).Rank,
                Texts.Get(frame.NameTermKey),
                Info: Texts.Get(frame.UnlockTermKey)
            )
            : null;
}
