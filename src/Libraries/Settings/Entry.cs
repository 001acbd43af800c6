using System.Globalization;

namespace Libraries;

/// <summary>
/// A stored value as text. New ones are of type <see cref="Text"/>; older files also hold whole numbers ("i") and
/// floats ("f").
/// </summary>
internal readonly struct Entry(string? text, string type = Entry.Text)
{
    public const string Text = "s";

    public string Type => type;
    public string Value => text ?? Number.ToString(CultureInfo.InvariantCulture);

    private decimal Number { get; init; }

    /// <summary>
    /// Counters change at every kill, so they become text only when they are read or written to disk.
    /// </summary>
    public static Entry Of<T>(T value) =>
        value switch
        {
            int number => new Entry(null) { Number = number },
            long number => new Entry(null) { Number = number },
            decimal number => new Entry(null) { Number = number },
            _ => new Entry(string.Create(CultureInfo.InvariantCulture, $"{value}")),
        };
}
