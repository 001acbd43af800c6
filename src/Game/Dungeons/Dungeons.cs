/*
 * Defines each dungeon once, with its key, unlock condition and quest action, and lists them in
 * All. The lobby pairs its tabs with All by index, so a new order there needs the same order of
 * tabs. What changes during play is kept with the current App instead: the next-floor choice and
 * the Cleared signal, which Dungeon.Settle raises after a payment.
 */
using Engine;

namespace Game;

/// <summary>The seven dungeons.</summary>
public static class Dungeons
{
    /// <summary>
    /// The two functions pick the saved count and the floor table at each use, so neither has to be
    /// loaded when this class is initialized. Static initializers run from top to bottom, so every
    /// dungeon must stand above All, or All would hold null for it.
    /// </summary>
    public static FloorDungeon Infiltration { get; } =
        new(static data => data.infiltrationClear, static tables => tables.Infiltration)
        {
            Kind = Sp_stage_type.Infiltration,
            NameTerm = "Infiltration",
            Key = MoneyVisualType.CommandFlag,
            FirstQuest = 59,
            QuestAction = "ClearInfiltration",
            Badges = RedDotType.TerritoryObservatoryChange,
        };

    public static FloorDungeon Front { get; } =
        new(static data => data.frontClear, static tables => tables.Front)
        {
            Kind = Sp_stage_type.Front,
            NameTerm = "AssaultWarfare",
            Key = MoneyVisualType.AdvanceHorn,
            FirstQuest = 29,
            QuestAction = "ClearFront",
        };

    public static BountyDungeon Bounty { get; } =
        new()
        {
            Kind = Sp_stage_type.Bounty,
            NameTerm = "BountyHunt",
            Key = MoneyVisualType.BountyEnter,
            FirstQuest = 57,
            QuestAction = "ClearBounty",
            Badges = RedDotType.GoldChange,
        };

    /// <summary>
    /// NameTerm is looked up as written, so its spelling must match the text's key.
    /// </summary>
    public static FloorDungeon Mine { get; } =
        new(static data => data.mineClear, static tables => tables.Mine)
        {
            Kind = Sp_stage_type.Mine,
            NameTerm = "Acientmine",
            Key = MoneyVisualType.MinePass,
            FirstQuest = 41,
            QuestAction = "ClearAncientMine",
        };

    public static TrialDungeon Trial { get; } =
        new()
        {
            Kind = Sp_stage_type.Trial,
            NameTerm = "TrialBattle",
            Key = MoneyVisualType.CrackStone,
            FirstQuest = 59,
            Badges = RedDotType.GoldChange,
        };

    public static FloorDungeon Wyvern { get; } =
        new(static data => data.wyvernClear, static tables => tables.Wyvern)
        {
            Kind = Sp_stage_type.Wyvern,
            NameTerm = "WyvernHunt",
            Key = MoneyVisualType.RequestLetter,
        };

    /// <summary>
    /// Opened by a job instead of a quest. Its sweeps are not reported to the ClearDungeon
    /// missions.
    /// </summary>
    public static FloorDungeon SpiritLand { get; } =
        new(static data => data.spiritLandClear, static tables => tables.SpiritLand)
        {
            Kind = Sp_stage_type.SpiritLand,
            NameTerm = "SpiritLand",
            Key = MoneyVisualType.SpiritLandEnter,
            FirstJob = 3,
            SweepsCountForMissions = false,
        };

    /// <summary>In the order of the lobby's tabs.</summary>
    public static IReadOnlyList<Dungeon> All { get; } = [Infiltration, Front, Bounty, Mine, Trial, Wyvern, SpiritLand];

    /// <summary>Whether a won floor leads on to the next by itself. It is not saved.</summary>
    public static bool TriesNextFloor
    {
        get => Shared.TriesNextFloor;
        set => Shared.TriesNextFloor = value;
    }

    /// <summary>Won or swept runs have been paid, in any dungeon.</summary>
    public static Signal<DungeonResult> Cleared => Shared.Cleared;

    /// <summary>
    /// Fetched on each access, so it follows App.Current if that changes.
    /// </summary>
    private static State Shared => App.Current.Shared<State>();

    /// <summary>
    /// Throws for a kind that no dungeon has.
    /// </summary>
    public static Dungeon Of(Sp_stage_type kind) => All.First(dungeon => dungeon.Kind == kind);

    private sealed class State
    {
        public bool TriesNextFloor { get; set; }
        public Signal<DungeonResult> Cleared { get; } = new();
    }
}
