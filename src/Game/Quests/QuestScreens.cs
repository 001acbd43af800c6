using static Game.Define;
using static Game.Define.GameScenePopupIndex;

namespace Game;

/// <summary>Asks a popup to open on one of its pages, and on a tab within that page.</summary>
public sealed record PageRequest(int Page, int Tab = 0);

/// <summary>Where a quest is done.</summary>
public static class QuestScreens
{
    /// <summary>None for what happens on the battle screen.</summary>
    // csharpier-ignore
    public static (GameScenePopupIndex Popup, PageRequest? Page) Of(QuestInfo quest) => quest.TargetAction switch
    {
        "UpgradeGoldAtk" or "UpgradeGoldHp" or "UpgradeGoldDef" or "UpgradeGoldAspd" => (CharacterPopup, new(1)),
        "UpgradeStat" or "AchieveStat" => (CharacterPopup, new(2)),
        "UpgradeJob" or "RerollAbility" => (CharacterPopup, null),
        "EquipZirer" or "EquipZirer2" or "EquipZirer3" or "EquipZirer4" or "EquipZirer5" or "EquipMelleZirer"
            or "UpgradeZirer" or "UpgradeZirer2" or "UpgradeZirer3" or "ChangeZirer" or "ChangeZirer2"
            => (ZirerPopup, null),
        "UpgradeGuardianStar" or "UpgradeTerritory" or "CheckPedia" or "BuildCommandCenter" or "CheckCommandCenter"
            or "UpgradeMine" or "ReceiveMineReward" => (TerritoryPopup, null),
        "ChangeWeapon" or "EquipSidebArrow" or "EquipCore" or "WeaponEngraving" or "CoreEngraving" or "UpgradeWeapon"
            => (EquipPopup, null),
        "ClearInfiltration" or "ClearFront" or "ClearBounty" or "ClearAncientMine" => (DungeonPopup, null),
        "UpgradeCastle" or "UpgradeLamp" => (CastlePopup, null),
        "ClearOccupation" or "AcheiveOccupation" => (ConquestPopup, null),
        "EquipSkill" => (SkillPopup, null),
        "CheckEvent" => (EventPopup, null),
        "ClaimAttendance" => (Attendance28DPopup, null),
        "ClearDailyQuest" => (MissionPopup, null),
        "SetNickName" => (ProfilePopup, null),
        "SummonSkill" or "SummonJob2Skill" => (SummonPopup, new(0)),
        "SummonWeapon" => (SummonPopup, new(1)),
        "SummonCore" => (SummonPopup, new(1, Tab: 1)),
        "SummonZirer" => (SummonPopup, new(2)),
        _ => (None, null),
    };
}
