using Engine;

namespace Game;

/// <summary>What attribution stores about this installation. It belongs to no account and outlasts a logout.</summary>
public static class InstallMarkers
{
    public const string SignUp = "AB_SIGNUP_SENT";
    public const string Tutorial = "AB_TUTORIAL_DONE";
    public const string TutorialPerfect = "AB_TUTORIAL_PERFECT_SENT";
    public const string Quest74 = "AB_GQ_NO_74_SENT";
    public const string TenthStage = "AB_STAGE_1_10_CLEAR_SENT";
    public const string Played15Minutes = "AB_PLAY15M_SENT";
    public const string Played30Minutes = "AB_PLAY30M_SENT";
    public const string Played45Minutes = "AB_PLAY45M_SENT";
    public const string Played60Minutes = "AB_PLAY60M_SENT";
    public const string FirstPurchase = "AB_FIRST_PURCHASE_SENT";
    public const string HighPurchase = "AB_HIGH_PURCHASE_SENT";
    public const string Payer = "AB_PAYER_100K_SENT";
    public const string Whale = "AB_WHALE_300K_SENT";
    public const string FirstJewelSpend = "AB_FIRST_JEWEL_SPEND_SENT";
    public const string Day3 = "AB_3DAYSTAGE_SENT";
    public const string Day7 = "AB_7DAYSTAGE_SENT";

    public const string FirstSeenTicks = "AB_FIRST_SEEN_TICKS";
    public const string CachedAttribution = "AB_ATTR_CACHE";
    public const string DeviceUuid = "AB_DEVICE_UUID";
    public const string DeliveredDeviceInfo = "AB_ADINFO_SENT";
    public const string LastChapter = "AB_ACHIEVE_CHAPTER_LAST";

    /// <summary>A key of <see cref="Prefs"/>; 1 once the server has acknowledged.</summary>
    public const string AttributionDelivered = "FUNNEL_ATTR_SENT";
    public const string UuidDelivered = "AB_UUID_SENT";

    // csharpier-ignore
    internal static readonly string[] Keys =
    [
        SignUp, Tutorial, TutorialPerfect, Quest74, TenthStage,
        Played15Minutes, Played30Minutes, Played45Minutes, Played60Minutes,
        FirstPurchase, HighPurchase, Payer, Whale, FirstJewelSpend, Day3, Day7,
        FirstSeenTicks, CachedAttribution, DeviceUuid, DeliveredDeviceInfo, LastChapter,
        AttributionDelivered, UuidDelivered,
        "FB_APPLE_TX_LOGGED", // kept for the saves that have it; nothing here writes it
    ];

    /// <summary>Sets a flag. True if it was unset, so that its event is due.</summary>
    public static bool TrySet(string flag)
    {
        if (SaveFile.Values.Get(flag, false))
            return false;
        Store(flag, true);
        return true;
    }

    public static string Text(string key) => SaveFile.Values.Get(key, "");

    public static void Store<T>(string key, T value)
        where T : IParsable<T>
    {
        SaveFile.Values.Set(key, value);
        SaveFile.Values.Save();
    }
}
