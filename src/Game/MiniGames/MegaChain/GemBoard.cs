namespace Game;

public enum Gem
{
    Empty = -1,
    Red,
    Blue,
    Green,
    Yellow,

    /// <summary>Pops its row and its column.</summary>
    Cross,

    /// <summary>Pops every gem of the most common colour.</summary>
    Rainbow,
}

/// <summary>Gems in columns, and what pops together. Cells count from the bottom left, row by row.</summary>
public sealed class GemBoard
{
    public const int Columns = 7;
    public const int Rows = 5;
    public const int Cells = Columns * Rows;
    private const int Colors = 4;
    private const int LeastAutoGroup = 6;
    private const int MostRerolls = 30;
    private const float RainbowChance = 0.02f;
    private const float CrossChance = 0.06f;

    private readonly Gem[] gems = new Gem[Cells];
    private readonly Random random;

    /// <summary>Plain gems, rolled again where they would pop by themselves.</summary>
    public GemBoard(Random random)
    {
        this.random = random;
        var unsettled = AllCells.ToList();
        for (var pass = 0; pass <= MostRerolls && unsettled.Count > 0; pass++)
        {
            foreach (var cell in unsettled)
                gems[cell] = RollColor();
            unsettled = FindAutoGroup();
        }
    }

    public static IEnumerable<int> AllCells => Enumerable.Range(0, Cells);

    public Gem this[int cell]
    {
        get => gems[cell];
        set => gems[cell] = value;
    }

    /// <summary>What pops with a gem, in order: its region, the special gems beside it, and all they reach.</summary>
    public List<int> ExpandGroup(int start) => Flood(start, ReachedFrom);

    /// <summary>The group of the first region that is large enough to pop by itself; empty if there is none.</summary>
    public List<int> FindAutoGroup() =>
        AllCells
            .Where(cell => IsPlain(gems[cell]) && RegionSize(cell) >= LeastAutoGroup)
            .Select(ExpandGroup)
            .FirstOrDefault()
        ?? [];

    /// <summary>Lets the gems fall into the gaps, and new ones follow from above the board.</summary>
    /// <param name="dropped">Hears of each cell that got a gem, and how many rows that fell.</param>
    public void Refill(Action<int, int> dropped)
    {
        for (var column = 0; column < Columns; column++)
        {
            var filled = 0;
            for (var row = 0; row < Rows; row++)
            {
                var gem = gems[column + row * Columns];
                if (gem == Gem.Empty)
                    continue;
                if (row > filled)
                    Drop(gem, column + filled * Columns, row - filled);
                filled++;
            }
            for (var row = filled; row < Rows; row++)
                Drop(RollGem(), column + row * Columns, Rows + 1 - filled);
        }

        void Drop(Gem gem, int cell, int rows)
        {
            gems[cell] = gem;
            dropped(cell, rows);
        }
    }

    private static bool IsPlain(Gem gem) => gem is >= Gem.Red and < Gem.Cross;

    private static IEnumerable<int> Neighbours(int cell)
    {
        if (cell % Columns > 0)
            yield return cell - 1;
        if (cell % Columns < Columns - 1)
            yield return cell + 1;
        if (cell >= Columns)
            yield return cell - Columns;
        if (cell + Columns < Cells)
            yield return cell + Columns;
    }

    private List<int> Flood(int start, Func<int, IEnumerable<int>> reachedFrom)
    {
        List<int> found = [start];
        for (var i = 0; i < found.Count; i++)
        {
            foreach (var cell in reachedFrom(found[i]))
            {
                if (gems[cell] != Gem.Empty && !found.Contains(cell))
                    found.Add(cell);
            }
        }
        return found;
    }

    private int RegionSize(int start) =>
        Flood(start, cell => Neighbours(cell).Where(next => gems[next] == gems[start])).Count;

    private IEnumerable<int> ReachedFrom(int cell) =>
        gems[cell] switch
        {
            Gem.Rainbow => Enumerable.Range(0, Colors).Select(CellsOfColor).MaxBy(cells => cells.Count())!,
            Gem.Cross => AllCells
                .Where(other => other / Columns == cell / Columns)
                .Concat(AllCells.Where(other => other % Columns == cell % Columns)),
            var color => Neighbours(cell).Where(next => gems[next] == color || gems[next] >= Gem.Cross),
        };

    private IEnumerable<int> CellsOfColor(int color) => AllCells.Where(cell => gems[cell] == (Gem)color);

    private Gem RollColor() => (Gem)random.Next(Colors);

    private Gem RollGem() =>
        random.NextSingle() switch
        {
            < RainbowChance => Gem.Rainbow,
            < RainbowChance + CrossChance => Gem.Cross,
            _ => RollColor(),
        };
}
