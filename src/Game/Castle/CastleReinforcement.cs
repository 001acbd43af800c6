namespace Game;

/// <summary>Carries a complete piece further, in the piece's own cells.</summary>
public sealed class CastleReinforcement(CastlePiece piece, StatString stat, int perLevel, bool isPercent) : CastleTrack
{
    private const int TopLevel = 3000;
    private const int MaxRankUpCount = 29;
    private const decimal BaseEnhanceCost = 500_000;
    private const decimal EnhanceCostMultiplier = 1.5m;
    private const int BaseRankUpCost = 5000;

    public static readonly CastleReinforcement OuterWall = new(CastlePiece.Flag, StatString.Defense, 5, true);
    public static readonly CastleReinforcement Core = new(CastlePiece.Lamp, StatString.MaxHp, 5, true);
    public static readonly CastleReinforcement InnerWall = new(CastlePiece.MagicStone, StatString.MaxHp, 10, false);
    public static readonly CastleReinforcement[] All = [OuterWall, Core, InnerWall];

    public static bool IsReinforcementUnlocked => Array.TrueForAll(CastlePiece.All, each => each.IsComplete);

    public StatString Stat => stat;
    public int PerLevel => perLevel;
    public bool IsPercent => isPercent;
    public override int Level => Math.Clamp(piece.LevelCell.Value - CastlePiece.TopLevel, 0, TopLevel);
    public override bool IsUnlocked => IsReinforcementUnlocked;

    /// <summary>Percents add many times what points do for the same price, so no badge calls to the points.</summary>
    public override bool SuggestsEnhance => isPercent && base.SuggestsEnhance;

    protected override int MaxLevel => TopLevel;
    protected override int LevelLimit => (RankUpCount + 1) * MaxLevelPerRank;
    protected override Cost RankUpCost => new(MoneyVisualType.CastleStone, BaseRankUpCost * (RankUpCount + 1));
    private int RankUpCount => Math.Clamp(piece.GradeCell.Value - CastlePiece.TopGrade, 0, MaxRankUpCount);

    public override decimal EnhanceCost(int level)
    {
        var cost = BaseEnhanceCost;
        for (var section = (level - 1) / MaxLevelPerRank; section > 0; section--)
            cost *= EnhanceCostMultiplier;
        return Math.Round(cost, MidpointRounding.AwayFromZero);
    }

    protected override void LevelUp() => piece.LevelCell.Value++;

    protected override void RankUp() => piece.GradeCell.Value = CastlePiece.TopGrade + RankUpCount + 1;
}
