using Engine;

namespace Game;

/// <summary>Each floor is meant for a player who has reached a certain stage, and takes its numbers from that.</summary>
public sealed class FloorTable
{
    private const int MostMonsters = 14;

    public required int Floors { get; init; }

    /// <summary>The stage of the first floor, counted from 1.</summary>
    public required int FirstStage { get; init; }
    public int StagesPerFloor { get; init; }
    public required float Seconds { get; init; }

    /// <summary>From one ordinary monster to the next.</summary>
    public float SpawnSeconds { get; init; }

    /// <summary>A monster's health, as a share of that at the floor's stage.</summary>
    public double HealthShare { get; init; } = 1;

    /// <summary>If set, a monster's health is so many seconds of the team's damage at the floor's stage instead.</summary>
    public GrowthCurve? TeamSeconds { get; init; }

    /// <summary>The floors take them in turn. Without any, a floor has the first monster of the chapter after its own.</summary>
    public MonsterEntry[] Monsters { get; init; } = [];

    /// <summary>The floors take them in turn.</summary>
    public required MonsterEntry[] Bosses { get; init; }
    public FloorReward[] Rewards { get; init; } = [];

    /// <summary>From this floor on, counted from 0, a run may bring a soul stone.</summary>
    public int? FirstSoulStoneFloor { get; init; }

    /// <summary>Until so many are cleared a result only leads back, so that the guide keeps its way.</summary>
    public int FloorsBeforeRetry { get; init; }

    /// <summary>Counted from 1. A floor outside the table counts as the nearest one.</summary>
    public int StageOf(int floor) => FirstStage + StagesPerFloor * Math.Clamp(floor, 0, Floors - 1);

    /// <summary>Its monsters have their full strength, so that the larger crowds of late stages would be too many.</summary>
    public int SpawnCount(int floor) => Math.Min(StageData.Of(StageOf(floor) - 1).MaxMonsters, MostMonsters);

    public MonsterEntry MonsterOf(int floor)
    {
        if (Monsters.Length > 0)
            return Monsters[floor % Monsters.Length];
        var chapter = Stages.ChapterOf(StageOf(floor) - 1);
        return Assets.Get<ChapterMonsterCompositionSO>().GetChapter(chapter + 1).Monsters[0];
    }

    /// <summary>Those of the first stage whose monsters have the floor's health.</summary>
    public MonsterStatData StatsOf(int floor)
    {
        var table = Assets.Get<MonsterStatSO>();
        var stage = StageOf(floor);
        var health =
            TeamSeconds?.At(stage) * table.TeamDamage.At(stage) ?? HealthShare * table.GetSpecialStatData(stage - 1).Hp;
        return table.FirstWithHealth(health);
    }
}

/// <summary>What one run pays of an item: along a curve over the floors' stages, or rising evenly.</summary>
public sealed class FloorReward
{
    public required MoneyVisualType Type { get; init; }
    public GrowthCurve? ByStage { get; init; }
    public double First { get; init; }
    public double PerFloor { get; init; }
}
