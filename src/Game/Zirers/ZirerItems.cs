using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>Companions, each rank with a number of its own.</summary>
internal sealed class ZirerItems() : ItemKind(PickupZirer, MoneyVisualType.Zirer)
{
    public override bool Give(MoneyVisualType type, int index, int amount)
    {
        if (index < 0 || index >= ZirerDatabase.ZirerTotalCount)
            return Unknown($"companion {index}");
        Zirers.GiveZirer(index, amount);
        return true;
    }

    public override ParticularItem? Find(MoneyVisualType type, int index) =>
        index < ZirerDatabase.ZirerTotalCount
            ? new(
                ZirerImageDataSO.GetGachaSprite(index),
                Rank.B + (int)ZirerDatabase.GetZirerRank(index),
                Zirers.ZirerName(index)
            )
            : null;

    public override int? Draw(MoneyVisualType box) => Zirers.DrawReleased((ZirerRank)((box - B_RandomZirer) / 10));
}
