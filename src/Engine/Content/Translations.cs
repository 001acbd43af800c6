using System.Globalization;

namespace Engine;

/// <summary>The current language and its texts.</summary>
internal sealed class Translations
{
    private Dictionary<string, string> texts;

    public Translations()
    {
        var saved = Prefs.Get(Texts.LanguageKey, "");
        Language = Texts.Languages.Contains(saved) ? saved : FromSystemLocale(App.Current.Device.Language);
        texts = Open(Language);
        Format = new TermFormat(NumbersOf(Language));
    }

    public string Language { get; private set; }
    public TermFormat Format { get; private set; }
    public Signal Changed { get; } = new();
    public Signal Refreshed { get; } = new();

    public string? Get(string term) => texts.GetValueOrDefault(term);

    public void SetLanguage(string language)
    {
        if (!Texts.Languages.Contains(language))
            return;
        Prefs.Set(Texts.LanguageKey, language); // also the device's own, which may be another at the next start
        Prefs.Save();
        Show(language);
    }

    public void Show(string language)
    {
        if (language == Language)
            return;
        Language = language;
        texts = Open(language);
        Format = new TermFormat(NumbersOf(language));
        Changed.Raise();
        var bound = new List<LocalizedVisual>();
        Scenes.FindAll(bound);
        foreach (var one in bound)
            Guard.Run(static b => b.Translate(), one, one);
        Refreshed.Raise();
    }

    /// <summary>Maps a system locale such as "ko-KR" or "zh_TW.UTF-8" to a supported language.</summary>
    public static string FromSystemLocale(string system)
    {
        if (Texts.Languages.Contains(system))
            return system;
        var parts = system.Split('-', '_', '.');
        return parts[0].ToLowerInvariant() switch
        {
            "ko" => "Korean",
            "ja" => "Japanese",
            "zh" => parts.Any(p => p.ToUpperInvariant() is "TW" or "HK" or "MO" or "HANT")
                ? "Chinese-TC"
                : "Chinese-SC",
            "es" => "Spanish",
            "de" => "German",
            "it" => "Italian",
            "fr" => "French",
            "pt" => "Portuguese",
            _ => "English",
        };
    }

    private static NumberFormatInfo NumbersOf(string language)
    {
        var (thousands, decimals) = language switch
        {
            "Spanish" or "German" or "Italian" or "Portuguese" => (".", ","),
            "French" => ("\u00A0", ","),
            _ => (",", "."),
        };
        return new() { NumberGroupSeparator = thousands, NumberDecimalSeparator = decimals };
    }

    private static Dictionary<string, string> Open(string language) =>
        App.Current.Content.Read($"texts/{language}", Read) ?? [];

    /// <summary>Each line holds a term, a tab and the text; line feeds are escaped as "\n".</summary>
    private static Dictionary<string, string> Read(Stream file)
    {
        var found = new Dictionary<string, string>();
        using var lines = new StreamReader(file);
        while (lines.ReadLine() is { } line)
        {
            var tab = line.IndexOf('\t');
            if (tab > 0)
                found[line[..tab]] = line[(tab + 1)..].Replace("\\n", "\n");
        }
        return found;
    }
}
