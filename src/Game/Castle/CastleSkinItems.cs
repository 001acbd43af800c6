/*
 * Lets castle skins be handed out and shown as items, with the item's index used as the skin's row
 * in the table.
 */
namespace Game;

internal sealed class CastleSkinItems() : ItemKind(MoneyVisualType.CastleSkin, MoneyVisualType.CastleSkin)
{
    public override bool Give(MoneyVisualType type, int index, int amount) =>
        MarkOwned(DB_PlayerGameData.Ins.castleSkinHave, index, "castle skin");

    /// <summary>
    /// ElementAtOrDefault turns an index outside the table into null, so no item is described.
    /// </summary>
    public override ParticularItem? Find(MoneyVisualType type, int index) =>
        CastleSkins.All.ElementAtOrDefault(index) is { } skin
            ? new(
                skin.Icon,
                ItemSpriteSo.Entry(type).Rank,
                CastleSkins.Name(index),
                Info: PercentBonuses.Describe(skin.Stat, skin.Percent)
            )
            : null;
}
