using System.Globalization;
using System.Xml.Linq;

namespace ContentBuilder;

/// <summary>
/// Reads the attributes of a line in a table, and reports what is missing, not understood or left over.
/// </summary>
public sealed class XmlFields(SourceFile file, XElement line, Mistakes mistakes)
{
    private readonly HashSet<string> read = [];

    public string Text(string name)
    {
        if (Get(name) is { } value)
            return value.Value;
        mistakes.Add(file, line, $"<{line.Name}> needs the attribute \"{name}\"");
        return "";
    }

    public string Text(string name, string other) => Get(name)?.Value ?? other;

    public float Number(string name, float other)
    {
        if (Get(name) is not { } value)
            return other;
        if (float.TryParse(value.Value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            return number;
        mistakes.Add(file, value, $"\"{value.Value}\" is not a number");
        return other;
    }

    /// <summary>A colour as it is written; null when it is missing or wrong.</summary>
    public string? Colour(string name)
    {
        var value = Get(name);
        if (value == null || Tint.TryParse(value.Value, out _))
            return value?.Value;
        mistakes.Add(file, value, $"unknown colour \"{value.Value}\": write #rgb or #rrggbb");
        return null;
    }

    /// <summary>Words separated by spaces.</summary>
    public string[] Words(string name, string other = "") =>
        Text(name, other).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Numbers separated by spaces.</summary>
    public float[] Numbers(string name)
    {
        var words = Words(name);
        var numbers = new float[words.Length];
        for (var i = 0; i < words.Length; i++)
            if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                mistakes.Add(file, Get(name)!, $"\"{words[i]}\" is not a number");
        return numbers;
    }

    /// <summary>The attributes that nothing has asked for so far.</summary>
    public IEnumerable<XAttribute> Rest() => line.Attributes().Where(a => read.Add(a.Name.LocalName));

    public void End()
    {
        foreach (var extra in Rest())
            mistakes.Add(file, extra, $"<{line.Name}> knows no attribute \"{extra.Name}\"");
    }

    private XAttribute? Get(string name)
    {
        read.Add(name);
        return line.Attribute(name);
    }
}
