using Engine;

namespace Game.Screens;

/// <summary>The account's part of the options popup: ids, saving, linking, coupons, language, and leaving.</summary>
public sealed class AccountOptions : Component
{
    [Wired]
    private SceneObject server = null!,
        signInId = null!,
        deviceId = null!,
        version = null!,
        guestButtons = null!,
        linked = null!,
        browserButton = null!,
        couponButton = null!;

    [Wired]
    private SignInForm signInForm = null!;

    [Wired]
    private ModalPanel couponPanel = null!,
        languagePanel = null!,
        policies = null!;

    [Wired]
    private Field couponCode = null!;

    [Wired]
    private LanguageChooser languages = null!;

    private static QVServerAction Client => QVServerAction.Ins;

    public override void OnWake()
    {
        base.OnWake();
        CopyOnClick(signInId, () => Client.UID_GS);
        CopyOnClick(deviceId, () => Client.UID);
        Client.Linked.Add(Show, this);
        couponCode.Submitted.Add(_ => RedeemCoupon(), this);
        languages.Chosen.Add(CloudSaveAndQuitJust, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Show();
    }

    public void SaveToCloud()
    {
        Input.IgnoreSecondPress(); // that of a double click would come too soon
        WhenLoggedIn(ManualSave.Instance.Request);
    }

    public void Link() => WhenLoggedIn(() => signInForm.Open(forNewAccount: true));

    public void LinkInBrowser() => WhenLoggedIn(QVAuth.Ins.SignInInBrowser);

    public void OpenLanguages() => languagePanel.Open();

    public void OpenPolicies() => policies.Open();

    public void OpenCoupon() =>
        WhenLoggedIn(() =>
        {
            couponPanel.Open();
            couponCode.Text = "";
            couponCode.Activate();
        });

    public void RedeemCoupon()
    {
        if (couponCode.Text.Trim() is not { Length: > 0 } code)
        {
            UI_PopUp.MakePopUp_OK(Texts.Get("POST_EVENT"), Texts.Get("CouponEmpty"));
            return;
        }
        couponPanel.Close();
        Client.event_coupon_get_reward_doing(code);
    }

    public void LogOut()
    {
        if (Client.HasLinkedAccount)
            Confirm("Warning", "Popup_Logout_Confirm", QVAuth.Ins.SaveAndLogOut);
        else
            Confirm("Warning", "GuestLogOutInfo", QVAuth.Ins.SaveAndLogOut).WarnOfLoss();
    }

    public void ChangeDevice() =>
        Confirm(
            "PopupLogout",
            ServerAddress.Ins.IsOwn ? "DataFolderMove" : "OptionButtonChangeNotice",
            () =>
            {
                GControl.TimeScale_Stop();
                CloudSaveAndQuitJust();
            }
        );

    public void DeleteAccount() =>
        Confirm(
                "Warning",
                "AccountDeleteInfo",
                () => Confirm("Warning", "AccountDeleteInfo2", Client.account_delete_doing).WarnOfLoss()
            )
            .WarnOfLoss();

    /// <summary>Saves to the server, and quits when that is done.</summary>
    private static void CloudSaveAndQuitJust() =>
        Client.account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_AND_QUIT, true);

    private static UIPopUp Confirm(string titleTerm, string term, Action confirmed) =>
        UIPopUp.MakePopUp_OK_CANCEL(Texts.Get(titleTerm), Texts.Get(term), () => WhenLoggedIn(confirmed))!;

    private static void WhenLoggedIn(Action act)
    {
        if (QVServerAction.CheckOnline())
            act();
    }

    private static void ShowFact(SceneObject row, string value) => row.Find("value")!.Get<Label>()!.Text = value;

    private void CopyOnClick(SceneObject row, Func<string> value) =>
        row.Find("copyButton")!
            .Get<Button>()!
            .Clicked.Add(
                () =>
                {
                    App.Current.Device.Clipboard = value();
                    BaseSimpleToastManager.Instance.SetToast("OptionCopied");
                },
                this
            );

    private void Show()
    {
        ShowFact(server, ServerRegion.GetServerDisplayName());
        ShowFact(signInId, Client.UID_GS);
        ShowFact(deviceId, Client.UID);
        ShowFact(version, $"cv{App.Current.Device.Version} pv{App.Current.Device.Version}");
        guestButtons.SetActive(!Client.HasLinkedAccount);
        linked.SetActive(Client.HasLinkedAccount);
        browserButton.SetActive(Client.OffersBrowserSignIn);
        couponButton.SetActive(QVGameSetting.Ins.i_coupon_on_android == 1);
    }
}
