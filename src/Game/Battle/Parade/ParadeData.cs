using Engine;

namespace Game.Battle.Parade;

/// <summary>Who takes part in which chapter, in the order in which they are shown.</summary>
public sealed class ParadeData
{
    public required Chapter[] Chapters { get; init; }

    /// <summary>What a few players say, over and over.</summary>
    public required Line[] Chat { get; init; }

    public sealed class Line
    {
        public required string Who { get; init; }
        public required string What { get; init; }
    }

    public sealed class Chapter
    {
        /// <summary>The number of its scenery.</summary>
        public required int Landscape { get; init; }

        /// <summary>What the interface calls it.</summary>
        public required int Stage { get; init; }

        [Names("skeleton")]
        public required string Castle { get; init; }

        /// <summary>The archer's skins.</summary>
        public required string Look { get; init; }

        [Names("sound")]
        public required string Music { get; init; }

        /// <summary>One for each place beside the castle; an empty name leaves it free.</summary>
        public required string[] Companions { get; init; }

        [Names("skeleton")]
        public required string[] Monsters { get; init; }

        /// <summary>What each monster sounds like when it is hit.</summary>
        [Names("sound")]
        public required string[] Hits { get; init; }

        [Names("skeleton")]
        public required string Boss { get; init; }
    }
}
