using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lines a wave up in rows across the road, each type of monster in rows of its own.</summary>
public static class Formation
{
    /// <returns>Places relative to the middle of the spawn area, before the road's slant is applied.</returns>
    public static IEnumerable<(int Number, Vector2 Offset)> Of(IEnumerable<(int Number, int Count)> wave)
    {
        var data = Assets.Get<SpawnDataSO>();
        var roster = Assets.Get<ChapterMonsterCompositionSO>();
        var perRow = Math.Min(data.MaxMonsterPerRow, (int)(data.SpawnSize.Y / data.MonsterSpacing) + 1);
        var byType = wave.SelectMany(kind => Enumerable.Repeat(kind.Number, Math.Max(0, kind.Count)))
            .ToLookup(number => roster.GetEntryByFlatId(number).Type);
        var topLeft = data.SpawnSize * new Vector2(-0.5f, 0.5f);
        return data
            .RowOrder.SelectMany(type => byType[type].Chunk(perRow))
            .SelectMany((numbers, row) => numbers.Select((number, slot) => (number, Offset(row, slot))));

        Vector2 Offset(int row, int slot) =>
            topLeft + new Vector2(row * QVGameSetting.Ins.f_spawn_width, -slot * data.MonsterSpacing);
    }
}
