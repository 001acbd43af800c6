/*
 * Checks that Envelope seals and opens game messages the way another program does. Fixed keys and
 * two ready samples pin the format, so sealing and opening cannot drift together unnoticed; the
 * other tests seal messages of their own and compare what OpenRequest reads from them. Damaged
 * text, a version that does not match and unsuitable content must all end in BadEnvelopeException,
 * and no other exception will do.
 */
using System.Text.Json.Nodes;
using Protocol;
using Xunit;

namespace GameServer.Tests;

public class EnvelopeTests
{
    // Both were put together by another program, step by step.
    private const string Request =
        "abcQEFCQ0RFRkdISUpLTE1OT0QN1atjUG1i9sTFzNpGjOERHiNek9r8Bvx7O3z4KW9h69UBiY+PJfqhiwQdA7/74YMvReghwE952"
        + "Q5oVsj/TWmiM0AV2Zl6X9DoiE3roymA4Iwv146A5tzlKyYCBHdYllBlBWF1CAsFBUwCXvEJjKzDlGFtJNOgTg6t7wTaSTRuWIjQ4"
        + "BTePlNWvOn8T11X+aDIKCryxOxgLfqzaUY08Pjp+2BZ2uMQz+d7Qm6Cvvzaxyz";
    private const string Answer =
        "<br>D:::abcQEFCQ0RFRkdISUpLTE1OT6i4tv3EbpJm13CsA0+qhAEmcE2/OO0W6BZmsyUdzkcOCZScUR499WJ/SIv6FR5CkQvGO"
        + "2Bra78qC7l3KtYhf21hHStmSxLt30f7DXXZRrCLa5OC4BN2y/+8m/8SuBvFWw==xyz";

    private static readonly SharedKeys Keys = new(
        [.. Enumerable.Range(0, 32).Select(i => (byte)i)],
        [.. Enumerable.Range(32, 32).Select(i => (byte)i)],
        "secret"
    );

    private readonly Envelope envelope = new(Keys);

    [Fact]
    public void Envelopes_from_another_program_are_read()
    {
        // Each value comes out as text. The next test seals the same fields from JSON, where none
        // is null and list is [1,2]: both are read as empty.
        Assert.Equal(
            ["cv=1.2.3", "name=궁수", "number=-7", "yes=true", "none=", "list="],
            envelope.OpenRequest(Request).Select(field => $"{field.Key}={field.Value}")
        );
        Assert.Equal("""[[],{"RESULT":"true","MESSAGE":""}]""", Plain(envelope.OpenReply(Answer)));
    }

    [Fact]
    public void What_is_sealed_twice_looks_different_and_reads_the_same()
    {
        var request = JsonNode
            .Parse("""{"cv":"1.2.3","name":"궁수","number":-7,"yes":true,"none":null,"list":[1,2]}""")!
            .AsObject();
        string[] sealedTwice = [envelope.SealRequest(request, "1.2.3"), envelope.SealRequest(request, "1.2.3")];

        // The three characters at each end are left out, so the sealed middle itself has to
        // differ.
        Assert.NotEqual(sealedTwice[0][3..^3], sealedTwice[1][3..^3]);
        Assert.All(sealedTwice, text => Assert.Equal(envelope.OpenRequest(Request), envelope.OpenRequest(text)));
        // The version given beside the request, 1.2.4, contradicts the 1.2.3 in its cv field.
        var ofAnotherVersion = envelope.SealRequest(request, "1.2.4");
        Assert.Throws<BadEnvelopeException>(() => envelope.OpenRequest(ofAnotherVersion));
    }

    [Fact]
    public void No_changed_character_gets_through()
    {
        for (var i = 3; i < Request.Length - 3; i++)
        {
            // The replacement is an ordinary Base64 letter and never equals the one it replaces,
            // so each round makes one real change that only the seal can notice.
            var other = Request[i] == 'A' ? 'B' : 'A';
            Assert.Throws<BadEnvelopeException>(() => envelope.OpenRequest(Request[..i] + other + Request[(i + 1)..]));
        }
        foreach (
            var rest in (string[])
                ["", "abc", "abcdef", "D:::", "D:::abcdef", "abcQUJDxyz", Request[..^9], Answer[..^9], "abc????xyz"]
        )
        {
            Assert.Throws<BadEnvelopeException>(() => envelope.OpenRequest(rest));
            Assert.Throws<BadEnvelopeException>(() => envelope.OpenReply(rest));
        }
    }

    [Theory]
    [InlineData("[]")]
    [InlineData("[1]")]
    [InlineData("{}")]
    [InlineData("""{"a":1,"a":2}""")]
    [InlineData("""{"a":"\ud800"}""")]
    [InlineData("""[{"\ud800":1}]""")]
    [InlineData("nothing")]
    public void A_valid_envelope_with_invalid_content_is_refused(string text)
    {
        // Sealed with the right keys, so the refusal must come from the content, such as a key
        // given twice or half of a surrogate pair.
        var message = RawEnvelope.Seal(Keys, System.Text.Encoding.UTF8.GetBytes(text));

        Assert.Throws<BadEnvelopeException>(() => envelope.OpenRequest(message));
        Assert.Throws<BadEnvelopeException>(() => envelope.OpenReply("D:::" + message));
    }

    private static string Plain(JsonNode node) =>
        node.ToJsonString(new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping });
}
