/*
 * Gathers the rows of one section by their first word and hands out single bars by number. Bars
 * counts the 'chords' row, so Check must follow the last Add and precede any use of Bars.
 */
namespace ContentBuilder.Sounds;

/// <summary>Some bars of a tune: its chords say how many; a shorter row repeats, a missing one is silent.</summary>
internal sealed class Section(Line head, float force)
{
    private static readonly string[] Silence = ["."];

    private readonly Dictionary<string, (Line Line, List<string[]> Bars)> rows = [];

    public float Force => force;
    public int Bars => rows["chords"].Bars.Count;

    public void Add(Line line, List<string[]> bars)
    {
        if (rows.TryGetValue(line.Word, out var row))
            row.Bars.AddRange(bars);
        else
            rows[line.Word] = (line, bars);
    }

    public string[] Bar(string row, int number) =>
        rows.TryGetValue(row, out var found) ? found.Bars[number % found.Bars.Count] : Silence;

    public void Check()
    {
        if (!rows.ContainsKey("chords"))
            throw head.Mistake("the section has no 'chords'");
        // Eight bars of chords accept a row of 1, 2, 4 or 8 bars, but not 3.
        foreach (var (line, bars) in rows.Values)
            if (Bars % bars.Count != 0)
                throw line.Mistake($"{bars.Count} bars do not fill the section's {Bars}");
    }
}
