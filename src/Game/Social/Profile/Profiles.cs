using Engine;

namespace Game;

/// <summary>
/// How players appear to each other. A portrait key is a costume's number, or 1000 plus a companion's; keys come from
/// other players too, so one outside the tables gives no picture.
/// </summary>
public sealed class Profiles : Singleton<Profiles>
{
    private const int FirstZirerKey = 1000;

    private Running opening;

    public static int OwnStageRank => QVServerAction.HasInstance ? QVServerAction.Ins.iRankingOrderMy_Stage : 0;
    public static double OwnBestPower => Math.Max(Data.bestPowerPoint.Value, Data.powerPoint.Value);

    public static ProfileData Own =>
        new()
        {
            UserNum = QVServerAction.OwnUser,
            Gender = ArcherLook.Gender,
            ProfileCharKey = Data.equippedProfileCharKey.Value,
            ProfileFrameKey = Data.equippedProfileFrameKey.Value,
            Nickname = Data.nickname.Value,
            VipTier = Data.vipTier.Value,
            ServerName = ServerRegion.GetServerDisplayName(),
            GuildName = GuildManager.Instance.GuildName,
            Ranking = OwnStageRank,
            BestBattlePower = OwnBestPower,
            BattlePower = Data.powerPoint.Value,
            PlayerLevel = Data.playerLevel.Value,
            JobTier = Data.jobTier.Value,
            MaxClearStage = Data.clearStage.Value,
            PlayTimeSec = Data.tPlaySec.Value,
            CollectionZirerNum = Data.GetOwnerZirerCount(),
            ConquestAreaCount = Data.GetConquestClearCount(),
            WeaponValue = Data.weapon.Value,
            CoreIndex = Data.core.Value,
            CastleIndex = Data.fortress.Value,
            BarrierIndex = Data.rampart.Value,
            Party = [.. ZirerParty.Slots.Select(slot => slot.Value)],
        };

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static int KeyOfZirer(int number) => FirstZirerKey + number;

    public static int? ZirerOf(int key) =>
        key >= FirstZirerKey && key - FirstZirerKey < ZirerDatabase.ZirerTotalCount ? key - FirstZirerKey : null;

    public static int? CostumeOf(int key) => key >= 0 && key < Costumes.Table.Count ? key : null;

    public static Sprite? GetMiniProfileSprite(int key, Gender gender) =>
        CostumeOf(key) is { } costume
            ? ArcherLook.Portrait(costume, IsMale(gender))
            : ZirerImageDataSO.GetGachaSprite(ZirerOf(key) ?? -1);

    /// <summary>Null for a companion, whose figure is drawn instead.</summary>
    public static Sprite? GetIllustration(int key, Gender gender) =>
        CostumeOf(key) is { } costume ? ArcherLook.Illustration(costume, IsMale(gender)) : null;

    /// <summary>Opens any player's profile. Another's is asked of the server each time.</summary>
    public void Open(int user)
    {
        if (user == QVServerAction.OwnUser)
            PopupManager.Instance.ShowPopup(GameScenePopupIndex.ProfilePopup);
        else if (user >= 1 && QVServerAction.CheckOnline())
        {
            opening.Stop(); // on a slow line the player may have chosen another meanwhile
            opening = PopupManager.Instance.RunInPopup(ct => OpenOther(user, ct));
        }
    }

    private static bool IsMale(Gender gender) => gender == Gender.Unknown ? ArcherLook.IsMale : gender == Gender.Male;

    private static async Task OpenOther(int user, CancellationToken ct)
    {
        if (await QVServerAction.Ins.user_profile_show_doing(user, ct) is { } profile)
            PopupManager.Instance.ShowPopup(new ProfilePopupArgs(profile));
    }
}

/// <param name="Other">Null for the player's own profile.</param>
/// <param name="Renames">Whether the player is to choose a name at once.</param>
public sealed record ProfilePopupArgs(ProfileData? Other = null, bool Renames = false)
    : PopupArgs(GameScenePopupIndex.ProfilePopup);
