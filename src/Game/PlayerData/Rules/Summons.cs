namespace Game;

// Summon banners and their seasons, and summons for watching an advertisement.
public sealed partial class DB_PlayerGameData
{
    private const uint HashStart = 2166136261;
    private const uint HashFactor = 16777619;

    /// <summary>The key of the season running on a banner slot; 0 when there is none.</summary>
    public static int SeasonHash(int type, int slot)
    {
        var season = QVGameSetting.Ins.GetSummonZirerNum(type, slot);
        if (season.Length == 0)
            return 0;
        var hash = season.Aggregate(HashStart, (hash, c) => unchecked((hash ^ c) * HashFactor));
        return (int)Math.Max(hash, 1);
    }

    /// <summary>Resets the counters when a new season has begun, and returns whether one has.</summary>
    public static bool CheckSeasonReset(
        int type,
        int slot,
        DB_PrefInt[] counts,
        DB_PrefInt[] rewards,
        DB_PrefInt[] hashes
    )
    {
        var hash = SeasonHash(type, slot);
        var last = hashes[slot].Value;
        if (hash == 0 || hash == last)
            return false;
        hashes[slot].Value = hash;
        if (last == 0)
            return false;
        counts[slot].Value = 0;
        rewards[slot].Value = 0;
        return true;
    }

    public bool CheckPickupSeasonReset()
    {
        return Check(0, zirerPickupCount, zirerPickupRewardCount, zirerPickupKey)
            | Check(1, zirerAttributeCount, zirerAttributeRewardCount, zirerAttributeKey)
            | Check(2, zirerReissueCount, zirerReissueRewardCount, zirerReissueKey);

        static bool Check(int type, DB_PrefInt[] counts, DB_PrefInt[] rewards, DB_PrefInt[] hashes) =>
            Enumerable.Range(0, counts.Length).Count(slot => CheckSeasonReset(type, slot, counts, rewards, hashes)) > 0;
    }

    /// <summary>Today's summons for advertisements.</summary>
    public DB_PrefInt? GetAdsCount(Summon_type summon) => AdsOf(summon).Count;

    public DB_PrefLong? GetAdsCool(Summon_type summon) => AdsOf(summon).Cool;

    public int GetAdsMaxCount(Summon_type summon) => AdsOf(summon).Max;

    private (DB_PrefInt? Count, DB_PrefLong? Cool, int Max) AdsOf(Summon_type summon) =>
        summon switch
        {
            Summon_type.Weapon => (adsWeaponCount, C_adsWeaponCool, 5),
            Summon_type.Core => (adsCoreCount, C_adsCoreCool, 5),
            Summon_type.Zirer => (adsZirerCount, C_adsZirerCool, 3),
            Summon_type.Skill => (adsTSkillCount, C_adsTSkillCool, 5),
            Summon_type.Rampart => (adsRampartCount, C_adsRampartCool, 5),
            Summon_type.Fortress => (adsFortressCount, C_adsFortressCool, 5),
            _ => default,
        };
}
