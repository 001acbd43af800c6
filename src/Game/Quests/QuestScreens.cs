using static Game.Define.GameScenePopupIndex;

namespace Game;

/// <summary>Where a quest is done.</summary>
public static class QuestScreens
{
    /// <summary>None for what happens on the battle screen.</summary>
    // csharpier-ignore
    public static GameScenePopupIndex PopupOf(QuestInfo quest) => quest.TargetAction switch
    {
        "UpgradeGoldAtk" or "UpgradeGoldHp" or "UpgradeGoldDef" or "UpgradeGoldAspd" or "UpgradeStat" or "AchieveStat"
            or "UpgradeJob" or "RerollAbility" => CharacterPopup,
        "EquipZirer" or "EquipZirer2" or "EquipZirer3" or "EquipZirer4" or "EquipZirer5" or "EquipMelleZirer"
            or "UpgradeZirer" or "UpgradeZirer2" or "UpgradeZirer3" or "ChangeZirer" or "ChangeZirer2"
            => ZirerPopup,
        "UpgradeGuardianStar" or "UpgradeTerritory" or "CheckPedia" or "BuildCommandCenter" or "CheckCommandCenter"
            or "UpgradeMine" or "ReceiveMineReward" => TerritoryPopup,
        "ChangeWeapon" or "EquipSidebArrow" or "EquipCore" or "WeaponEngraving" or "CoreEngraving" or "UpgradeWeapon"
            => EquipPopup,
        "ClearInfiltration" or "ClearFront" or "ClearBounty" or "ClearAncientMine" => DungeonPopup,
        "UpgradeCastle" or "UpgradeLamp" => CastlePopup,
        "ClearOccupation" or "AcheiveOccupation" => ConquestPopup,
        "EquipSkill" => SkillPopup,
        "CheckEvent" => EventPopup,
        "ClaimAttendance" => Attendance28DPopup,
        "ClearDailyQuest" => MissionPopup,
        "SetNickName" => ProfilePopup,
        "SummonSkill" or "SummonJob2Skill" or "SummonWeapon" or "SummonCore" or "SummonZirer" => SummonPopup,
        _ => None,
    };

    /// <summary>The same, with the page where the popup does not find it by itself.</summary>
    // csharpier-ignore
    public static PopupArgs PageOf(QuestInfo quest) => quest.TargetAction switch
    {
        "UpgradeGoldAtk" or "UpgradeGoldHp" or "UpgradeGoldDef" or "UpgradeGoldAspd"
            => new CharacterPopupArgs(CharacterTab.Gold),
        "UpgradeStat" or "AchieveStat" => new CharacterPopupArgs(CharacterTab.Points),
        "SummonWeapon" or "SummonCore" => new SummonPopupArgs(SummonBlock.Gear),
        "SummonZirer" => new SummonPopupArgs(SummonBlock.Companions),
        _ => PopupOf(quest),
    };
}
