using Engine;

namespace Game;

/// <summary>A trophy of the conquest maps. It raises two stats for good once its node is cleared.</summary>
public sealed class ConquestLootData
{
    public required int ItemNumber { get; init; }

    [Names("term")]
    public required string ItemNameTermKey { get; init; }
    public required Sprite ItemSprite { get; init; }
    public required string Grade { get; init; }
    public required StatString FirstStat { get; init; }
    public required int FirstPercent { get; init; }
    public required StatString SecondStat { get; init; }
    public required int SecondPercent { get; init; }

    public string Name => Texts.Get(ItemNameTermKey);
    public bool IsOwned => Conquest.Nodes.Any(node => node.LootItemNumber == ItemNumber && node.IsCleared);
    public LootEffect[] Effects => [new(FirstStat, FirstPercent), new(SecondStat, SecondPercent)];
}

public readonly record struct LootEffect(StatString Stat, int Percent)
{
    public string Name =>
        Stat switch
        {
            StatString.FeverCoolR => Texts.Get("LootFeverCooldown"),
            StatString.EActiveCool => Texts.Get("LootCompanionCooldown"),
            _ => GameManager.GetStatName(Stat),
        };

    /// <summary>As the player reads it: what shortens a cooldown has a minus.</summary>
    public string Text =>
        NumberText.SignedPercent(Stat is StatString.FeverCoolR or StatString.EActiveCool ? -Percent : Percent, 0);
}
