using System.Globalization;
using System.Text;
using Protocol;

namespace GameServer;

/// <summary>
/// The checked cells of a cloud save: the request's fields between the first table mark and the last. They are
/// addressed by their index in the request, so that nothing is copied.
/// </summary>
internal sealed class SaveChanges
{
    private const int MaxTextLength = 64;

    private readonly OrderedDictionary<string, string> fields;
    private readonly bool[] isCell;

    /// <exception cref="RefusedException">A key is too long, or a value is no finite number.</exception>
    public SaveChanges(OrderedDictionary<string, string> fields)
    {
        this.fields = fields;
        isCell = new bool[fields.Count];
        int[] marks = [.. Enumerable.Range(1, Wire.SaveTables + 1).Select(Wire.TableMark).Select(fields.IndexOf)];
        var end = marks[^1] >= 0 ? marks[^1] : fields.Count;
        for (var index = marks[0]; index >= 0 && index < end; index++)
        {
            if (marks.AsSpan().Contains(index))
                continue;
            var (key, value) = this[index];
            if (key.Length > MaxTextLength || value.Length > MaxTextLength || !IsFiniteNumber(value))
                throw RefusedException.WrongData();
            isCell[index] = true;
        }
    }

    /// <summary>Every index is less than this.</summary>
    public int End => isCell.Length;

    public IEnumerable<int> Indices => Enumerable.Range(0, End).Where(index => isCell[index]);

    public KeyValuePair<string, string> this[int index] => fields.GetAt(index);

    /// <summary>The index of a cell, or -1 when the save does not contain it.</summary>
    /// <param name="expected">The index to try first; full saves list their cells in the same order.</param>
    public int IndexOf(ReadOnlySpan<byte> key, int expected)
    {
        var isExpected = expected < End && Ascii.Equals(key, this[expected].Key);
        var index = isExpected ? expected : fields.IndexOf(StringCache.Decode(key));
        return index >= 0 && isCell[index] ? index : -1;
    }

    // Most cells are small integers, and those parse much faster.
    private static bool IsFiniteNumber(string text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _)
        || (
            double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            && double.IsFinite(number)
        );
}
