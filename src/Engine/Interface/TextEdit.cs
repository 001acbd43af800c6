namespace Engine;

/// <summary>A text with a caret and a selection. No operation splits a surrogate pair.</summary>
internal sealed class TextEdit
{
    public string Text { get; private set; } = "";
    public int Caret { get; private set; }

    /// <summary>The other end of the selection.</summary>
    public int Anchor { get; private set; }
    public (int Start, int End) Selection => (Math.Min(Caret, Anchor), Math.Max(Caret, Anchor));
    public string Selected => Text[Selection.Start..Selection.End];

    public void Set(string text)
    {
        Text = text;
        Caret = Anchor = SnapToCharacter(Math.Min(Caret, text.Length));
    }

    public void MoveCaret(int to, bool select = false)
    {
        Caret = SnapToCharacter(Math.Clamp(to, 0, Text.Length));
        if (!select)
            Anchor = Caret;
    }

    public void SelectAll()
    {
        Anchor = 0;
        Caret = Text.Length;
    }

    /// <summary>Replaces the selection with as much of the text as the limit allows.</summary>
    public void Insert(string text, int limit)
    {
        var (start, end) = Selection;
        var room = limit <= 0 ? text.Length : Math.Clamp(limit - (Text.Length - (end - start)), 0, text.Length);
        if (room > 0 && room < text.Length && char.IsLowSurrogate(text[room]))
            room--;
        Text = Text[..start] + text[..room] + Text[end..];
        Caret = Anchor = start + room;
    }

    /// <summary>Deletes the selection, or else the character before or after the caret.</summary>
    public void Delete(bool forward)
    {
        if (Caret == Anchor)
            MoveCaret(forward ? Next(Caret) : Previous(Caret), select: true);
        Insert("", 0);
    }

    public int Next(int at) => at >= Text.Length ? at : at + (char.IsSurrogatePair(Text, at) ? 2 : 1);

    public int Previous(int at) => at <= 0 ? 0 : at - (at > 1 && char.IsSurrogatePair(Text, at - 2) ? 2 : 1);

    public int NextWord(int at)
    {
        while (at < Text.Length && !char.IsWhiteSpace(Text[at]))
            at++;
        while (at < Text.Length && char.IsWhiteSpace(Text[at]))
            at++;
        return at;
    }

    public int PreviousWord(int at)
    {
        while (at > 0 && char.IsWhiteSpace(Text[at - 1]))
            at--;
        while (at > 0 && !char.IsWhiteSpace(Text[at - 1]))
            at--;
        return at;
    }

    private int SnapToCharacter(int at) => at > 0 && at < Text.Length && char.IsLowSurrogate(Text[at]) ? at - 1 : at;
}
