/*
 * Wraps a JSON element together with a place in the file's text, because JsonElement itself
 * doesn't tell where it stood. Read parses the whole file, Each walks an object and finds the
 * place of each key, and the lookups by name all go through Each. Values of the wrong kind are
 * mostly reported through Wrong and replaced by a fallback, so that reading goes on and one run
 * can gather several mistakes.
 */
using System.Globalization;
using System.Text.Json;

namespace ContentBuilder;

/// <summary>A JSON value that knows its line, so that mistakes can point at it.</summary>
internal sealed class JsonSource
{
    private static readonly JsonDocumentOptions Friendly = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
    };

    private readonly SourceFile file;
    private readonly Mistakes mistakes;
    private readonly JsonElement element;
    /// <summary>
    /// Index in the file's text of the key that leads to this value, 0 for the root.
    /// </summary>
    private readonly int start;

    private JsonSource(SourceFile file, Mistakes mistakes, JsonElement element, int start) =>
        (this.file, this.mistakes, this.element, this.start) = (file, mistakes, element, start);

    public JsonValueKind Kind => element.ValueKind;

    /// <summary>
    /// GetRawText throws on an undefined element, which is what Nothing holds.
    /// </summary>
    public string Source => Kind == JsonValueKind.Undefined ? "" : element.GetRawText();

    /// <summary>An empty value, for what the file leaves out.</summary>
    public JsonSource Nothing => new(file, mistakes, default, start);

    public static JsonSource? Read(SourceFile file, Mistakes mistakes)
    {
        try
        {
            using var document = JsonDocument.Parse(file.Text, Friendly);
            // The clone outlives the document, which is disposed on return.
            return new JsonSource(file, mistakes, document.RootElement.Clone(), 0);
        }
        catch (JsonException e)
        {
            // The exception counts lines from 0, people from 1.
            mistakes.Add(file, (int)(e.LineNumber ?? 0) + 1, e.Message);
            return null;
        }
    }

    public void Wrong(string text) => mistakes.Add(file, file.Text.AsSpan(0, start).Count('\n') + 1, text);

    public string Value()
    {
        if (Kind == JsonValueKind.String)
            return element.GetString()!;
        Wrong("a text is missing here");
        return "";
    }

    public IEnumerable<(string Name, JsonSource Value)> Each()
    {
        if (Kind != JsonValueKind.Object)
            yield break;
        // A cursor that only moves forward, so that a key is looked for after the ones before it.
        var at = start;
        foreach (var property in element.EnumerateObject())
        {
            // IndexOf gives -1 for a key written with escapes; Max then keeps the last place,
            // which is still near.
            at = Math.Max(at, file.Text.IndexOf($"\"{property.Name}\"", at, StringComparison.Ordinal));
            yield return (property.Name, new JsonSource(file, mistakes, property.Value, at));
            // Steps over the name and its two quotes, then over a whole nested object, lest a key
            // inside it be taken for a later one out here.
            at += property.Name.Length + 2;
            if (property.Value.ValueKind == JsonValueKind.Object)
                at =
                    file.Text.IndexOf(property.Value.GetRawText(), at, StringComparison.Ordinal)
                    + property.Value.GetRawText().Length;
        }
    }

    public IEnumerable<(string Name, JsonSource Value)> Each(string name) => Get(name)?.Each() ?? [];

    /// <summary>
    /// Walks from the first key on each call; of two equal names the first wins.
    /// </summary>
    public JsonSource? Get(string name)
    {
        foreach (var (found, value) in Each())
        {
            if (found == name)
                return value;
        }
        return null;
    }

    public string? Text(string name) => Get(name)?.Value();

    public string[] Words(string name) => (Text(name) ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// A missing name gives the fallback silently, a value of another kind gives it with a mistake.
    /// </summary>
    public float Number(string name, float other)
    {
        if (Get(name) is not { } value)
            return other;
        if (value.element.ValueKind == JsonValueKind.Number)
            return value.element.GetSingle();
        value.Wrong("a number is missing here");
        return other;
    }

    public bool Flag(string name, bool other) => Get(name) is { } value ? value.Kind == JsonValueKind.True : other;

    /// <summary>Numbers in a text, separated by spaces or commas; as many as asked for.</summary>
    public float[] Numbers(int count)
    {
        var words = Value().Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        // The array has the full count even after a mistake: "1 2" with three wanted gives 1, 2, 0
        // and one report. Words beyond the count are ignored.
        var numbers = new float[count];
        for (var i = 0; i < count; i++)
        {
            if (
                i < words.Length
                && float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])
            )
                continue;
            Wrong($"{count} numbers are wanted here");
            break;
        }
        return numbers;
    }
}
