/*
 * Shows one profile, the player's own when Args names no other, and leads on to renaming, changing
 * gender, picking a portrait and blocking. Refresh fills the popup from a ProfileData; it runs on
 * showing, on return, after a block is toggled and when the own nickname changes. The guide's
 * arrow is set on the rename button, or on the nickname panel's controls while that is open.
 */
using Engine;

namespace Game.Screens;

/// <summary>The profile of any player.</summary>
public sealed class ProfilePopup : PopupObjectParent<ProfilePopupArgs>
{
    [Wired]
    private ProfileFigure figure = null!;

    [Wired]
    private ProfilePortrait portrait = null!;

    [Wired]
    private PlayerName nickname = null!;

    [Wired]
    private Label levelAndJob = null!;

    [Wired]
    private SceneObject facts = null!;

    [Wired]
    private ProfileEquipment equipment = null!;

    [Wired]
    private SceneObject ownButtons = null!;

    [Wired]
    private PushButton renameButton = null!,
        blockButton = null!;

    [Wired]
    private NicknamePanel nicknamePanel = null!;

    [Wired]
    private GenderPanel genderPanel = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.ProfilePopup;

    /// <summary>
    /// Null means the player's own profile; this one test decides whose data is read and which
    /// buttons are shown.
    /// </summary>
    private ProfileData? Other => Args?.Other;

    public override void OnInitialize()
    {
        // The nickname can change while this popup stays open, so the new name has to be brought
        // in from here.
        DB_PlayerGameData.Ins.nickname.reporter.Add(_ => Refresh(), this);
        // The panel has taken the guide's arrow to its own controls; when it closes, the arrow
        // comes back to the button.
        nicknamePanel.Closed.Add(PointAtRename, this);
    }

    public override void OnShow()
    {
        Refresh();
        // The caller can ask for renaming right away, but the quest check in OpenNickname still
        // applies.
        if (Args is { Renames: true })
            OpenNickname();
        else if (Other == null)
            PointAtRename();
    }

    public override void OnRevealed() => Refresh();

    public void OpenNickname()
    {
        if (CanOpenClearQuest())
            nicknamePanel.Open();
    }

    public void OpenGender()
    {
        if (CanOpenClearQuest())
            genderPanel.Open();
    }

    public void OpenPicker()
    {
        if (CanOpenClearQuest())
            PopupManager.Instance.ShowPopup(GameScenePopupIndex.ChangeProfileCharPopup);
    }

    public void OpenVipShop() => PopupManager.Instance.ShowPopup(new ShopPopupArgs(new VIPTab()));

    public void ToggleBlock()
    {
        Input.IgnoreSecondPress(); // that of a double click would undo the first
        // Removing is tried first: if it returns false, the player is added instead, so one button
        // does both. On the own profile neither happens.
        if (Other is { } other && !BlockList.Ins.RemoveBlockUser(other.UserNum))
            BlockList.Ins.AddBlockUser(other.UserNum, other.Nickname);
        Refresh();
    }

    /// <summary>
    /// Stands before each change to the own profile. While the changes are locked it also tells the
    /// player which quest opens them, so callers need no message of their own.
    /// </summary>
    private static bool CanOpenClearQuest()
    {
        if (!ProfileChange.IsUnlocked)
            Refusal.Show(Texts.Format("PopupUnlockQuest", ProfileChange.UnlockQuestNum));
        return ProfileChange.IsUnlocked;
    }

    private void PointAtRename() => NicknamePanel.PointAt(renameButton);

    private void Refresh()
    {
        var profile = Other ?? Profiles.Own;
        // A negative play time counts as 0, and the upper limit keeps the value within what
        // TimeSpan can hold. 90061 seconds give 1 day, 1 hour and 1 minute.
        var played = TimeSpan.FromSeconds(Math.Clamp(profile.PlayTimeSec, 0, int.MaxValue));
        var job = $"JobName{profile.JobTier}";
        figure.Show(profile.ProfileCharKey, profile.Gender);
        portrait.Show(profile.ProfileCharKey, profile.Gender, profile.ProfileFrameKey);
        nickname.Show(profile.Nickname);
        levelAndJob.Text = $"{LevelText.Of(profile.PlayerLevel)}  {TextOrDash(job)}";
        // The tier is one above the number in its term: tier 1 looks up VIP0. A tier without a
        // term gives a dash.
        Fact("vip").Text = TextOrDash($"VIP{profile.VipTier - 1}");
        Fact("server").Text = profile.ServerName;
        Fact("guild").Text = profile.GuildName == "" ? Texts.Get("Unregistered") : Label.Plain(profile.GuildName);
        // Ranks count from 1, so 0 or less is shown as unranked.
        Fact("rank").Text = profile.Ranking < 1 ? "-" : Texts.Format("RankCount", ItemTexts.Full(profile.Ranking));
        Fact("bestPower").Short(profile.BestBattlePower);
        Fact("power").Short(profile.BattlePower);
        Fact("stage").Text = Stages.Title(profile.MaxClearStage);
        Fact("playTime").Text = Texts.Format("DaysHoursMinutes", played.Days, played.Hours, played.Minutes);
        Fact("companions").Number("{0:,}", profile.CollectionZirerNum);
        Fact("conquest").Number("{0:,}", profile.ConquestAreaCount);
        equipment.Show(profile);
        ownButtons.SetActive(Other == null);
        // The way to the VIP shop is offered only on the own profile, and only once the shop
        // itself is unlocked.
        facts.Find("vip")!.Find("openButton")!.SetActive(Other == null && Unlocks.IsOpen(Feature.Shop));
        blockButton.Object.SetActive(Other != null);
        // The words name what the next press will do, not the present state.
        blockButton.Words.Term = BlockList.Ins.IsBlockedUser(profile.UserNum) ? "UnblockPlayer" : "BlockPlayer";
    }

    /// <summary>
    /// The row names used in Refresh must match objects under facts, each with a child called value
    /// that carries a Label; a name that doesn't match fails only at run time.
    /// </summary>
    private Label Fact(string row) => facts.Find(row)!.Find("value")!.Get<Label>()!;

    // Another player's tiers may lie outside this game's tables.
    private static string TextOrDash(string term) => Texts.Has(term) ? Texts.Get(term) : "-";
}
