namespace Game;

/// <summary>The offsets of a list's rows, each including the gap after it.</summary>
internal sealed class RowOffsets
{
    private readonly List<float> ends = [];

    public int Count => ends.Count;

    /// <summary>A row's start offset. The index after the last row gives the total length.</summary>
    public float this[int row] => row <= 0 ? 0 : ends[Math.Min(row, ends.Count) - 1];

    public void Add(float length) => ends.Add(this[ends.Count] + length);

    public void Clear() => ends.Clear();

    /// <summary>The index of the row at an offset, clamped to the first and last row.</summary>
    public int At(float offset)
    {
        var found = ends.BinarySearch(offset);
        return Math.Clamp(found < 0 ? ~found : found + 1, 0, Math.Max(0, ends.Count - 1));
    }
}
