using Engine;

namespace Game;

internal sealed class CostumeItems() : ItemKind(MoneyVisualType.PlayerCostume, MoneyVisualType.PlayerCostume)
{
    public override bool Give(MoneyVisualType type, int index, int amount) =>
        MarkOwned(DB_PlayerGameData.Ins.costumeHave, index, "costume");

    public override ParticularItem? Find(MoneyVisualType type, int index) =>
        Costumes.Table.ElementAtOrDefault(index) is { } costume
            ? new(
                ArcherLook.Portrait(index),
                costume.Rank,
                Texts.Get(costume.Name),
                Info: costume.Stat == StatString.Null ? null : PercentBonuses.Describe(costume.Stat, costume.Percent)
            )
            : null;
}
