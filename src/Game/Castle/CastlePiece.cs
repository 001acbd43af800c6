using Engine;

namespace Game;

/// <summary>The rows stand in the order of <see cref="CastlePieceType"/>.</summary>
public sealed class CastlePieceData
{
    [Names("term")]
    public required string PieceName { get; init; }

    /// <summary>The name of its sprites, without the rank.</summary>
    public required string Icon { get; init; }
    public required int UnlockedCastleLevel { get; init; }
    public required StatString[] Stats { get; init; }

    /// <summary>For each of <see cref="Stats"/>.</summary>
    public required float[] PerLevel { get; init; }
}

/// <summary>The lamp, the flag or the magic stone. Beyond the top level its cells hold the reinforcement.</summary>
public sealed class CastlePiece(CastlePieceType type) : CastleTrack
{
    public const int TopGrade = (int)Rank.SSS + 1;
    public const int TopLevel = TopGrade * MaxLevelPerRank;
    public const int FirstQuestOffered = 67;

    private const int BonusLevelsPerRank = 10;

    public static readonly CastlePiece Lamp = new(CastlePieceType.Lamp);
    public static readonly CastlePiece Flag = new(CastlePieceType.Flag);
    public static readonly CastlePiece MagicStone = new(CastlePieceType.MagicStone);
    public static readonly CastlePiece[] All = [Lamp, Flag, MagicStone];

    public static bool AreOffered => Unlocks.HasReached(FirstQuestOffered);

    public CastlePieceData Info => Assets.Table<CastlePieceData>()[(int)type];
    public override int Level => Math.Min(LevelCell.Value, TopLevel);
    public override bool IsUnlocked => CastleDatabase.CurLevel >= Info.UnlockedCastleLevel;

    /// <summary>From 1, which is rank D. The top level implies the top grade, whatever was saved.</summary>
    public int Grade => IsComplete ? TopGrade : Math.Clamp(GradeCell.Value, 1, TopGrade);
    public Rank Rank => (Rank)(Grade - 1);
    public Sprite? Icon => Sprites.Get($"{Info.Icon}_{Rank}");

    public DB_PrefInt LevelCell =>
        type switch
        {
            CastlePieceType.Lamp => Data.CastlePieceLampLevel,
            CastlePieceType.Flag => Data.CastlePieceFlagLevel,
            _ => Data.CastlePieceMagicStoneLevel,
        };

    public DB_PrefInt GradeCell =>
        type switch
        {
            CastlePieceType.Lamp => Data.CastlePieceLampRarity,
            CastlePieceType.Flag => Data.CastlePieceFlagRarity,
            _ => Data.CastlePieceMagicStoneRarity,
        };

    protected override int MaxLevel => TopLevel;
    protected override int LevelLimit => Grade * MaxLevelPerRank;
    protected override Cost RankUpCost => new(MoneyVisualType.Part, 10_000 * Grade * Grade);
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>What the levels give of the stat with this index.</summary>
    public float EnhanceStat(int index, int level) => Info.PerLevel[index] * level;

    /// <summary>The whole bonus held at a rank; those of lower ranks are not added to it.</summary>
    public float RankUpBonus(int index, Rank rank) => EnhanceStat(index, BonusLevelsPerRank * (int)rank);

    public override decimal EnhanceCost(int level) =>
        Math.Round(10 + 0.08m * level * level, MidpointRounding.AwayFromZero);

    protected override void LevelUp()
    {
        LevelCell.Value++;
        QuestManager.Instance.ProgressQuest("UpgradeLamp", 1);
    }

    protected override void RankUp() => GradeCell.Value = Grade + 1;
}
