using Engine;

namespace Game;

/// <summary>The three conquest maps. Each node is won once, and pays once.</summary>
public static class Conquest
{
    /// <summary>Map by map, each in the order of its nodes.</summary>
    public static IReadOnlyList<ConquestSpawnData> Nodes => Assets.Table<ConquestSpawnData>();
    public static IReadOnlyList<ConquestLootData> Loot => Assets.Table<ConquestLootData>();
    public static int AllNodeCount => Nodes.Count;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static IEnumerable<ConquestSpawnData> NodesOf(int map) => Nodes.Where(node => node.Map == map);

    public static bool IsMapOpen(int map) => QVGameSetting.Ins.i_conquest_map_open[map] == 1;

    /// <summary>Pays a won node and marks it as cleared.</summary>
    /// <returns>False for a node that was cleared before; nothing has changed then.</returns>
    public static bool GiveReward(ConquestSpawnData node)
    {
        if (node.IsCleared)
            return false;
        Rewards.Pay(Assets.Get<ConquestDataSO>().DefaultRewards, DiaGainSource.Conquest);
        if (node.SpecialRewardType != MoneyVisualType.SelectSoulStone)
            Rewards.Pay(node.SpecialReward, DiaGainSource.Conquest);
        Data.SetConquestNodeCleared(node.Map, node.Node);
        Data.GetConquestClearCount(); // also stores the count
        Data.conquestFlagCount.Value++;
        Data.conquestRwdGet.Value++;
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.EventConquestChange);
        QuestManager.Instance.ProgressQuest("ClearOccupation", 1);
        QuestManager.Instance.ProgressQuest("AcheiveOccupation", 1);
        ConquestMissions.CountIfAllWon();
        return true;
    }

    /// <summary>Lets the player choose the last node's soul stone, if it is won and not chosen yet.</summary>
    public static void OfferSoulStone()
    {
        var node = Nodes.First(node => node.SpecialRewardType == MoneyVisualType.SelectSoulStone);
        if (!node.IsCleared || Data.conquest3SoulStone.Value != 0)
            return;
        Rewards.Choose(
            node.SpecialReward,
            stone => Data.conquest3SoulStone.Value = GetSoulStoneRewardNumber(stone.Type)
        );
    }

    private static int GetSoulStoneRewardNumber(MoneyVisualType stone) =>
        stone switch
        {
            MoneyVisualType.SoulStoneShort => 1,
            MoneyVisualType.SoulStoneLong => 2,
            MoneyVisualType.SoulStoneMagic => 3,
            _ => 4,
        };
}
