using System.Globalization;

namespace GameServer;

/// <summary>
/// Short-lived proofs that a sign-in service has recognised a player. Only this server can issue them.
/// </summary>
internal sealed class SignInTokens(ServerSecret secret, TimeProvider time)
{
    public const int MaxLength = 1024;

    private const int LifetimeSeconds = 300;

    /// <param name="subject">The service's own name for the player.</param>
    public string Issue(int loginType, string subject)
    {
        var expiry = (Now + LifetimeSeconds).ToString(CultureInfo.InvariantCulture);
        return $"{secret.Sign(Claim(loginType, expiry, subject))}.{expiry}.{subject}";
    }

    /// <summary>The token's subject; null when it is forged, expired or of another service.</summary>
    public string? Verify(int loginType, string token) =>
        token.Split('.', 3) is [var signature, var expiry, var subject]
        && long.TryParse(expiry, NumberStyles.None, CultureInfo.InvariantCulture, out var end)
        && end > Now
        && secret.HasSigned(Claim(loginType, expiry, subject), signature)
            ? subject
            : null;

    private long Now => time.GetUtcNow().ToUnixTimeSeconds();

    // The first word keeps a token apart from a login key, which begins with a number.
    private static string Claim(int loginType, string expiry, string subject) =>
        $"token {loginType} {expiry} {subject}";
}
