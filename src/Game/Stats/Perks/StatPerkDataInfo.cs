using Engine;

namespace Game;

/// <summary>One perk; its number is its row.</summary>
public sealed class StatPerkDataInfo
{
    [Names("term")]
    public required string Name { get; init; }
    public required Sprite Icon { get; init; }
    public required StatPerkType Tree { get; init; }
    public required int Points { get; init; }
    public StatPerkType SecondTree { get; init; } = StatPerkType.Null;
    public int SecondPoints { get; init; }

    /// <summary>The stats that rise, each by its percentage in <see cref="Numbers"/>.</summary>
    public StatString[] Stats { get; init; } = [];
    public float[] Numbers { get; init; } = [];

    /// <summary>Describes, with the <see cref="Numbers"/>, a perk that is more than a rise of stats.</summary>
    [Names("term")]
    public string Info { get; init; } = "";

    /// <summary>The points that must be spent in each tree.</summary>
    public IEnumerable<(int Tree, int Points)> Needs =>
        new[] { (Tree: (int)Tree, Points), (Tree: (int)SecondTree, Points: SecondPoints) }.Where(need =>
            need.Tree != (int)StatPerkType.Null
        );

    public string Describe() =>
        Info != ""
            ? Texts.Format(Info, [.. Numbers.Select(number => NumberText.Decimal(number))])
            : string.Join('\n', Stats.Zip(Numbers, PercentBonuses.Describe));
}
