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

    private const string Digest = "chk",
        ReplyMark = "D:::";
    private const int Padding = 3;

    private static readonly JsonSerializerOptions compact = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };
    private static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false };

    private readonly Cipher cipher = new(keys);

    /// <summary>The request's text on the wire. Its digest is added as the last field.</summary>
    /// <param name="version">The version of the game that asks.</param>
    public string SealRequest(JsonObject request, string version)
    {
        request.Remove(Digest);
        request[Digest] = DigestOf(request, version);
        return Seal(request);
    }

    /// <summary>The request without its digest, which has been checked.</summary>
    /// <exception cref="BadEnvelopeException">It is damaged, or not one of ours.</exception>
    public JsonObject OpenRequest(string text)
    {
        var request = Open(text) as JsonObject ?? throw new BadEnvelopeException("This is no request.");
        string digest = request[Digest].Text();
        request.Remove(Digest);
        return digest == DigestOf(request, request["cv"].Text())
            ? request
            : throw new BadEnvelopeException("The digest is wrong.");
    }

    public string SealReply(JsonArray reply) => ReplyMark + Seal(reply);

    /// <exception cref="BadEnvelopeException">It is damaged, or not one of ours.</exception>
    public JsonArray OpenReply(string body)
    {
        int mark = body.IndexOf(ReplyMark, StringComparison.Ordinal);
        return
            Open(body[Math.Min(body.Length, mark < 0 ? Padding : mark + ReplyMark.Length)..]) as JsonArray
                is { Count: > 0 } reply
            && reply[^1] is JsonObject
            ? reply
            : throw new BadEnvelopeException("This is no reply.");
    }

    private string DigestOf(JsonObject request, string version)
    {
        using var digest = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        foreach (var (_, value) in request)
        {
            Add(
                value?.GetValueKind() switch
                {
                    null => "null",
                    JsonValueKind.True => "True",
                    JsonValueKind.False => "False",
                    JsonValueKind.Object or JsonValueKind.Array => "",
                    _ => value.Text(),
                }
            );
        }
        Add(keys.Password);
        Add(version);
        return Convert.ToHexStringLower(digest.GetCurrentHash());

        void Add(string text) => digest.AppendData(Encoding.UTF8.GetBytes(text));
    }

    private string Seal(JsonNode message)
    {
        string text = cipher.Encrypt(Compression.Compress(JsonSerializer.SerializeToUtf8Bytes(message, compact)));
        return string.Concat(Pad(), text, Pad());

        string Pad() =>
            string.Create(
                Padding,
                text,
                static (pad, text) =>
                {
                    foreach (ref char c in pad)
                    {
                        c = text[Random.Shared.Next(text.Length - 1)];
                    }
                }
            );
    }

    private JsonNode? Open(string text)
    {
        if (text.Length <= 2 * Padding)
        {
            throw new BadEnvelopeException("There is nothing inside.");
        }
        try
        {
            return JsonNode.Parse(
                Compression.Decompress(cipher.Decrypt(text.AsSpan(Padding..^Padding))),
                documentOptions: strict
            );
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
