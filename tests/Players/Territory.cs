/*
 * Sets the rank of the castle's buildings and the rank up to which their rewards are claimed, for
 * both saved states. The two numbers belong together: equal means nothing is left to claim, a
 * lower claimed rank leaves a reward open. A few buildings also carry a number of their own, such
 * as the observatory's level.
 */
namespace Game.Tests;

internal sealed class TerritoryShare : PlayerShare
{
    /// <summary>
    /// The mine (3 against 2) and the spirit house (1 against 0) keep one reward open. The magic
    /// shop, training hall and magic circuit are not written, so they stay as they were.
    /// </summary>
    public override void Midway(DB_PlayerGameData data)
    {
        (data.archivesRank.Value, data.archivesRankReward.Value) = (3, 3);
        (data.extractorRank.Value, data.extractorRankReward.Value) = (4, 4);
        (data.mineRank.Value, data.mineRankReward.Value, data.goblinSlave.Value) = (3, 2, 4);
        (data.observatoryRank.Value, data.observatoryRankReward.Value, data.observatoryLevel.Value) = (5, 5, 16);
        (data.commandCenterRank.Value, data.commandCenterRankReward.Value) = (2, 2);
        (data.refineryRank.Value, data.refineryRankReward.Value) = (3, 3);
        (data.blacksmithRank.Value, data.blacksmithRankReward.Value) = (2, 2);
        (data.blackMarketRank.Value, data.blackMarketRankReward.Value) = (2, 2);
        (data.spiritHouseRank.Value, data.spiritHouseRankReward.Value) = (1, 0);
        (data.barracksRank.Value, data.barracksRankReward.Value) = (2, 2);
        (data.labRank.Value, data.labRankReward.Value) = (4, 4);
    }

    public override void Veteran(DB_PlayerGameData data)
    {
        // csharpier-ignore
        (DB_PrefInt Rank, DB_PrefInt Claimed, int Value)[] buildings =
        [
            (data.archivesRank, data.archivesRankReward, 6), (data.extractorRank, data.extractorRankReward, 7),
            (data.mineRank, data.mineRankReward, 7), (data.refineryRank, data.refineryRankReward, 7),
            (data.magicShopRank, data.magicShopRankReward, 7), (data.blacksmithRank, data.blacksmithRankReward, 5),
            (data.trainingHallRank, data.trainingHallRankReward, 7), (data.labRank, data.labRankReward, 7),
            (data.spiritHouseRank, data.spiritHouseRankReward, 6), (data.barracksRank, data.barracksRankReward, 7),
            (data.blackMarketRank, data.blackMarketRankReward, 7),
            (data.observatoryRank, data.observatoryRankReward, 7),
            (data.commandCenterRank, data.commandCenterRankReward, 7),
            (data.magicCircuitRank, data.magicCircuitRankReward, 4),
        ];
        // The tuples hold the cells themselves, not their numbers, so this writes into the player
        // data.
        foreach (var (rank, claimed, value) in buildings)
            rank.Value = claimed.Value = value;
        (data.goblinSlave.Value, data.observatoryLevel.Value) = (10, 215);
    }
}
