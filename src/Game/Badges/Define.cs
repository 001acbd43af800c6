/*
 * Names the groups by which badges are evaluated; RedDotManager keeps one list of nodes for each
 * value and uses the value as the index.
 */
namespace Game;

public static partial class Define
{
    /// <summary>A group of badges that are evaluated together, named after the change that affects them.</summary>
    // csharpier-ignore
    public enum RedDotType
    {
        /// <summary>
        /// Values must stay distinct and run from 0 without gaps, or the index leaves the array,
        /// whose length is the number of values. Null is not 0: the default of this type is
        /// GoldChange, so code that means no group has to name Null, as BadgeRow does.
        /// </summary>
        GoldChange, StatPointChange, JobQuestChange, CharacterAbilityChange, WeaponObtain, PartsObtain,
        WeaponCarvingChange, PartCarvingChange, SubArrowMoneyChange, ArmorMoneyChange, SkillSlotChange, SkillObtain,
        CastleChange, ZirerEvolutuionChange, ZirerSlotChange, ZirerItemChange, DungeonMoneyChange,
        TerritoryNormalChange, MailChange, BlessingChange, BlessingLvChange, PassAttendanceChange, PassKillChange,
        PassSummonChange, RelicChange, RankChange, GrowthChange, EventSevenAttChange, EventConquestChange,
        EventHatchChange, EventHatchMoneyChange, EventHatchMissionChange, EventStageClearChange, EventFirstBuyChange,
        EventExchangeChange, Attendance28Change, ShopAdsChange, SummonAdsChange, SummonRewardChange, QuestChange,
        RaidChange, TerritoryArchivesMonsterChange, TerritoryArchivesMonsterRewardChange, TerritoryArchivesWeaponChange,
        TerritoryArchivesPartsChange, TerritoryArchivesZirerChange, TerritoryArchivesSkillChange, TerritoryMineChange,
        TerritoryRefineryChange, TerritoryArmorChange, TerritoryRelicChange, TerritoryRelicExChange,
        TerritoryObservatoryChange, TerritorySkillTrainingChange, Null, GuildChange,
    }
}
