namespace Game;

/// <summary>Actions whose progress is a level or flag of the saved state, and not a count of reports.</summary>
public static class QuestStates
{
    /// <summary>Null for an action that counts reports.</summary>
    public static int? Read(QuestInfo quest, DB_PlayerGameData data) =>
        quest.TargetAction switch
        {
            "ClearStage" => data.clearStage.Value + 1,
            "AchieveStat" or "UpgradeStat" => data.GetAllStatLevel(),
            "UpgradeCastle" => data.castleLevel.Value,
            "ClearOccupation" or "AcheiveOccupation" => data.GetConquestClearCount(),
            "UpgradeJob" => data.jobTier.Value,
            "UpgradeGoldAtk" => data.goldAtk.Value,
            "UpgradeGoldDef" => data.goldDef.Value,
            "UpgradeGoldHp" => data.goldHp.Value,
            "UpgradeGoldAspd" => data.goldAtkSpeed.Value,
            "ClearFront" => data.frontClear.Value,
            "UpgradeMine" => data.mineRank.Value,
            "UpgradeWeapon" => data.weaponShort_level[0].Value,
            "UpgradeTerritory" => data.archivesRank.Value,
            "ClearAncientMine" => data.mineClear.Value,
            "WeaponEngraving" => data.weaponShort_Carving[0].Value,
            "CoreEngraving" => data.core_Carving[0].Value,
            "BuildCommandCenter" => data.commandCenterRank.Value,
            "UpgradeZirer" or "UpgradeZirer2" or "UpgradeZirer3" => Flag(data.IsHaveZirer(quest.Companion!.Value + 1)),
            "CheckPedia" => Flag(data.monsterLevel is [{ Value: > 0 }, ..]),
            "SetNickName" => Flag(data.nickname.Value is [not '@', ..]),
            "ClearDailyQuest" => Flag(data.dailyProgressNum.Value > 0),
            "ClaimAttendance" => Flag(data.attendance28DCount.Value > 0),
            "ClearBounty" => Flag(data.keyBountyDec.Value > 0),
            "ClearInfiltration" => Flag(data.infiltrationClear.Value > 0),
            "UpgradeGuardianStar" => Flag(data.observatoryLevel.Value > 0),
            "UpgradeLamp" => Flag(data.CastlePieceLampLevel.Value > 0),
            "EquipSidebArrow" => Flag(data.subArrow.Value > 0),
            "RerollAbility" => Flag(data.playerPresetAbilityList.Any(preset => preset[0].IsRolled())),
            "ClaimAdsReward" => Flag(data.treasureGoblinCount.Value > 0 || data.skipTreasureGoblin.Value == 1),
            "AutoSkill" => Flag(data.onAutoSkill.Value == 1),
            _ => null,
        };

    private static int Flag(bool isSet) => isSet ? 1 : 0;
}
