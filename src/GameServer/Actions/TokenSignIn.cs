using System.Security.Cryptography;
using Protocol;

namespace GameServer;

/// <summary>
/// Changes a sign-in service's token into a sign-in id, and from then on trusts this device with it. A guest who is playing
/// links the service to the account, and gets in with it from other devices.
/// </summary>
[Action("firebase_auth_login_google", IsOpen = true)]
internal sealed class TokenSignIn(Database database, Cipher cipher, TimeProvider time) : IAction
{
    private const int IdLength = 24;

    public void Answer(Request request, Reply reply)
    {
        var token = SignInToken.Open(request.Text("token"), cipher, time.GetUtcNow());
        if (token == null || token.LoginType != request.Int("loginType"))
        {
            throw new RefusedException("account_token_refused");
        }
        string subject = $"{token.LoginType} {token.Subject}";
        reply["uidGS"] = database.Write(db =>
        {
            string? guest = request.Player?.SignIn,
                known = db.One<string>($"SELECT sign_in FROM services WHERE subject = {subject}");
            if (known != null && guest != null && known != guest)
            {
                throw new RefusedException("account_link_taken");
            }
            string signIn = known ?? guest ?? RandomNumberGenerator.GetHexString(IdLength);
            db.Do($"INSERT OR IGNORE INTO services VALUES ({subject}, {signIn})");
            Logins.Trust(db, signIn, request.Device);
            return signIn;
        });
    }
}
