namespace Libraries;

/// <summary>
/// A stored value as text. New ones are of type <see cref="Text"/>; older files also hold whole numbers ("i") and
/// floats ("f").
/// </summary>
readonly record struct Entry(string Value, string Type = Entry.Text)
{
    public const string Text = "s";
}
