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

    /// <summary>A chapter's equipment drop as its grade and item number; any other item as it is.</summary>
    public static Reward Resolve(Reward reward, int stageIndex)
    {
        if (reward.Type is not (MoneyVisualType.Equip1 or MoneyVisualType.Equip2) || At(stageIndex) is not { } row)
            return reward;
        var (grade, index) = row.Of(reward.Type);
        return reward with { Type = grade, Index = index };
    }

    public (MoneyVisualType Grade, int Index) Of(MoneyVisualType drop) =>
        drop == MoneyVisualType.Equip1 ? (Equip1DropGrade, Equip1DropIndex) : (Equip2DropGrade, Equip2DropIndex);
}
