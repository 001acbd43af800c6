namespace Game;

// A mission's value is its index in its tab, its table and its saved cells.
public static partial class Define
{
    public enum Quest_type
    {
        Daily = 0,
        Repeat = 1,
        Weekly = 4,
    }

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
