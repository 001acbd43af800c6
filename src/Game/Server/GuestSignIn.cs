using Engine;

namespace Game;

/// <summary>
/// Plays without a title scene: as a guest whom this device remembers, with the terms taken as accepted. Without a
/// server the guest plays all the same, and the login follows once there is one.
/// </summary>
public static class GuestSignIn
{
    private const string IdKey = "GUEST_ID";
    internal const string DeviceKey = "DEVICE_ID"; // the key that the desktop host reads
    private const int IdLength = 24;
    private const float RetrySeconds = 60;

    public static string GuestId
    {
        get => LoadOrCreateId(IdKey, () => App.Current.Device.MakeSecret(IdLength));
        set => SaveFile.Values.Set(IdKey, value);
    }

    /// <summary>The nickname of the guest whose game is here; "" where playing as a guest begins a new one.</summary>
    public static string KnownNickname
    {
        get
        {
            if (HasBecomeAccount)
                return "";
            var region = Identity.Ins.RegionOf(GuestId);
            return SaveFile.Values.Get($"{region}{GuestId}{DB_PlayerGameData.Ins.nickname.GetKeyName()}", "");
        }
    }

    /// <summary>Whether the guest has linked the account that was signed in last, so that his game is no guest's any more.</summary>
    private static bool HasBecomeAccount =>
        QVServerAction.Ins.LoginType != LoginType.Guest
        && GuestId == SaveFile.Values.Get(QVServerAction.AccountIdKey, "");

    /// <summary>Signs in the guest who is known here, or else a new one.</summary>
    public static void SignInKnownOrNew()
    {
        if (HasBecomeAccount)
            GuestId = App.Current.Device.MakeSecret(IdLength);
        QVServerAction.Ins.SignInAsGuest(GuestId);
    }

    /// <summary>Loads the last player's progress; call it before the first scene.</summary>
    public static void Begin()
    {
        LoadOrCreateId(DeviceKey, () => App.Current.Device.Id);
        var guest = GuestId;
        Identity.Ins.SignIn(QVServerAction.AccountId ?? guest);
        Prefs.Save();
        DB_Pref.FlushPrefs();
        QVGameSetting.Ins.InitGameSettingAtClient();
        DB_PlayerGameData.Ins.InitData();
    }

    // Losing either id would lose the account, so both files store them. The save file has checksums and a backup, so
    // its value wins.
    private static string LoadOrCreateId(string key, Func<string> make)
    {
        string[] known = [SaveFile.Values.Get(key, ""), Prefs.Get(key, "")];
        var value = Array.Find(known, id => id.Length > 0) ?? make();
        Prefs.Set(key, value);
        SaveFile.Values.Set(key, value);
        return value;
    }

    /// <summary>Starts the login in the background; call it after <see cref="Begin"/>.</summary>
    public static void Connect()
    {
        var client = QVServerAction.Ins;
        client.TermsNeeded.Add(client.game_start_check_register_after_terms);
        client.ReadyToStart.Add(() => client.Run(Start));
        client.FirstSettingsCame.Add(SignIn);
        client.LoginFailed.Add(maySucceedLater =>
        {
            if (maySucceedLater)
            {
                client.Run(async ct =>
                {
                    await Frames.Delay(Clock.Real, RetrySeconds, ct);
                    SignIn();
                });
            }
        });

        async Task Start(CancellationToken ct)
        {
            if (client.HasLoadedProgress && UIManager.HasBattle) // which was built from what there was before
            {
                await Scenes.Load(SceneNames.Battle).WaitAsync(ct);
                QVServerAction.TellOfDamage();
            }
            client.game_main_check_all_doing(QVGameSetting.GMCK_GAME_MANAGER_FIRST);
            if (!client.hasBuiltSaveJsonThisSession)
                client.account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_WARMUP, true);
        }

        void SignIn()
        {
            if (client.HasLinkedAccount)
                client.SignedIn(Identity.Ins.UserId);
            else
                client.SignInAsGuest(Identity.Ins.UserId);
        }
    }
}
