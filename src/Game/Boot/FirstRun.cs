namespace Game.Boot;

/// <summary>What the first run stores. The quest number tells the server how far a new player has come.</summary>
public static class FirstRun
{
    /// <summary>Values of the setting <c>i_gender_setting</c>.</summary>
    private const int WithoutLooks = 1;
    private const int WithoutChoice = 2;

    private const int QuestWhileChoosing = -1;

    public static bool NeedsGender => ArcherLook.Gender == Gender.Unknown;
    public static bool OffersLooks => QVGameSetting.Ins.i_gender_setting != WithoutLooks;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static QVServerAction Client => QVServerAction.Ins;

    /// <summary>Where the server leaves no choice, this also settles the gender.</summary>
    public static void Begin()
    {
        SettingPopup.InitEffect();
        Client.funnel_boot_put("char_show");
        Reach(QuestWhileChoosing, QVGameSetting.CLOUD_SAVE_CHAR_SHOW);
        if (QVGameSetting.Ins.i_gender_setting == WithoutChoice)
            Data.playerGender.Value = (int)Gender.Female;
    }

    public static void Create(Gender gender)
    {
        Data.playerGender.Value = (int)gender;
        Data.equippedProfileCharKey.Value = 0;
        Client.funnel_boot_put("char_ok", (int)gender);
        Reach(0, QVGameSetting.CLOUD_SAVE_BATTLE_ARRIVE);
    }

    private static void Reach(int quest, int saveReason)
    {
        if (Unlocks.HasReached(quest))
            return;
        Data.nowQuestNum.Value = quest;
        Client.account_cloud_save_doing(saveReason, true);
    }
}
