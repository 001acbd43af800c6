namespace Game;

/// <summary>Where the rows of a list lie, each with a gap after it.</summary>
internal sealed class RowPlaces
{
    private readonly List<float> ends = [];

    public int Count => ends.Count;

    /// <summary>Where a row begins; that of the row after the last one is the length of all.</summary>
    public float this[int row] => row <= 0 ? 0 : ends[Math.Min(row, ends.Count) - 1];

    public void Add(float length) => ends.Add(this[ends.Count] + length);

    public void Clear() => ends.Clear();

    /// <summary>The row that lies at an offset: the first one before all rows, the last one behind them.</summary>
    public int At(float offset)
    {
        var found = ends.BinarySearch(offset);
        return Math.Clamp(found < 0 ? ~found : found + 1, 0, Math.Max(0, ends.Count - 1));
    }
}
