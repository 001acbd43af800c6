using Engine;

namespace Game;

/// <summary>One node of a stat tree. Node n of tree t is row 11 t + n.</summary>
public sealed class StatDataInfo
{
    public required StatString Stat { get; init; }

    [Names("term")]
    public required string Name { get; init; }
    public required Sprite Icon { get; init; }
    public required float PerLevel { get; init; }
    public required int MaxLevel { get; init; }

    /// <summary>False for plain points.</summary>
    public required bool IsPercent { get; init; }

    public string Describe(int level) =>
        NumberText.Decimal(new LevelBonus(0, PerLevel).At(level)) + (IsPercent ? "%" : "");
}
