namespace Game;

/// <summary>Enums whose numbers are used in saved values and by the server.</summary>
public static partial class Define
{
    public enum Weapon_type
    {
        Short_bow,
        Long_bow,
        Magic_bow,
        Null,
    }

    public enum Parts_type
    {
        Core,
        Rampart,
        Fortress,
        Null,
    }

    public enum Summon_type
    {
        Weapon,
        Core,
        Zirer,
        Part,
        Skill,
        Rare_part,
        Limit_stone,
        Spirit_energy,
        Rampart,
        Fortress,
        Add_zirer_1,
        Add_zirer_2,
        Add_skill_1,
        Add_skill_2,
        Null,
    }

    // The missions of each kind. A mission's number is its place in its tab, its table and its saved cells.

    public enum DailyQuest
    {
        SummonWeapon,
        SummonCore,
        SummonSkill,
        SummonZirer,
        UpgradeWeapon,
        UpgradeCore,
        UpgradeZirer,
        UpgradeGold,
        ActiveFever,
        ClaimAds,
        SpendUnlightDia,
        ClearDungeon,
        ClearConquest,
        KillMonster,
    }

    public enum WeeklyQuest
    {
        SummonWeapon,
        SummonCore,
        SummonSkill,
        SummonZirer,
        UpgradeWeapon,
        UpgradeCore,
        UpgradeZirer,
        UpgradeGold,
        ClearBounty,
        ClaimAds,
        ClearDaily,
        ClearConquest,
        KillMonster,
    }

    public enum RepeatQuest
    {
        SummonWeapon,
        SummonCore,
        SummonSkill,
        SummonZirer,
        UpgradeWeapon,
        UpgradeCore,
        UpgradeZirer,
        UpgradeGoldAtk,
        UpgradeGoldHp,
        UpgradeGoldDef,
        KillMonster,
        ClearMaxStage,
        UpPlayerLevel,
        SpendDiam,
    }
}
