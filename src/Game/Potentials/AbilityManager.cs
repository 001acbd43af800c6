using Engine;

namespace Game;

/// <summary>The values that lines of one stat can have.</summary>
public sealed class AbilityInfo
{
    public AbilityType Type { get; init; }

    /// <summary>In percent: where each grade from D to SSS begins, and where the last one ends.</summary>
    public float[] Bounds { get; init; } = [];
}

/// <summary>The seeded draw of one potential line.</summary>
public static class AbilityManager
{
    private const int TotalWeight = 100_000;
    private const float GapToNextGrade = 0.01f;

    // By grade, D to SSS.
    private static readonly int[] Weights = [13_000, 20_000, 30_000, 24_700, 10_000, 2000, 300];
    private static readonly int[] FightingWeights = [0, 40_600, 28_500, 18_600, 9900, 2300, 100];
    private static readonly float[] FightingMin = [5, 5.1f, 10, 20, 40, 60, 100];
    private static readonly float[] FightingMax = [5, 9.9f, 19.9f, 39.9f, 59.9f, 99.9f, 100];

    public static IReadOnlyList<AbilityInfo> Table => Assets.Table<AbilityInfo>();

    /// <summary>The chance of a grade, for every owner but spirit fighting.</summary>
    public static float PercentOf(Rank grade) => 100f * Weights[(int)grade] / TotalWeight;

    public static (AbilityType Type, Rank Grade, float Value) RandomAbility(Ability_type owner)
    {
        var seed = Seeds(DB_PlayerGameData.Ins)[(int)owner];
        if (owner == Ability_type.Fighting)
        {
            var rank = DrawGrade(seed, FightingWeights);
            return (AbilityType.AttackPower, (Rank)rank, seed.Float(FightingMin[rank], FightingMax[rank]));
        }
        var info = Table[seed.Int(0, Table.Count)];
        var grade = DrawGrade(seed, Weights);
        var end = info.Bounds[grade + 1] - (grade == (int)Rank.SSS ? 0 : GapToNextGrade);
        return (info.Type, (Rank)grade, seed.Float(info.Bounds[grade], end));
    }

    private static int DrawGrade(RandomSeed seed, int[] weights)
    {
        var rest = seed.Int(0, TotalWeight);
        var grade = 0;
        while (rest >= weights[grade])
            rest -= weights[grade++];
        return grade;
    }

    // In the order of Ability_type.
    // csharpier-ignore
    private static RandomSeed[] Seeds(DB_PlayerGameData d) =>
    [
        d.playerAbility1Seed, d.playerAbility2Seed, d.playerAbility3Seed, d.playerAbility4Seed,
        d.sShortBowAbilitySeed, d.ssShortBowAbilitySeed, d.sssShortBowAbilitySeed, d.urShortBowAbilitySeed,
        d.sLongBowAbilitySeed, d.ssLongBowAbilitySeed, d.sssLongBowAbilitySeed, d.urLongBowAbilitySeed,
        d.sMagicBowAbilitySeed, d.ssMagicBowAbilitySeed, d.sssMagicBowAbilitySeed, d.urMagicBowAbilitySeed,
        d.sCoreAbilitySeed, d.ssCoreAbilitySeed, d.sssCoreAbilitySeed, d.urCoreAbilitySeed,
        d.sRampartAbilitySeed, d.ssRampartAbilitySeed, d.sssRampartAbilitySeed, d.urRampartAbilitySeed,
        d.sFortressAbilitySeed, d.ssFortressAbilitySeed, d.sssFortressAbilitySeed, d.urFortressAbilitySeed,
        d.zirerAbilitySeed, d.fightSeed,
    ];
}
