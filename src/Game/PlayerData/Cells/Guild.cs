namespace Game;

// The player in the guild.
public sealed partial class DB_PlayerGameData
{
    [CloudSaveTable(17)] public readonly DB_PrefInt guildNo = new("guildNo");
    [CloudSaveTable(17), Resets(Every.Day)] public readonly DB_PrefInt guildAttendance = new("att");
    [CloudSaveTable(17), Resets(Every.Day)] public readonly DB_PrefInt guildRaidTry = new("raidTry");
    [CloudSaveTable(17)] public readonly DB_PrefLong guildRaidDamage = new("raidDmg");
    [CloudSaveTable(17)] public readonly DB_PrefInt guildContribution = new("contr");
    [CloudSaveTable(17), Resets(Every.Day)] public readonly DB_PrefInt guildContributionToday = new("contrDay");
    [CloudSaveTable(17)] public readonly DB_PrefInt guildCoin = new("guildCoin");
    [CloudSaveTable(17)] public readonly DB_PrefInt[] guildSkillLevel = Ints("gSkill", GuildSkillCount, 1, first: 1);
    [CloudSaveTable(17)] public readonly DB_PrefInt guildResearchExpireTime = new("gResearchExpireTime");
    [CloudSaveTable(17)] public readonly DB_PrefInt guildResearchSkillNo = new("gResearchSkillNo");
    [CloudSaveTable(17)] public readonly DB_PrefInt guildResearchCost = new("guildResearchCost");
    [CloudSaveTable(17), Resets(Every.Day)] public readonly DB_PrefInt guildResearchAdAccelerateCount = new("gRsAdAccCnt");
    [CloudSaveTable(17), Resets(Every.Day)] public readonly DB_PrefInt guildResearchDiamondAccelerateCount = new("gRsDiaAccCnt");
    [CloudSaveTable(17), Resets(Every.Day)] public readonly DB_PrefInt[] guildShopProductDaily = Ints("gBuyCntD", DailyProductCount);
    [CloudSaveTable(17), Resets(Every.Week)] public readonly DB_PrefInt[] guildShopProductWeekly = Ints("gBuyCntW", WeeklyProductCount);
}
