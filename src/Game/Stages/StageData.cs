using Engine;

namespace Game;

/// <summary>A stage's monsters: up to four roster numbers (-1 for none) with weights that add up to ten.</summary>
public sealed class StageData
{
    public const int TotalWeight = 10;
    private const int Kinds = 4;

    /// <summary>For readers of the table; rows are looked up by their position.</summary>
    public int StageNum { get; init; }

    /// <summary>How many monsters live at once, and the size of a challenge wave.</summary>
    public int MaxMonsters { get; init; }
    public int MonsterA { get; init; }
    public int MonsterANum { get; init; }
    public int MonsterB { get; init; }
    public int MonsterBNum { get; init; }
    public int MonsterC { get; init; }
    public int MonsterCNum { get; init; }
    public int MonsterD { get; init; }
    public int MonsterDNum { get; init; }
    public int EliteMonster { get; init; }

    /// <summary>Stages beyond the table, which the server may add, repeat its last round.</summary>
    public static StageData Of(int stage)
    {
        var rows = Assets.Table<StageData>();
        var beyond = stage - rows.Count;
        return rows[beyond < 0 ? stage : rows.Count - Stages.StagesPerRound + beyond % Stages.StagesPerRound];
    }

    public IEnumerable<(int Number, int Weight)> Mix =>
        Enumerable.Range(0, Kinds).Select(Kind).Where(kind => kind.Number >= 0);

    public bool Has(int number) => number == MonsterA || number == MonsterB || number == MonsterC || number == MonsterD;

    /// <summary>The monster number for a roll from 1 to 10. The highest roll belongs to the first kind.</summary>
    public int SelectMonster(int roll)
    {
        var sum = 0;
        for (var i = 0; i < Kinds; i++)
        {
            var (number, weight) = Kind(i);
            sum += weight;
            if (number >= 0 && roll < sum)
                return number;
        }
        return MonsterA;
    }

    /// <summary>
    /// How many of each kind a challenge wave has. What rounding leaves over goes to the first kinds.
    /// </summary>
    /// <param name="size">Usually <see cref="MaxMonsters"/>.</param>
    public List<(int Number, int Count)> Wave(int size)
    {
        var kinds = Mix.ToList();
        var rest = size - kinds.Sum(kind => Share(kind.Weight));
        return [.. kinds.Select((kind, i) => (kind.Number, Share(kind.Weight) + (i < rest ? 1 : 0)))];

        int Share(int weight) => size * weight / TotalWeight;
    }

    private (int Number, int Weight) Kind(int index) =>
        index switch
        {
            0 => (MonsterA, MonsterANum),
            1 => (MonsterB, MonsterBNum),
            2 => (MonsterC, MonsterCNum),
            _ => (MonsterD, MonsterDNum),
        };
}
