using System.Globalization;

namespace Engine;

/// <summary>The game's texts by their terms, in the language that the player chose.</summary>
public static class Texts
{
    /// <summary>The preference that keeps the player's choice.</summary>
    public const string LanguageKey = "Language";

    public static IReadOnlyList<string> Languages { get; } =
    [
        "English",
        "Korean",
        "Japanese",
        "Chinese-SC",
        "Chinese-TC",
        "Spanish",
        "German",
        "Italian",
        "French",
        "Portuguese",
    ];

    /// <summary>One of <see cref="Languages"/>, saved on the device. Unknown names are ignored.</summary>
    public static string Language
    {
        get => Current.Language;
        set => Current.SetLanguage(value);
    }

    /// <summary>Shows one of <see cref="Languages"/> until the next start, without saving it as the player's choice.</summary>
    public static void ShowIn(string language) => Current.Show(language);

    /// <summary>How the language writes numbers. Nothing that is stored or sent uses it.</summary>
    public static NumberFormatInfo Numbers => Current.Format.Numbers;

    /// <summary>The supported language closest to the device's locale.</summary>
    public static string DeviceLanguage => Translations.FromSystemLocale(App.Current.Device.Language);

    /// <summary>Raised when the language has changed, before labels are translated.</summary>
    public static Signal Changed => Current.Changed;

    /// <summary>Raised after everything bound to a term has been translated.</summary>
    public static Signal Refreshed => Current.Refreshed;

    private static Translations Current => App.Current.Shared<Translations>();

    /// <summary>
    /// The text of a term. An unknown term logs an error and returns ""; the empty term returns "" silently.
    /// </summary>
    public static string Get(string term)
    {
        if (Current.Get(term) is { } text)
            return text;
        if (term != "")
            Log.ErrorOnce("Texts", $"there is no term \"{term}\"");
        return "";
    }

    public static bool Has(string term) => Current.Get(term) != null;

    /// <summary>
    /// Formats a term's text with {0}, {1} and so on. A translation with a bad placeholder is returned unformatted.
    /// </summary>
    public static string Format(string term, params ReadOnlySpan<object?> with)
    {
        var text = Get(term);
        try
        {
            return string.Format(Current.Format, text, with);
        }
        catch (FormatException)
        {
            return text;
        }
    }
}
