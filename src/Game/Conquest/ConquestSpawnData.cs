using Engine;

namespace Game;

/// <summary>What stands on a node. It tells what kind of reward is held there.</summary>
public enum ConquestSite
{
    Fort,
    Mine,
    Keep,
    Ruin,

    /// <summary>Gives no attack bonus. On the map and in battle it looks like a fort.</summary>
    Camp,
}

/// <summary>The maps after a battle.</summary>
/// <param name="Won">The node, if the battle was won.</param>
public sealed record ConquestPopupArgs(ConquestSpawnData? Won) : PopupArgs(GameScenePopupIndex.ConquestPopup);

/// <summary>One node of the conquest maps.</summary>
public sealed class ConquestSpawnData
{
    private const int NodesPerDistrict = 20;
    private const int DistrictsPerMap = 5;

    public required int Map { get; init; }
    public required int Node { get; init; }

    /// <summary>Its place on the chart, from the upper left corner.</summary>
    public required float X { get; init; }
    public required float Y { get; init; }

    /// <summary>It lies on a side path. Those nodes are numbered apart from the road's.</summary>
    public required bool IsSub { get; init; }
    public required int Number { get; init; }

    /// <summary>Its monsters are as strong as those of this stage, counted from 1.</summary>
    public required int Stage { get; init; }
    public required float RewardAtkPercent { get; init; }
    public required MoneyVisualType SpecialRewardType { get; init; }
    public required int SpecialRewardCount { get; init; }
    public required int ZirerIndex { get; init; }

    /// <summary>0 for none.</summary>
    public required int LootItemNumber { get; init; }

    public Reward SpecialReward => new(SpecialRewardType, SpecialRewardCount, ZirerIndex);
    public ConquestLootData? Loot => LootItemNumber > 0 ? Conquest.Loot[LootItemNumber - 1] : null;

    public bool IsCleared => DB_PlayerGameData.Ins.IsConquestNodeCleared(Map, Node);

    /// <summary>The very first node opens all others.</summary>
    public bool IsLocked => Conquest.Nodes[0] is { IsCleared: false } first && first != this;

    /// <summary>It can be attacked all the same.</summary>
    public bool IsTooStrong => !IsCleared && Stages.Cleared <= StageToClear;

    /// <summary>The stage, counted from 0, after which players win here.</summary>
    public int StageToClear => (int)Assets.Get<ConquestDataSO>().StageToClear.At(Stage) - 1;

    public ConquestSite Site =>
        SpecialRewardType switch
        {
            MoneyVisualType.Zirer => ConquestSite.Ruin,
            MoneyVisualType.GoblinSlave => ConquestSite.Mine,
            _ when LootItemNumber > 0 => ConquestSite.Keep,
            _ => RewardAtkPercent > 0 ? ConquestSite.Fort : ConquestSite.Camp,
        };

    public string Label => Texts.Format(IsSub ? "ConquestSub" : "ConquestStage", Number);

    public string Name =>
        Texts.Format(
            $"Conquest{Site}",
            Texts.Get($"ConquestDistrict{Map * DistrictsPerMap + Node / NodesPerDistrict}")
        );
}
