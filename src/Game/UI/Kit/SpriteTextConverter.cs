namespace Game;

/// <summary>
/// Converts digits and capitals to sprite tags for the label's <c>icons</c>: digits first, then letters.
/// </summary>
public static class SpriteTextConverter
{
    private const int Point = 37;

    private static readonly string[] tags = [.. Enumerable.Range(0, Point + 1).Select(i => $"<sprite index={i}>")];

    public static string ConvertToSpriteTags(string? input) =>
        string.Concat(
            (input ?? "").Select(c =>
                c switch
                {
                    >= '0' and <= '9' => tags[c - '0'],
                    >= 'A' and <= 'Z' => tags[c - 'A' + 10],
                    '.' => tags[Point],
                    _ => c.ToString(),
                }
            )
        );
}
