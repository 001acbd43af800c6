namespace Game;

public static partial class Define
{
    /// <summary>The step of a guided quest: what screens compare to know what the player is asked to do.</summary>
    // csharpier-ignore
    public enum Tutorial
    {
        KillMonster1, UseSkill, AutoSkill, ClearStage1_1, ChangeWeapon, ClearStage1_2, UpgradeStat, AchieveStat,
        AchieveStat2, UpgradeGoldAtk, ClearStage1_4, EquipSkill, EquipSkill2, KillMonster2, KillMonster3,
        ClearInfiltration, UpgradeGuardianStar, UpgradeArmor, AdvanceJobEquip, UpgradeJob, UpgradeJob2, ChangeSkill,
        SummonSkill, UpgradeSkill, ClaimAdsReward, ClearFront, ChallengeFront, ClearFront2, UpgradeCastle1, EquipZirer,
        EquipZirer2, EquipZirer3, EquipZirer4, EquipZirer5, ClearBounty, SummonWeapon, ChangeWeapon2, EquipSidebArrow,
        ActiveFever, SummonZirer, UpgradeZirer, UpgradeZirer2, UpgradeZirer3, UpgradeCastle2, EquipMelleZirer,
        UpgradeGoldHp, UpgradeGoldAtk2, UpgradeGoldDef, UpgradeGoldDef2, UpgradeGoldHp2, ClearStage1_6, ClearStage1_8,
        ClearStage1_10, ClearStage1_12, SummonWeapon2, SummonZirer2, ClearStage1_14, ClearStage1_16, UpgradeGoldAtk3,
        UpgradeGoldDef3, UpgradeGoldHp3, ClearStage1_18, ClearStage1_20, SummonWeapon3, SummonZirer3, ChangeZirer,
        ChangeZirer2, ClearStage1_22, UpgradeGoldAtk4, UpgradeGoldDef4, UpgradeGoldHp4, ClearStage1_24, ClearChapter1,
        ClearInvasion, UpgradeGoldAspd, SummonCore, SummonCore2, EquipCore, UpgradeCastle3, UpgradeLamp,
        ClearChapterBoss, UpgradeTerritory, CheckPedia, ClearOccupation, AcheiveOccupation, AcheiveOccupation2,
        AcheiveOccupation3, BuildCommandCenter, CheckCommandCenter, ComposeWeapon, ComposeCore, ChangeUnlightDia,
        ClearAncientMine, ClearStage1_26, CheckInvasion, ClaimAttendance, ClearDailyQuest, EarnSkill, ClickAttack,
        SummonRelic, SummonRelic2, SummonRelic3, ClickAttack2, UpgradeMine, ReceiveMineReward, UpgradeCastle4,
        ClearStage1_28, ClearStage1_30, ClearStage1_32, SetNickName, CheckEvent, EarnZirerEgg, HatchZirerEgg,
        WeaponEngraving, CoreEngraving, UpgradeWeapon, RerollAbility, SummonJob2Skill, GoldAtk, SumWea, GoldHp, SumCor,
        GoldDef, SumSki, KillMonster, SumElm, ClearStage, SumRel, GoldAtk_, FinishGuide,
    }
}
