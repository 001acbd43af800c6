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
    /// <summary>Null where nothing drops.</summary>
    public static DropEquipment? At(int stageIndex)
    {
        var rows = Assets.Table<DropEquipment>();
        for (var i = 0; i < rows.Count; i++)
            if (rows[i].Chapter == Stages.ChapterOf(stageIndex) + 1)
                return rows[i];
        return null;
    }

    /// <summary>So many of one of the chapter's two drops.</summary>
    public Reward Of(MoneyVisualType drop, decimal amount) =>
        drop == MoneyVisualType.Equip1
            ? new(Equip1DropGrade, amount, Equip1DropIndex)
            : new(Equip2DropGrade, amount, Equip2DropIndex);
}
