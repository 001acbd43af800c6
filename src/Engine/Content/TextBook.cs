/*
 * Holds one language's texts in memory and swaps them all when another is chosen. The constructor
 * takes the remembered language, or the device's when none is saved, and falls back to the first
 * known one. Choose reloads the texts, saves the choice and has the scene's bound objects
 * translate themselves.
 */
namespace Engine;

/// <summary>The running game's language and its texts.</summary>
internal sealed class TextBook
{
    private const string Key = "Language";

    private Dictionary<string, string> texts;

    public TextBook()
    {
        var remembered = Prefs.Get(Key, App.Current.Device.Language);
        Language = Texts.Languages.Contains(remembered) ? remembered : Texts.Languages[0];
        texts = Open(Language);
    }

    public string Language { get; private set; }
    public Signal Changed { get; } = new();
    public Signal Refreshed { get; } = new();

    public string? Get(string term) => texts.GetValueOrDefault(term);

    public void Choose(string language)
    {
        if (language == Language || !Texts.Languages.Contains(language)) return;
        // Language and texts must both be new before Changed and Translate, whose receivers may
        // call Get. Refreshed comes last, after the bound objects had their turn.
        Language = language;
        texts = Open(language);
        Prefs.Set(Key, language);
        Prefs.Save();
        Changed.Raise();
        var bound = new List<ITranslated>();
        Scenes.FindAll(bound);
        foreach (var one in bound) Guard.Run(static b => b.Translate(), one, one);
        Refreshed.Raise();
    }

    private static Dictionary<string, string> Open(string language) => App.Current.Content.Read($"texts/{language}", Read) ?? [];

    /// <summary>One term a line, its text behind a tab; line feeds are written "\n".</summary>
    private static Dictionary<string, string> Read(Stream file)
    {
        var found = new Dictionary<string, string>();
        using var lines = new StreamReader(file);
        while (lines.ReadLine() is { } line)
        {
            var tab = line.IndexOf('\t');
            // Lines without a tab, or with nothing before it, are skipped. A repeated term keeps
            // its last text.
            if (tab > 0) found[line[..tab]] = line[(tab + 1)..].Replace("\\n", "\n");
        }
        return found;
    }
}
