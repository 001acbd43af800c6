namespace Game;

/// <summary>The server's codes for the game's languages.</summary>
internal static class GameLanguage
{
    private static readonly Dictionary<string, (string Type, string Code)> known = new()
    {
        ["English"] = ("ENG", "en"),
        ["Korean"] = ("KOR", "ko"),
        ["Japanese"] = ("JPN", "ja"),
        ["Chinese-SC"] = ("CHN", "zh-CN"),
        ["Chinese-TC"] = ("TWN", "zh-TW"),
        ["Spanish"] = ("SPA", "es"),
        ["German"] = ("GER", "de"),
        ["Italian"] = ("ITA", "it"),
        ["French"] = ("FRA", "fr"),
        ["Portuguese"] = ("POR", "pt"),
    };

    public static string TypeOf(string language) => known[language].Type;

    public static string CodeOf(string language) => known[language].Code;
}
