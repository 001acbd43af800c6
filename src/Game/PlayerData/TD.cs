using Engine;

namespace Game;

/// <param name="Name">As <see cref="Texts.Language"/> calls it.</param>
/// <param name="Code">Its language tag, for the server.</param>
/// <param name="OwnName">As its speakers call it.</param>
/// <param name="LatinName">For a computer that has no typeface for the own name.</param>
public sealed record GameLanguage(
    TD.LANGUAGE_TYPE Type,
    string Name,
    string Code,
    string OwnName,
    string? LatinName = null
)
{
    /// <summary>Tells which typeface is missing; null when this computer can show the language.</summary>
    public string? WhyUnreadable => Label.CanDraw(OwnName) ? null : Texts.Format("FontMissing", LatinName);

    public string ReadableName => WhyUnreadable == null ? OwnName : LatinName!;
}

/// <summary>The game's languages, and the player's choice among them.</summary>
public static class TD
{
    /// <summary>The numbers are stored, and the names go to the server.</summary>
    public enum LANGUAGE_TYPE
    {
        ENG = 0,
        KOR = 1,
        JPN = 2,
        CHN = 3,
        TWN = 4,
        SPA = 8,
        GER = 9,
        ITA = 10,
        FRA = 11,
        POR = 14,
    }

    internal const string LanguageKey = "GAME_LANGUAGE";

    public static IReadOnlyList<GameLanguage> Languages { get; } =
    [
        new(LANGUAGE_TYPE.ENG, "English", "en", "English"),
        new(LANGUAGE_TYPE.KOR, "Korean", "ko", "한국어", "Korean"),
        new(LANGUAGE_TYPE.JPN, "Japanese", "ja", "日本語", "Japanese"),
        new(LANGUAGE_TYPE.CHN, "Chinese-SC", "zh-CN", "简体中文", "Chinese (simplified)"),
        new(LANGUAGE_TYPE.TWN, "Chinese-TC", "zh-TW", "繁體中文", "Chinese (traditional)"),
        new(LANGUAGE_TYPE.SPA, "Spanish", "es", "Español"),
        new(LANGUAGE_TYPE.GER, "German", "de", "Deutsch"),
        new(LANGUAGE_TYPE.ITA, "Italian", "it", "Italiano"),
        new(LANGUAGE_TYPE.FRA, "French", "fr", "Français"),
        new(LANGUAGE_TYPE.POR, "Portuguese", "pt", "Português"),
    ];

    /// <summary>The device's own language until the player chooses another.</summary>
    public static GameLanguage Current => Languages.First(language => language.Name == Texts.Language);

    public static void ChangeLanguage(LANGUAGE_TYPE type)
    {
        Texts.Language = Languages.First(language => language.Type == type).Name;
        SaveFile.Values.Set(LanguageKey, (int)type);
    }
}
