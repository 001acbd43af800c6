using System.Globalization;
using System.Reflection;

namespace Engine;

/// <summary>
/// Marks a static class whose public fields templates and data may write by name: colours, collider kinds.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NamedValuesAttribute : Attribute;

/// <summary>
/// Reads values that may be written as the name of a field in a class with <see cref="NamedValuesAttribute"/>.
/// </summary>
internal static class NamedValues
{
    private static readonly Lazy<ILookup<string, object>> Values = new(() =>
        GameAssemblies
            .Assemblies.SelectMany(assembly => assembly.GetTypes())
            .Where(type => type.IsDefined(typeof(NamedValuesAttribute)))
            .SelectMany(type => type.GetFields(BindingFlags.Public | BindingFlags.Static))
            .ToLookup(field => Member.Key(field.Name), field => field.GetValue(null)!)
    );

    /// <summary>"#fff4d9", "cream", or with an opacity in percent "night/70".</summary>
    public static Color ReadColor(string text) =>
        text.Split('/') is [var name, var percent]
            ? ReadColor(name).Fade(float.Parse(percent, CultureInfo.InvariantCulture) / 100)
            : Find<Color>(text) ?? Color.Parse(text);

    /// <summary>The same without an opacity; null for what is no colour.</summary>
    public static Color? FindColor(ReadOnlySpan<char> text) =>
        Color.TryParse(text, out var color) ? color : Find<Color>(text.ToString());

    /// <summary>All bits of the given numbers and names: "monster castle".</summary>
    public static uint ReadBits(string text) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Aggregate(0u, (bits, word) => bits | (Find<uint>(word) ?? uint.Parse(word, CultureInfo.InvariantCulture)));

    private static T? Find<T>(string name)
        where T : struct => (T?)Values.Value[name].FirstOrDefault(value => value is T);
}
