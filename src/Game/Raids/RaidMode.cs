/*
 * Answers what differs between the two raids by testing one flag, so that battle, rewards, shop
 * and screens can run the same code for either. The private constructor leaves only the two
 * instances below, which hold nothing but the flag. Settings, saved data and tables are read anew
 * at each access, so a change in them shows without a new instance. The score and reward
 * properties hand out the saved cells themselves: setting their Value changes the player's data.
 */
using Engine;
using Protocol;

namespace Game;

/// <summary>One of the two raids: everything in which they differ.</summary>
public sealed class RaidMode
{
    public static readonly RaidMode World = new(isTrial: false);

    /// <summary>Lasts two weeks, and is fought with limited stats.</summary>
    public static readonly RaidMode Trial = new(isTrial: true);

    private RaidMode(bool isTrial) => IsTrial = isTrial;

    public bool IsTrial { get; }
    public RaidData Data => Assets.Get<RaidData>(IsTrial ? "trial" : "world");
    /// <summary>
    /// The length decides how weeks fall into seasons: week 5 is season 5 of the world raid, but 5
    /// / 2 = season 2 of the trial.
    /// </summary>
    public RaidCalendar Calendar => new(IsTrial ? 2 : 1);
    public string Name => Texts.Get(IsTrial ? "TrialRaid" : "WorldRaid");
    public GameScenePopupIndex Lobby => IsTrial ? GameScenePopupIndex.TrialRaidPopup : GameScenePopupIndex.RaidPopup;
    public GameScenePopupIndex Shop =>
        IsTrial ? GameScenePopupIndex.TrialRaidShopPopup : GameScenePopupIndex.RaidShopPopup;

    /// <summary>
    /// Only -1 closes a raid; 0 counts as open.
    /// </summary>
    public bool IsOpen => (IsTrial ? Settings.i_trial_world_raid_open : Settings.i_world_raid_open) != -1;
    public bool AdmitsGuests =>
        (IsTrial ? Settings.i_trialraid_available_guest : Settings.i_worldraid_available_guest) != 0;
    /// <summary>
    /// May be missing from the raid's list of bosses, so users of it need a fallback, as in
    /// RaidMonsterData.Of.
    /// </summary>
    public int Boss => IsTrial ? Settings.i_trial_raid_monster_num : Settings.i_raid_monster_num;
    public int PrevBoss => IsTrial ? Settings.i_trial_raid_prev_monster_num : Settings.i_raid_prev_monster_num;

    /// <summary>The best run of the season, as the logarithm of its damage.</summary>
    public DB_PrefFloat Score => IsTrial ? Cells.GetTrialRaidCurrentScore() : Cells.GetWorldRaidCurrentScore();
    public DB_PrefFloat PrevScore => IsTrial ? Cells.GetTrialRaidPrevScore() : Cells.GetWorldRaidPrevScore();
    public Board Board => IsTrial ? Cells.GetTrialRaidCurrentRankingType() : Cells.GetWorldRaidCurrentRankingType();
    public Board PrevBoard => IsTrial ? Cells.GetTrialRaidPrevRankingType() : Cells.GetWorldRaidPrevRankingType();

    /// <summary>The last entry of the ladder that was paid this season, counted from 0; -1 for none.</summary>
    public DB_PrefInt LastPaidRung => IsTrial ? Cells.trialworldRaidStepRewardGet : Cells.worldRaidStepRewardGet;
    /// <summary>
    /// 0 until PayRank sets it to 1, which is what stops a second claim.
    /// </summary>
    public DB_PrefInt RankRewardGet => IsTrial ? Cells.trialRaidRankRewardGet : Cells.worldRaidRankRewardGet;

    internal string StartAction => IsTrial ? "trialraid_battle_start" : "worldraid_battle_start";
    /// <summary>
    /// Begins the names of the server's fields, as in trLogNo and trDmg for the trial.
    /// </summary>
    internal string FieldPrefix => IsTrial ? "tr" : "wr";
    internal int SaveReason =>
        IsTrial ? QVGameSetting.CLOUD_SAVE_TRIALRAID_RESULT : QVGameSetting.CLOUD_SAVE_WORLDRAID_RESULT;

    private static DB_PlayerGameData Cells => DB_PlayerGameData.Ins;
    private static QVGameSetting Settings => QVGameSetting.Ins;
}
