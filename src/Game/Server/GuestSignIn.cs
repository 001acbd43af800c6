using System.Security.Cryptography;
using Engine;

namespace Game;

/// <summary>
/// Plays without a title scene: as a guest whom this device remembers, with the terms taken as accepted. Without a server
/// the guest plays all the same, and the login follows once there is one.
/// </summary>
public static class GuestSignIn
{
    private const string IdKey = "GUEST_ID",
        DeviceKey = "DEVICE_ID"; // the second as the desktop has it
    private const int IdLength = 24;
    private const float RetryAfter = 60;

    /// <summary>Before the first scene, so that it shows the guest's progress.</summary>
    public static void Begin()
    {
        Keep(DeviceKey, () => App.Current.Device.Id);
        Identity.Ins.SignIn(Keep(IdKey, () => RandomNumberGenerator.GetHexString(IdLength)));
        Prefs.Save();
        DB_Pref.FlushPrefs();
        QVGameSetting.Ins.InitGameSettingAtClient();
        DB_PlayerGameData.Ins.InitData();
    }

    // Without these two ids the progress belongs to a stranger, so both files keep them. The save file has check sums
    // and a backup, so it is believed first.
    private static string Keep(string key, Func<string> make)
    {
        string[] known = [SaveFile.Values.Get(key, ""), Prefs.Get(key, "")];
        string value = Array.Find(known, id => id.Length > 0) ?? make();
        Prefs.Set(key, value);
        SaveFile.Values.Set(key, value);
        return value;
    }

    /// <summary>After it, or whenever the game can do without the answer.</summary>
    public static void Connect()
    {
        var client = QVServerAction.Ins;
        client.TermsNeeded.Add(client.game_start_check_register_after_terms);
        client.ReadyToStart.Add(() =>
        {
            client.game_main_check_all_doing(QVGameSetting.GMCK_GAME_MANAGER_FIRST);
            if (!client.hasBuiltSaveJsonThisSession)
            {
                client.account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_WARMUP, true);
            }
        });
        client.FirstSettingsCame.Add(SignIn);
        client.LoginFailed.Add(maySucceedLater =>
        {
            if (maySucceedLater)
            {
                client.Run(async ct =>
                {
                    await Frames.Delay(Clock.Real, RetryAfter, ct);
                    SignIn();
                });
            }
        });

        void SignIn() => client.SignInAsGuest(Identity.Ins.UserId);
    }
}
