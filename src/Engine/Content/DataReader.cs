/*
 * Builds objects from JSON in one forward pass, guided by the types of their members. The public
 * Read starts the pass; the private one looks at the token and hands over to List, Map, Object or
 * ReadScalar, which call it again for nested values. Each of them starts on the first token of its
 * value and must stop on the last, or its caller loses its place. Wrong data is added to the
 * faults and reading goes on, while malformed JSON ends the pass.
 */
using System.Collections;
using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Deserializes JSON into plain objects. Names resolve to content; a leading "is" property selects a derived class.
/// </summary>
internal sealed class DataReader(string file, byte[] json, DataTypes types, List<Fault> faults)
{
    /// <summary>
    /// Converts a parsed value to a member's value. The build replaces it to only check that names exist.
    /// </summary>
    public Func<Value, long, object?> Resolve { get; init; } = static (value, _) => value.Get();

    /// <summary>Called with the root object before it is filled, so that circular references resolve.</summary>
    public Action<object>? OnRootCreated { get; set; }

    /// <summary>
    /// Null means a JSON null, a root that could not be converted, or malformed JSON; the faults
    /// tell these apart.
    /// </summary>
    public object? Read(Type type)
    {
        var reader = new Utf8JsonReader(
            json,
            new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true }
        );
        try
        {
            reader.Read();
            return Read(ref reader, type);
        }
        catch (JsonException broken)
        {
            faults.Add(new(new(file, (int)(broken.LineNumber ?? 0) + 1), broken.Message));
            return null;
        }
    }

    /// <summary>
    /// The reader is a struct and goes by reference, since a copy would advance without its caller.
    /// </summary>
    private object? Read(ref Utf8JsonReader reader, Type type, string? names = null)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        // Dictionaries are enumerable too, so their case has to come first. A number that the fast
        // path declines, such as 1.5 for an int or any number for an enum, is passed on as its raw
        // text.
        return reader.TokenType switch
        {
            JsonTokenType.Null => null,
            JsonTokenType.StartArray => List(ref reader, type, names),
            JsonTokenType.StartObject when type.IsAssignableTo(typeof(IDictionary)) => Map(ref reader, type),
            JsonTokenType.StartObject when type.IsAssignableTo(typeof(IEnumerable)) => ReportAndSkip(
                ref reader,
                $"an object is no {type.Name}",
                reader.CurrentDepth
            ),
            JsonTokenType.StartObject => Object(ref reader, type),
            JsonTokenType.String => ReadScalar(ref reader, type, reader.GetString()!, names),
            JsonTokenType.Number when Number(ref reader, type) is { } number => number,
            _ => ReadScalar(ref reader, type, Encoding.UTF8.GetString(reader.ValueSpan)),
        };
    }

    /// <summary>A fast path for common number types, of which data files are full.</summary>
    private static object? Number(ref Utf8JsonReader reader, Type type) =>
        Type.GetTypeCode(type) switch
        {
            TypeCode.Int32 when !type.IsEnum && reader.TryGetInt32(out var whole) => whole,
            TypeCode.Single when reader.TryGetSingle(out var single) => single,
            TypeCode.Double when reader.TryGetDouble(out var exact) => exact,
            _ => null,
        };

    /// <summary>
    /// Text that does not parse becomes a fault and null, so the rest of the file is still checked.
    /// </summary>
    private object? ReadScalar(ref Utf8JsonReader reader, Type type, string text, string? names = null)
    {
        try
        {
            return Resolve(Value.Read(type, text, names), reader.TokenStartIndex);
        }
        catch (Exception failure) when (Value.IsParseError(failure))
        {
            faults.Add(new(At(reader.TokenStartIndex), $"\"{text}\" is no {type.Name}"));
            return null;
        }
    }

    private object? List(ref Utf8JsonReader reader, Type type, string? names)
    {
        // A string is enumerable but not generic, so a list given for a string is reported here.
        var item =
            type.IsArray ? type.GetElementType()!
            : type.IsAssignableTo(typeof(IEnumerable)) && type.IsGenericType ? type.GenericTypeArguments[0]
            : null;
        if (item == null)
            return ReportAndSkip(ref reader, $"a list is no {type.Name}", reader.CurrentDepth);
        var items = new ArrayList();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            items.Add(Read(ref reader, item, names));
        // The array keeps one place per item. A null item, as after a parse error, becomes the
        // element type's default: 0 in an int array.
        var array = Array.CreateInstance(item, items.Count);
        for (var i = 0; i < items.Count; i++)
            array.SetValue(items[i], i);
        // Interfaces such as IReadOnlyList take the array itself; a List is constructed from it.
        // The variable's static type is Array, so it is passed as one argument and not spread over
        // several.
        return type.IsInstanceOfType(array) ? array : Activator.CreateInstance(type, array);
    }

    private object Map(ref Utf8JsonReader reader, Type type)
    {
        var map = (IDictionary)Activator.CreateInstance(type)!;
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            var at = reader.TokenStartIndex;
            // The value is read even when the key is bad, to keep the reader in step; the entry is
            // then dropped. Of two equal keys, the later value wins.
            var key = ReadScalar(ref reader, type.GenericTypeArguments[0], reader.GetString()!);
            reader.Read();
            var value = Read(ref reader, type.GenericTypeArguments[1]);
            if (key == null)
                continue;
            if (map.Contains(key))
                faults.Add(new(At(at), $"\"{key}\" is written twice"));
            map[key] = value;
        }
        return map;
    }

    private object? Object(ref Utf8JsonReader reader, Type type)
    {
        // The opening brace is where missing members are reported, and its depth tells
        // ReportAndSkip which closing brace ends this object.
        var start = reader.TokenStartIndex;
        var depth = reader.CurrentDepth;
        reader.Read();
        // Only the first property can choose the class, because the object has to be made before
        // its members are filled. Further down, "is" counts as an ordinary member name.
        if (reader.TokenType == JsonTokenType.PropertyName && reader.ValueTextEquals("is"))
        {
            reader.Read();
            var kind = reader.TokenType == JsonTokenType.String ? reader.GetString()! : "";
            if (types.Derived(type, kind) is not { } derived)
                return ReportAndSkip(ref reader, $"there is no {type.Name} \"{kind}\"", depth);
            type = derived;
            reader.Read();
        }
        if (type.IsAbstract || type.IsPrimitive)
            return ReportAndSkip(
                ref reader,
                type.IsAbstract ? $"\"is\" has to name a kind of {type.Name} first" : $"an object is no {type.Name}",
                depth
            );

        var members = types.Members(type);
        var made = members.Make();
        OnRootCreated?.Invoke(made);
        // Cleared before the members are read, since nested objects pass through here too and
        // would be taken for the root.
        OnRootCreated = null;
        var written = new HashSet<Member>();
        for (; reader.TokenType == JsonTokenType.PropertyName; reader.Read())
        {
            var name = reader.GetString()!;
            var at = reader.TokenStartIndex;
            reader.Read();
            if (members.Find(name) is not { } member)
            {
                faults.Add(new(At(at), $"{type.Name} has no \"{name}\""));
                // Steps over a whole nested list or object; on a plain value it does nothing.
                reader.Skip();
                continue;
            }
            if (!written.Add(member))
                faults.Add(new(At(at), $"\"{name}\" is written twice"));
            var value = Read(ref reader, member.Type, member.Names);
            // A value type cannot take null, so a failed or null value leaves the default: a
            // member preset to 5 stays 5. Reference types are set to null.
            if (value != null || !member.Type.IsValueType)
                member.Set(made, value);
        }
        // A required member that was written as null, or that has a default, is not reported.
        foreach (var member in members.Required.Where(m => !written.Contains(m) && m.Get(made) == null))
            faults.Add(new(At(start), $"{type.Name} needs \"{member.Name}\""));
        return made;
    }

    /// <summary>Reports a value of the wrong type and skips it, so that later errors are found too.</summary>
    private object? ReportAndSkip(ref Utf8JsonReader reader, string text, int depth)
    {
        faults.Add(new(At(reader.TokenStartIndex), text));
        // Inner brackets close at a greater depth, so for an object at depth 1 a nested list's end
        // at depth 2 is passed over. An empty object is already on its closing brace, and nothing
        // more is read.
        while (
            reader.CurrentDepth > depth || reader.TokenType is not (JsonTokenType.EndObject or JsonTokenType.EndArray)
        )
            reader.Read();
        return null;
    }

    public Spot At(long offset) => new(file, json.AsSpan(0, (int)offset).Count((byte)'\n') + 1);
}
