using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Protocol;

/// <summary>
/// The form in which requests and replies travel. A request is one flat object that ends with a digest of its values; a
/// reply is an array whose last element tells the outcome. Both are compressed, encrypted, and padded with three
/// characters on either side.
/// </summary>
public sealed class Envelope(SharedKeys keys)
{
    /// <summary>The form field that carries a request.</summary>
    public const string Field = "d";

    private const string ReplyMark = "D:::";
    private const int Padding = 3;

    /// <summary>Inflated sizes. The largest honest request, a full save, has up to 170 KB.</summary>
    private const int MaxRequestBytes = 512 << 10;
    private const int MaxReplyBytes = 2 << 20;

    /// <summary>
    /// A save inflates to less than four times its text. What inflates to more than this, and is not short, was made to
    /// cost the server.
    /// </summary>
    private const int MaxInflation = 20;
    private const int ShortBytes = 16 << 10;

    /// <summary>A full save has up to 7,000.</summary>
    private const int MaxFields = 10_000;

    private static readonly JsonSerializerOptions Compact = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };
    private static readonly JsonDocumentOptions Strict = new() { AllowDuplicateProperties = false };

    private readonly Cipher cipher = new(keys);

    /// <summary>The request's text on the wire. Its digest is added as the last field.</summary>
    /// <param name="version">The version of the game that asks.</param>
    public string SealRequest(JsonObject request, string version)
    {
        request.Remove(RequestDigest.Field);
        var digest = new RequestDigest();
        foreach (var (_, value) in request)
            digest.Add(value?.GetValueKind() ?? JsonValueKind.Null, value.Text());
        request[RequestDigest.Field] = digest.Finish(keys.Password, version);
        return Seal(request);
    }

    /// <summary>
    /// The values of a request as texts, in order and without the digest. Nulls, lists and objects are "".
    /// </summary>
    /// <exception cref="BadEnvelopeException">It is damaged, too large, or not one of ours.</exception>
    public OrderedDictionary<string, string> OpenRequest(string text) =>
        Open(text, Math.Min(MaxRequestBytes, ShortBytes + MaxInflation * text.Length), ReadRequest);

    public string SealReply(JsonArray reply) => ReplyMark + Seal(reply);

    /// <exception cref="BadEnvelopeException">It is damaged, or not one of ours.</exception>
    public JsonArray OpenReply(string body)
    {
        var mark = body.IndexOf(ReplyMark, StringComparison.Ordinal);
        var start = Math.Min(body.Length, mark < 0 ? Padding : mark + ReplyMark.Length);
        var reply = Open(body[start..], MaxReplyBytes, static json => JsonNode.Parse(json, documentOptions: Strict));
        return reply is JsonArray and [.., JsonObject]
            ? (JsonArray)reply
            : throw new BadEnvelopeException("This is no reply.");
    }

    // One pass without a document tree: a full save has thousands of fields.
    private OrderedDictionary<string, string> ReadRequest(ReadOnlySpan<byte> json)
    {
        var reader = new Utf8JsonReader(json);
        if (!reader.Read() || reader.TokenType != JsonTokenType.StartObject)
            throw new BadEnvelopeException("This is no request.");
        var fields = new OrderedDictionary<string, string>(Math.Min(json.Count((byte)':'), MaxFields));
        var digest = new RequestDigest();
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            if (fields.Count == MaxFields)
                throw new BadEnvelopeException("There are too many fields.");
            var key = ReadText(ref reader);
            reader.Read();
            var (kind, value) = ReadValue(ref reader);
            if (!fields.TryAdd(key, value))
                throw new BadEnvelopeException("A field comes twice.");
            if (key != RequestDigest.Field)
                digest.Add(kind, value);
        }
        fields.Remove(RequestDigest.Field, out var claimed);
        return claimed == digest.Finish(keys.Password, fields.GetValueOrDefault("cv", ""))
            ? fields
            : throw new BadEnvelopeException("The digest is wrong.");
    }

    private static (JsonValueKind Kind, string Text) ReadValue(ref Utf8JsonReader reader)
    {
        reader.Skip();
        return reader.TokenType switch
        {
            JsonTokenType.String => (JsonValueKind.String, ReadText(ref reader)),
            JsonTokenType.Number => (JsonValueKind.Number, ReadText(ref reader)),
            JsonTokenType.True => (JsonValueKind.True, "true"),
            JsonTokenType.False => (JsonValueKind.False, "false"),
            JsonTokenType.Null => (JsonValueKind.Null, ""),
            _ => (JsonValueKind.Object, ""),
        };
    }

    private static string ReadText(ref Utf8JsonReader reader) =>
        reader.ValueIsEscaped || !Ascii.IsValid(reader.ValueSpan)
            ? reader.GetString()!
            : StringCache.Decode(reader.ValueSpan);

    private string Seal(JsonNode message)
    {
        var text = cipher.Encrypt(Compression.Compress(JsonSerializer.SerializeToUtf8Bytes(message, Compact)));
        return string.Concat(Pad(), text, Pad());

        string Pad() =>
            string.Create(
                Padding,
                text,
                static (pad, text) =>
                {
                    foreach (ref var c in pad)
                        c = text[Random.Shared.Next(text.Length - 1)];
                }
            );
    }

    private T Open<T>(string text, int maxBytes, Func<ReadOnlySpan<byte>, T> read)
    {
        if (text.Length <= 2 * Padding)
            throw new BadEnvelopeException("There is nothing inside.");
        try
        {
            return Compression.Decompress(cipher.Decrypt(text.AsSpan(Padding..^Padding)), maxBytes, read);
        }
        catch (Exception damage)
            when (damage
                    is FormatException
                        or CryptographicException
                        or InvalidDataException
                        or JsonException
                        or InvalidOperationException
            )
        {
            throw new BadEnvelopeException(damage.Message);
        }
    }
}

public sealed class BadEnvelopeException(string message) : Exception(message);
