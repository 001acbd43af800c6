using Engine;

namespace Game;

/// <summary>The bosses, rewards and goods of one raid.</summary>
public sealed class RaidData
{
    public required MoneyVisualType Token { get; init; }

    /// <summary>The rows of <see cref="RaidMonsterData"/> that take turns in it.</summary>
    public required int[] Bosses { get; init; }

    /// <summary>The boss's attack power at the fight's start, by the tier that the score has reached.</summary>
    public required GrowthCurve BossAttack { get; init; }

    /// <summary>Each tier pays its amount of the ladder's item, once a season.</summary>
    public required MoneyVisualType LadderItem { get; init; }
    public required int[] Ladder { get; init; }
    public required RaidBracket[] Brackets { get; init; }
    public required RaidShopItem[] Shop { get; init; }

    public Reward RewardOfRung(int rung) => new(LadderItem, Ladder[rung]);

    /// <summary>Null without a rank.</summary>
    public RaidBracket? BracketOf(int rank) =>
        Array.Find(Brackets, bracket => rank >= bracket.MinRank && (bracket.MaxRank < 1 || rank <= bracket.MaxRank));
}

/// <summary>What some ranks of the last season are paid. The last bracket has no <see cref="MaxRank"/>.</summary>
public sealed class RaidBracket
{
    public required int MinRank { get; init; }
    public required int MaxRank { get; init; }
    public required Reward[] Rewards { get; init; }

    public string Text =>
        Texts.Format(
            MinRank == MaxRank ? "RankCount"
                : MaxRank < 1 ? "RaidRankFrom"
                : "RaidRankRange",
            MinRank,
            MaxRank
        );
}

public sealed class RaidMonsterData
{
    [Names("skeleton")]
    public required string Figure { get; init; }

    /// <summary>The name of its parts' drawings, with {0} for the part.</summary>
    public required string PartSprite { get; init; }

    [Names("term")]
    public required string Name { get; init; }

    /// <summary>The light on the arena.</summary>
    public required Color Light { get; init; }

    public Sprite? SpriteOf(string part) => Sprites.Get(string.Format(PartSprite, part));

    /// <summary>The number comes from the server's settings, so one outside the table gets the nearest row.</summary>
    public static RaidMonsterData Of(int number)
    {
        var rows = Assets.Table<RaidMonsterData>();
        return rows[Math.Clamp(number, 0, rows.Count - 1)];
    }
}
