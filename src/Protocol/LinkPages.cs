namespace Protocol;

/// <summary>The game's pages on the web, by the names under which the server sends them.</summary>
public static class LinkPages
{
    private const string Site = "https://tarnwickello.example";

    private static readonly string[] Languages = ["KOR", "JPN", "ENG", "TWN", "GLO"];
    private static readonly (string Kind, string[] Pages)[] Translated =
    [
        ("urlCommu", ["forum", "chat/ja", "chat/en", "chat/tw", "chat/en"]),
        ("urlCommuForce", ["forum", "chat/ja", "", "", ""]),
        ("urlEvent1", ["forum", "chat/ja", "", "", ""]),
        ("urlQna", ["forum", "chat/ja", "", "", ""]),
        ("urlTerms", ["terms/ko", "terms/en", "terms/en", "terms/en", "terms/en"]),
        ("urlPersonal", ["privacy/ko", "privacy/ja", "privacy/en", "privacy/en", "privacy/en"]),
    ];
    private static readonly (string Name, string Page)[] Others =
    [
        ("urlGameSerKOR", "forum"),
        ("urlGameSerGLO", "terms/service"),
        ("urlGooglePlay", "get"),
        ("urlAppstore", "get"),
        ("urlOnestore", "get"),
        ("urlGooglePlayRec", "get"),
        ("urlAppstoreRec", "get"),
        ("urlOnestoreRec", "get"),
    ];

    public static IReadOnlyDictionary<string, string> Defaults { get; } =
        Translated
            .SelectMany(row => row.Pages.Zip(Languages, (page, language) => (Name: row.Kind + language, Page: page)))
            .Concat(Others)
            .ToDictionary(link => link.Name, link => $"{Site}/{link.Page}");
}
