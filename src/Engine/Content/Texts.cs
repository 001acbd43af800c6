using System.Globalization;

namespace Engine;

/// <summary>The game's texts by their terms, in the language that the player chose.</summary>
public static class Texts
{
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

    /// <summary>One of <see cref="Languages"/>, remembered on the device. Another name changes nothing.</summary>
    public static string Language
    {
        get => Book.Language;
        set => Book.Choose(value);
    }

    /// <summary>The one of <see cref="Languages"/> that the device's own is, or is nearest to.</summary>
    public static string DeviceLanguage => TextBook.OfDevice(App.Current.Device.Language);

    /// <summary>Another language was chosen; labels still show the old one.</summary>
    public static Signal Changed => Book.Changed;

    /// <summary>Everything that is bound to a term shows the new language.</summary>
    public static Signal Refreshed => Book.Refreshed;

    private static TextBook Book => App.Current.Shared<TextBook>();

    /// <summary>The text of a term. An unknown term is a logged error and gives ""; so does "", without the error.</summary>
    public static string Get(string term)
    {
        if (Book.Get(term) is { } text)
            return text;
        if (term != "")
            Log.ErrorOnce("Texts", $"there is no term \"{term}\"");
        return "";
    }

    public static bool Has(string term) => Book.Get(term) != null;

    /// <summary>Puts values in the places {0}, {1} … of a term. A translation that asks for what is not there is shown as it is.</summary>
    public static string Format(string term, params ReadOnlySpan<object?> with)
    {
        var text = Get(term);
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, with);
        }
        catch (FormatException)
        {
            return text;
        }
    }
}

/// <summary>Shows the text of a term, and is told when the language changes.</summary>
internal interface ITranslated
{
    void Translate();
}
