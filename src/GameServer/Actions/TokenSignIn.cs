using System.Security.Cryptography;

namespace GameServer;

/// <summary>
/// Exchanges a sign-in service's token for a sign-in id and trusts this device for it. For a logged-in guest it links
/// the service to the account.
/// </summary>
[Action("firebase_auth_login_google", AllowsAnonymous = true)]
internal sealed class TokenSignIn(Database database, SignInTokens tokens) : IAction
{
    private const int IdLength = 24;

    public void Answer(Request request, Reply reply)
    {
        var loginType = request.Int("loginType");
        var subject =
            tokens.Verify(loginType, request.Text("token", SignInTokens.MaxLength))
            ?? throw new RefusedException("account_token_refused");
        reply["uidGS"] = request.Login is { } player ? database.Write(player, SignIn) : database.Write(SignIn);

        string SignIn(Statements db)
        {
            var known = db.One<string>($"SELECT sign_in FROM services WHERE subject = {subject}");
            var guest = request.Login?.SignIn;
            if (guest != null && known != null && known != guest && Account.Find(db, known) != null)
                throw new RefusedException("account_link_taken");
            var signIn = guest ?? known ?? RandomNumberGenerator.GetHexString(IdLength);
            db.Do($"INSERT OR REPLACE INTO services VALUES ({subject}, {signIn})");
            Logins.Trust(db, signIn, request.Device);
            return signIn;
        }
    }
}
