using System.Security.Cryptography;

namespace GameServer;

/// <summary>
/// Changes a sign-in service's token into a sign-in id, and from then on trusts this device with it. A guest who is playing
/// links the service to the account, and gets in with it from other devices.
/// </summary>
[Action("firebase_auth_login_google", IsOpen = true)]
internal sealed class TokenSignIn(Database database, SignInTokens tokens) : IAction
{
    private const int IdLength = 24;
    private const int MaxTokenLength = 1024;

    public void Answer(Request request, Reply reply)
    {
        var loginType = request.Int("loginType");
        var name =
            tokens.Verify(loginType, request.Text("token", MaxTokenLength))
            ?? throw new RefusedException("account_token_refused");
        var subject = $"{loginType} {name}";
        reply["uidGS"] = database.Write(db =>
        {
            string? guest = request.Login?.SignIn,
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
