using System.Globalization;

namespace Game;

/// <summary>A change of nickname or gender. Each costs diamonds and can be made once a day.</summary>
public sealed class ProfileChange
{
    /// <summary>The guided quest that asks for a nickname; the changes and the portrait picker open with it.</summary>
    public const int UnlockQuestNum = 54;

    private readonly string dateKeySuffix;

    private ProfileChange(string dateKeySuffix) => this.dateKeySuffix = dateKeySuffix;

    public static ProfileChange OfNickname { get; } = new("LastNicknameChangeDate");
    public static ProfileChange OfGender { get; } = new("LastGenderChangeDate");
    public static Cost Price => new(MoneyVisualType.Diamond, 15_000, DiaSpendSource.Profile);
    public static bool IsUnlocked => Unlocks.HasReached(UnlockQuestNum);

    public bool IsUsedToday => SaveFile.Values.Get(DateKey, "") == Today;

    public bool CanPay => !IsUsedToday && Price.CanPay;

    private static string Today => DeviceDay.Today.ToString("yyyyMMdd", CultureInfo.InvariantCulture);
    private string DateKey => $"{QVServerAction.OwnUser}{dateKeySuffix}";

    /// <summary>The game closes once the server has the change, and starts again with the other archer.</summary>
    public static bool ChangeGender()
    {
        if (!OfGender.CanPay)
            return false;
        OfGender.Charge();
        DB_PlayerGameData.Ins.playerGender.Value = (int)(ArcherLook.IsMale ? Gender.Female : Gender.Male);
        SaveFile.WriteAtOnce();
        QVServerAction.Ins.account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_AND_QUIT, true);
        return true;
    }

    /// <summary>For a change that has been made. A player who has spent too much meanwhile pays what is left.</summary>
    internal void Charge()
    {
        (Price with { Amount = Math.Clamp(Items.Amount(Price.Type), 0, Price.Amount) }).Pay();
        SaveFile.Values.Set(DateKey, Today);
    }
}
