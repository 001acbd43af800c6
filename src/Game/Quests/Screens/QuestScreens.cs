/*
 * Turns the current quest's TargetAction string into the popup on which the player can do it.
 * MoveAPosition is the entry that opens it; QuestSteps calls it after the talk of the attendance
 * quest. It asks PageOf, which names a tab or block for a few actions and leaves the others to
 * PopupOf. An action listed in neither switch ends as None, so a new or misspelt action string
 * raises no error.
 */
namespace Game.Screens;

/// <summary>Where a quest is done.</summary>
public static class QuestScreens
{
    /// <summary>Opens the screen on which an unfinished quest is done, if it has one.</summary>
    public static void MoveAPosition()
    {
        var quests = QuestManager.Instance;
        // The tests run left to right, so PageOf sees only a quest that exists and is not yet
        // complete, and a zero Popup means there is nothing to open. For example, "UpgradeStat"
        // matches in PageOf and opens the character popup on its Points tab, while "EquipSkill"
        // falls through to PopupOf and opens SkillPopup without a page.
        if (quests.Current is { } quest && !quests.GetComplete() && PageOf(quest) is { Popup: not 0 } page)
            PopupManager.Instance.ShowPopup(page);
    }

    /// <summary>None for what happens on the battle screen.</summary>
    // csharpier-ignore
    public static GameScenePopupIndex PopupOf(QuestInfo quest) => quest.TargetAction switch
    {
        "UpgradeGoldAtk" or "UpgradeGoldHp" or "UpgradeGoldDef" or "UpgradeGoldAspd" or "UpgradeStat" or "AchieveStat"
            or "UpgradeJob" or "RerollAbility" => GameScenePopupIndex.CharacterPopup,
        "EquipZirer" or "EquipZirer2" or "EquipZirer3" or "EquipZirer4" or "EquipZirer5" or "EquipMelleZirer"
            or "UpgradeZirer" or "UpgradeZirer2" or "UpgradeZirer3" or "ChangeZirer" or "ChangeZirer2"
            => GameScenePopupIndex.ZirerPopup,
        "UpgradeGuardianStar" or "UpgradeTerritory" or "CheckPedia" or "BuildCommandCenter" or "CheckCommandCenter"
            or "UpgradeMine" or "ReceiveMineReward" => GameScenePopupIndex.TerritoryPopup,
        "ChangeWeapon" or "EquipSidebArrow" or "EquipCore" or "WeaponEngraving" or "CoreEngraving" or "UpgradeWeapon"
            => GameScenePopupIndex.EquipPopup,
        "ClearInfiltration" or "ClearFront" or "ClearBounty" or "ClearAncientMine" => GameScenePopupIndex.DungeonPopup,
        "UpgradeCastle" or "UpgradeLamp" => GameScenePopupIndex.CastlePopup,
        "ClearOccupation" or "AcheiveOccupation" => GameScenePopupIndex.ConquestPopup,
        "EquipSkill" => GameScenePopupIndex.SkillPopup,
        "CheckEvent" => GameScenePopupIndex.EventPopup,
        "ClaimAttendance" => GameScenePopupIndex.Attendance28DPopup,
        "ClearDailyQuest" => GameScenePopupIndex.MissionPopup,
        "SetNickName" => GameScenePopupIndex.ProfilePopup,
        "SummonSkill" or "SummonJob2Skill" or "SummonWeapon" or "SummonCore" or "SummonZirer"
            => GameScenePopupIndex.SummonPopup,
        _ => GameScenePopupIndex.None,
    };

    /// <summary>The same, with the page where the popup does not find it by itself.</summary>
    // csharpier-ignore
    private static PopupArgs PageOf(QuestInfo quest) => quest.TargetAction switch
    {
        "UpgradeGoldAtk" or "UpgradeGoldHp" or "UpgradeGoldDef" or "UpgradeGoldAspd"
            => new CharacterPopupArgs(CharacterTab.Gold),
        "UpgradeStat" or "AchieveStat" => new CharacterPopupArgs(CharacterTab.Points),
        "SummonWeapon" or "SummonCore" => new SummonPopupArgs(SummonBlock.Gear),
        "SummonZirer" => new SummonPopupArgs(SummonBlock.Companions),
        _ => PopupOf(quest),
    };
}
