using Protocol;

namespace GameServer;

/// <summary>Answers a name and its password with a token for <see cref="TokenSignIn"/>, or with a problem.</summary>
[Action("account_password_sign_in", AllowsAnonymous = true)]
internal sealed class PasswordSignIn(Passwords passwords, SignInTokens tokens) : IAsyncAction
{
    private const int LoginType = 2; // the game's LoginType.Google, with which it presents the token

    public async Task AnswerAsync(Request request, Reply reply)
    {
        var result = await passwords.SignIn(
            request.Text("name", AccountRules.MaxNameLength),
            request.Text("password", AccountRules.MaxPasswordLength),
            isNew: request.Int("new") == 1,
            request.Address
        );
        reply["problem"] = result.Problem;
        reply["token"] = result.Subject == null ? "" : tokens.Issue(LoginType, result.Subject);
    }
}

/// <summary>Answers the browser's token and the game's nonce with a token for <see cref="TokenSignIn"/>.</summary>
[Action("account_relay_sign_in", AllowsAnonymous = true)]
internal sealed class RelaySignIn(BrowserRelay relay, SignInTokens tokens) : IAction
{
    private const int LoginType = 3; // LoginType.Apple

    public void Answer(Request request, Reply reply) =>
        reply["token"] = tokens.Issue(
            LoginType,
            relay.Redeem(request.Text("token", SignInTokens.MaxLength), request.Text("nonce"))
                ?? throw new RefusedException("account_token_refused")
        );
}
