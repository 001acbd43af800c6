using Engine;

namespace Game;

/// <summary>One of the three eggs of the hatching event.</summary>
public sealed class HatchEgg
{
    public ZirerRank Rank { get; init; }
    public MoneyVisualType Reward { get; init; }
    public int Hours { get; init; }

    /// <summary>The lowest floor, from 0, whose clears count for the dungeon missions.</summary>
    public int Floor { get; init; }

    /// <summary>The summon missions' goals begin here, and each is one step above the one before.</summary>
    public int SummonBase { get; init; }
    public int FirstStep { get; init; }

    /// <summary>How much longer each step is than the one before.</summary>
    public int StepGrowth { get; init; }

    [Names("term")]
    public string Name { get; init; } = "";

    /// <summary>The summons in all that a mission needs for this many claims.</summary>
    public long SummonGoal(int claims) =>
        SummonBase + (long)FirstStep * claims + StepGrowth * (claims - 1L) * claims / 2;
}
