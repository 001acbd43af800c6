using System.Security.Cryptography;
using System.Text;
using Protocol;

namespace GameServer;

/// <summary>
/// Changes a sign-in service's token into a sign-in id, and from then on trusts this device with it. A guest who is playing
/// takes the account along, unless that sign-in has one already.
/// </summary>
[Action("firebase_auth_login_google", IsOpen = true)]
sealed class TokenSignIn(Database database, Cipher cipher, TimeProvider time) : IAction
{
    const int IdLength = 24;

    public void Answer(Request request, Reply reply)
    {
        var token = SignInToken.Open(request.Text("token"), cipher, time.GetUtcNow());
        if (token == null || token.LoginType != request.Int("loginType"))
        {
            throw new RefusedException("account_login_check_validation_error_3");
        }
        string signIn = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{token.LoginType} {token.Subject}")))[..IdLength];
        database.Write(db =>
        {
            Logins.Trust(db, signIn, request.Device);
            return request.Player is { } guest && Account.Find(db, signIn) == null ? db.Do($"UPDATE accounts SET sign_in = {signIn} WHERE user = {guest.User}") : 0;
        });
        reply["uidGS"] = signIn;
    }
}
