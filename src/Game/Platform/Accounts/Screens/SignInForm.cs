using Engine;
using Protocol;

namespace Game.Screens;

/// <summary>Asks for name and password, to sign in on the title or to link a guest.</summary>
public sealed class SignInForm : Component
{
    [Wired(".")]
    private ModalPanel panel = null!;

    [Wired]
    private Field accountName = null!,
        password = null!,
        passwordAgain = null!;

    [Wired]
    private Toggle isNew = null!;

    [Wired]
    private Label problem = null!;

    private Running request;
    private LoginType loginType;

    public override void OnWake()
    {
        base.OnWake();
        accountName.Limit = AccountRules.MaxNameLength;
        password.Limit = passwordAgain.Limit = AccountRules.MaxPasswordLength;
        isNew.Changed.Add(ShowWhetherNew, this);
        foreach (var field in (Field[])[accountName, password, passwordAgain])
            field.Submitted.Add(_ => App.Current.Post(Continue), this); // after the field has let go of the keys
    }

    public override void OnDisable()
    {
        password.Text = passwordAgain.Text = "";
        base.OnDisable();
    }

    public void Open(bool forNewAccount, LoginType type = LoginType.Google)
    {
        QVAuth.Ins.StopSignIn();
        loginType = type;
        panel.Open();
        isNew.IsOn = forNewAccount;
        ShowWhetherNew(forNewAccount);
        accountName.Activate();
    }

    public void Submit()
    {
        if (request.IsRunning)
            return;
        if (isNew.IsOn && password.Text != passwordAgain.Text)
        {
            problem.Text = Texts.Get("AccountPasswordsDiffer");
            return;
        }
        request = Run(SignIn, Until.Inactive); // whoever closes the form may go on as a guest
    }

    private async Task SignIn(CancellationToken ct)
    {
        var refusal = await QVAuth.Ins.SignInWithPassword(loginType, accountName.Text, password.Text, isNew.IsOn, ct);
        problem.Text = refusal ?? "";
        if (refusal == null)
            panel.Close();
        else if (refusal != "")
            password.Activate(); // most likely it is to be typed again
    }

    private void ShowWhetherNew(bool isNew)
    {
        passwordAgain.Object.SetActive(isNew);
        problem.Text = "";
    }

    /// <summary>Enter goes to the first empty field, and submits when there is none.</summary>
    private void Continue()
    {
        Field[] fields = [accountName, password, passwordAgain];
        if (Array.Find(fields, field => field.Object.ActiveSelf && field.Text == "") is { } empty)
            empty.Activate();
        else
            Submit();
    }
}
