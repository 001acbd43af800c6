/*
 * Turns the text of an attribute into a function that yields the value. Read takes the first route
 * that fits the target type, so the order of its tests matters. Constants are parsed once and Get
 * returns the same object each time, while named content is looked up at each Get and listed in
 * Names by kind and name. Arrays and lists are put together from the values of their items.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>A parsed attribute: a constant, or names that are resolved again for every copy.</summary>
internal sealed record Value(Func<object?> Get, params IReadOnlyList<(string Kind, string Name)> Names)
{
    /// <summary>
    /// For a Vector2, "2" gives (2, 2) and "1 2" gives (1, 2), while three numbers throw.
    /// </summary>
    private static readonly Dictionary<Type, Func<string, object>> Plain = new()
    {
        [typeof(string)] = text => text,
        [typeof(Color)] = text => NamedValues.ReadColor(text),
        [typeof(uint)] = text => NamedValues.ReadBits(text),
        [typeof(Vector2)] = text =>
            Numbers(text) switch
            {
                [var both] => new Vector2(both),
                [var x, var y] => new Vector2(x, y),
                _ => throw new FormatException(),
            },
        [typeof(Vector4)] = text =>
            Numbers(text) switch
            {
                [var all] => new Vector4(all),
                [var a, var b, var c, var d] => new Vector4(a, b, c, d),
                _ => throw new FormatException(),
            },
        [typeof(Rect)] = text =>
            Numbers(text) switch
            {
                [var x, var y, var width, var height] => new Rect(x, y, width, height),
                _ => throw new FormatException(),
            },
    };

    /// <summary>
    /// The single place that converts text to a value. To support a type, add it to the table above or implement
    /// <see cref="IParsable{T}"/> or <see cref="INamed{T}"/>; any other class is a named data asset. Bad input throws
    /// an exception that <see cref="IsParseError"/> recognises.
    /// </summary>
    /// <param name="type">The target type.</param>
    /// <param name="text">The text as written.</param>
    /// <param name="names">The kind of content that a string names, if any.</param>
    public static Value Read(Type type, string text, string? names = null)
    {
        // An optional member is read like its plain type, since the tests below do not know
        // nullable types.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsArray)
            return Array(type.GetElementType()!, text, names);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return List(type, text, names);
        // Get returns the text itself; the pair only records what it names. Empty text names
        // nothing.
        if (names != null && type == typeof(string))
            return text == "" ? Of(text) : new(() => text, (names, text));
        // Comes before the type code test, which would otherwise send uint to the general
        // conversion instead of ReadBits.
        if (Plain.TryGetValue(type, out var read))
            return Of(read(text));
        // An enum has the type code of its underlying number, so it must be handled before that
        // test. TryParse accepts any number that fits, such as "7", and IsDefined rejects those
        // without a member.
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: true, out var member) && Enum.IsDefined(type, member)
                ? Of(member)
                : throw new FormatException();
        // Covers the built-in simple types. "300" for a byte throws an OverflowException, which
        // counts as a parse error.
        if (Type.GetTypeCode(type) != TypeCode.Object)
            return Of(Convert.ChangeType(text, type, CultureInfo.InvariantCulture));
        // A type that also implements IParsable is looked up by name, because this test comes
        // first.
        if (Implements(type, typeof(INamed<>)))
            return By(nameof(Named), type, text);
        if (Implements(type, typeof(IParsable<>)))
            return By(nameof(Parsed), type, text);
        return IsAsset(type) ? new(() => Assets.Find(type, text), (type.Name, text)) : throw new FormatException();
    }

    public static bool IsParseError(Exception failure) =>
        failure is FormatException or OverflowException or InvalidCastException;

    /// <summary>Whether the type is named content, for which a required member needs an attribute.</summary>
    public static bool IsContent(Type type) =>
        Implements(type, typeof(INamed<>)) || (IsAsset(type) && !Implements(type, typeof(IParsable<>)));

    private static bool IsAsset(Type type) =>
        type.IsClass
        && type != typeof(string)
        && !type.IsArray
        && !type.IsAssignableTo(typeof(Delegate))
        && !type.IsAssignableTo(typeof(System.Collections.IEnumerable));

    private static Value Of(object value) => new(() => value);

    // Every copy gets its own array, so that copies cannot change each other's.
    private static Value Array(Type type, string text, string? names)
    {
        // For Vector2 items, "1 2 3 4" gives (1, 2) and (3, 4). Strings are split too, so an item
        // cannot contain a space. Empty text gives an empty array.
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var each =
            type == typeof(Vector2) ? 2
            : type == typeof(Vector4) ? 4
            : 1;
        // The items are parsed here and not in Get, so bad text fails while the template is being
        // read.
        var values = words.Chunk(each).Select(w => Read(type, string.Join(' ', w), names)).ToArray();
        return new(
            () =>
            {
                var array = System.Array.CreateInstance(type, values.Length);
                for (var i = 0; i < values.Length; i++)
                    array.SetValue(values[i].Get(), i);
                return array;
            },
            [.. values.SelectMany(v => v.Names)]
        );
    }

    private static Value List(Type type, string text, string? names)
    {
        var items = Array(type.GenericTypeArguments[0], text, names);
        // The list copies the new array that each Get makes, so lists are not shared between
        // copies either. Get returns a plain object, so the array is passed as one constructor
        // argument and not spread over several.
        return items with { Get = () => Activator.CreateInstance(type, items.Get()) };
    }

    private static float[] Numbers(string text) =>
        [
            .. text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(t => float.Parse(t, CultureInfo.InvariantCulture)),
        ];

    /// <summary>
    /// The interface must name the type itself: a class that only inherits its base's INamed does
    /// not count. The constraints of Named and Parsed rely on this.
    /// </summary>
    private static bool Implements(Type type, Type contract) =>
        type.GetInterfaces()
            .Any(i => i.IsGenericType && i.GetGenericTypeDefinition() == contract && i.GenericTypeArguments[0] == type);

    /// <summary>
    /// Static interface members need a type parameter, hence the generic call at run time. Without
    /// DoNotWrapExceptions a FormatException would arrive inside a TargetInvocationException, and
    /// IsParseError would miss it.
    /// </summary>
    private static Value By(string reader, Type type, string text) =>
        (Value)
            typeof(Value)
                .GetMethod(reader, BindingFlags.NonPublic | BindingFlags.Static)!
                .MakeGenericMethod(type)
                .Invoke(null, BindingFlags.DoNotWrapExceptions, null, [text], null)!;

    private static Value Named<T>(string text)
        where T : class, INamed<T> => new(() => T.Find(text), (T.Kind, text));

    private static Value Parsed<T>(string text)
        where T : IParsable<T>
    {
        // Bad text throws here at once. A reference to an asset passes on the names of its inner
        // value, so they stay visible in Names.
        var value = T.Parse(text, CultureInfo.InvariantCulture);
        return value is IAssetReference reference ? new(() => value, reference.Value.Names) : Of(value);
    }
}
