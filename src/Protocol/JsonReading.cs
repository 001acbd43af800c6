using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Protocol;

/// <summary>Lenient JSON readers: numbers may come as strings, and missing values are "" or 0.</summary>
public static class JsonReading
{
    public static string Text(this JsonNode? node) =>
        node?.GetValueKind() switch
        {
            JsonValueKind.String => Characters(node),
            JsonValueKind.Number or JsonValueKind.True or JsonValueKind.False => node.AsValue()
                .TryGetValue(out JsonElement received)
                ? received.GetRawText()
                : node.ToJsonString(),
            _ => "",
        };

    private static string Characters(JsonNode text)
    {
        try
        {
            return text.GetValue<string>();
        }
        catch (InvalidOperationException) // an unpaired surrogate
        {
            return "";
        }
    }

    /// <summary>The number in it, or 0 when there is none or a T can't hold it.</summary>
    public static T Number<T>(this JsonNode? node)
        where T : struct, IParsable<T> =>
        T.TryParse(node.Text(), CultureInfo.InvariantCulture, out var number) ? number : default;

    public static int Int(this JsonNode? node) => node.Number<int>();

    public static double Finite(this JsonNode? node) =>
        node.Number<double>() is var number && double.IsFinite(number) ? number : 0;

    /// <summary>The word true in any case, or any other word but false.</summary>
    public static bool IsTrue(this JsonNode? node) =>
        node.Text() is { Length: > 0 } text && !text.Equals("false", StringComparison.OrdinalIgnoreCase);
}
