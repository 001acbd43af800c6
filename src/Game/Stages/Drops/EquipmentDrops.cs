using Engine;

namespace Game;

/// <summary>
/// The two pieces of equipment that monsters drop in a chapter: each as a grade to show and an item number.
/// </summary>
/// <param name="Chapter">Counted from 1.</param>
public sealed record DropEquipment(
    int Chapter,
    MoneyVisualType Equip1DropGrade,
    int Equip1DropIndex,
    MoneyVisualType Equip2DropGrade,
    int Equip2DropIndex
)
{
    public (MoneyVisualType Grade, int Index) Of(MoneyVisualType drop) =>
        drop == MoneyVisualType.Equip1 ? (Equip1DropGrade, Equip1DropIndex) : (Equip2DropGrade, Equip2DropIndex);
}

/// <summary>Dropped equipment is one of the three kinds of bow, or a core.</summary>
public static class EquipmentDrops
{
    private const int Kinds = 4;
    private const int CoreKind = 3;

    public static DropEquipment? RowOf(int stageIndex)
    {
        var rows = Assets.Table<DropEquipment>();
        for (var i = 0; i < rows.Count; i++)
            if (rows[i].Chapter == Stages.ChapterOf(stageIndex) + 1)
                return rows[i];
        return null;
    }

    /// <summary>The grade under which a chapter's equipment drop is shown; any other item as it is.</summary>
    public static MoneyVisualType ResolveEquipVisualType(MoneyVisualType item, int stageIndex) =>
        item is MoneyVisualType.Equip1 or MoneyVisualType.Equip2 ? RowOf(stageIndex)?.Of(item).Grade ?? item : item;

    /// <summary>The stars that tell a chapter's two equipment drops apart; 0 for any other item.</summary>
    public static int StarsOf(MoneyVisualType item, int stageIndex) =>
        item is MoneyVisualType.Equip1 or MoneyVisualType.Equip2 && RowOf(stageIndex) is { } row
            ? ArrowData.CastlePart(Parts_type.Core, row.Of(item).Index)!.Stars
            : 0;

    /// <summary>The better of a chapter's two drops, as the core of its number; null where nothing drops.</summary>
    public static PartsData? BetterOf(int stageIndex) =>
        RowOf(stageIndex) is { } row ? ArrowData.CastlePart(Parts_type.Core, row.Equip2DropIndex) : null;

    /// <param name="kind">Null draws one.</param>
    /// <returns>Whether it was a core.</returns>
    public static bool Cal_equip_type(int index, int amount, int? kind = null)
    {
        var chosen = kind ?? Chance.Int(0, Kinds);
        if (chosen == CoreKind)
            Gives.GivePartCopies(Parts_type.Core, index, amount);
        else
            Gives.GiveWeapon((Weapon_type)chosen, index, amount);
        return chosen == CoreKind;
    }

    /// <summary>Draws the kind of each copy from a saved seed, so that a restart cannot draw again.</summary>
    public static void Cal_equip_type_random_weapon(int index, int amount)
    {
        var counts = new int[Kinds];
        for (var i = 0; i < amount; i++)
            counts[DB_PlayerGameData.Ins.offlineEquipRewardSeed.Int(0, Kinds)]++;
        foreach (var (kind, count) in counts.Index().Where(drawn => drawn.Item > 0))
            Cal_equip_type(index, count, kind);
    }
}
