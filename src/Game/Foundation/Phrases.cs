using Engine;

namespace Game;

/// <summary>Joins what the game has written before, with the commas, colons and spaces of the player's language.</summary>
public static class Phrases
{
    /// <summary>"Fire, ice".</summary>
    public static string List(IEnumerable<string> parts) => Join("ListOfTwo", parts);

    /// <summary>Whole sentences, one after the other. Empty ones are left out.</summary>
    public static string Sentences(params IEnumerable<string> sentences) =>
        Join("TwoSentences", sentences.Where(sentence => sentence != ""));

    /// <summary>"Best record: 1.23B".</summary>
    public static string Labelled(string label, string value) => Texts.Format("LabelAndValue", label, value);

    private static string Join(string term, IEnumerable<string> parts) =>
        parts.DefaultIfEmpty("").Aggregate((all, next) => Texts.Format(term, all, next));
}
