namespace Protocol;

/// <summary>
/// The names under which the server sends the addresses of the game's pages on the web. An address is empty until the
/// operator sets it.
/// </summary>
public static class LinkPages
{
    private static readonly string[] Languages = ["KOR", "JPN", "ENG", "TWN", "GLO"];
    private static readonly string[] Translated =
    [
        "urlCommu",
        "urlCommuForce",
        "urlEvent1",
        "urlQna",
        "urlTerms",
        "urlPersonal",
    ];
    private static readonly string[] Others =
    [
        "urlGameSerKOR",
        "urlGameSerGLO",
        "urlGooglePlay",
        "urlAppstore",
        "urlOnestore",
        "urlGooglePlayRec",
        "urlAppstoreRec",
        "urlOnestoreRec",
        "urlSupportMail",
    ];

    public static IReadOnlyList<string> Names { get; } =
    [.. Translated.SelectMany(page => Languages.Select(language => page + language)), .. Others];
}
