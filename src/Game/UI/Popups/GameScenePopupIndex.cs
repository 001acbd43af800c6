namespace Game;

public static partial class Define
{
    /// <summary>Every popup. The template of a popup has the same name.</summary>
    public enum GameScenePopupIndex
    {
        None, CharacterPopup, SkillPopup, EquipPopup, ZirerPopup, ZirerAbilityPopup, CastlePopup, StageSelectPopup, SummonPopup,
        ZirerPresetPopup, JobChangePaper, DungeonPopup, DungeonResultPopup, MissionPopup, OptionPopup, EnergySavingPanel,
        ZirerDetailInfoPopup, SummonSelectPopup, RankingPopup, ShopPopup, GoldenJewelPopup, MonthlyDiamondPopup,
        MonthlyTicketPopup, VIPRewardPopup, HotDealPopup, HotDealVIPPopup, ProfilePopup, ChangeProfileCharPopup, MailPopup,
        ChatPopup, SelectItemPopup, EventPopup, GenderSelectPopup, Attendance28DPopup, PassPopup, TimeAttackPopup, NewbiePopup,
        MiniGamePopup, BirdFlightPopup, LuckyBoxPopup, GoblinCatchPopup, GoblinRushPopup, BalloonArcheryPopup, SlimeClickerPopup,
        GoblinDefensePopup, SmashDistancePopup, GoblinChasePopup, LuckyRoulettePopup, GoblinPegsPopup, GoblinBlastPopup,
        RocketCrashPopup, CoinPusherPopup, GoldenPegDropPopup, GoldFeverPopup, MimicShufflePopup, MegaChainBoomPopup,
        GoldGolemRaidPopup, ZirerAdventurePopup, ZirerGrandPrixPopup, MiniGameListPopup, InventoryPopup, TerritoryPopup,
        TerritoryExtractorCollectionPopup, MineCollectionPopup, InstantCompletePopup, TerritoryArchivesPopup,
        TerritoryExtractorPopup, TerritoryMinePopup, TerritoryMagicShopPopup, TerritoryRefineryPopup, TerritoryBlacksmithPopup,
        TerritoryTrainingHallPopup, TerritorySpiritHousePopup, TerritoryBlackMarketPopup, TerritoryCommandCenterPopup,
        TerritoryBarracksPopup, TerritoryMagicCircuitPopup, TerritoryLabPopup, TerritoryObservatoryPopup, ForgeUnlockPopup,
        GuildPopup, ConquestPopup, ZirerSelectPopup, BuffPopup, ItemDescPopup, BuyGuidePopup, CompetitionPopup, RaidPopup,
        RaidResultPopup, PvpPopup, TrialRaidPopup, RaidShopPopup, TrialRaidShopPopup, GrowthSelectPopup,
    }
}
