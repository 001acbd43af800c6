using Engine;

namespace Game;

/// <summary>What the game opens step by step.</summary>
public enum Feature
{
    Companions,
    Character,
    Skills,
    Castle,
    Territory,
    Equipment,
    Menu,
    Mail,
    Settings,
    Events,
    Pass,
    Shop,
    Blessings,
    Conquest,
    Dungeons,
    Summon,
    Rankings,
    Missions,
    Guild,
    Calendar,
    Contests,
    LuckyBox,
    Growth,
    GearSummon,
    CompanionSummon,
    CoreSummon,
    WallParts,
}

/// <summary>Which features are open. It stores nothing: every answer is read from the player's progress.</summary>
public static class Unlocks
{
    public const int TerritoryQuest = 21;
    public const int WallsCastleLevel = 8;

    private const string QuestTerm = "PopupUnlockQuest";
    private const string JobTerm = "JobUnlockEquip";

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static QVGameSetting Settings => QVGameSetting.Ins;

    public static bool IsOpen(Feature feature) => GateOf(feature).IsOpen;

    /// <summary>What a click on the locked feature says; null when it is open.</summary>
    public static string? WhyLocked(Feature feature) => GateOf(feature).WhyLocked;

    /// <summary>Whether this guided quest has begun; parts of screens open with one.</summary>
    public static bool HasReached(int quest) => Data.nowQuestNum.Value >= quest;

    /// <summary>The same as for a feature, for a part of a screen that opens with a quest.</summary>
    public static string? WhyLocked(int firstQuest) => Quest(firstQuest).WhyLocked;

    public static bool OpensWith(Feature feature, int quest) =>
        GateOf(feature) is { Term: QuestTerm, Number: var first } && first == quest;

    /// <summary>Calls back whenever progress may have opened something.</summary>
    public static void Watch(Action changed, SceneObject life)
    {
        DB_PrefInt[] cells = [Data.nowQuestNum, Data.castleLevel, Data.jobTier, Data.clearStage, Data.clearChapterBoss];
        foreach (var cell in cells)
            cell.reporter.Add(_ => changed(), life);
    }

    // csharpier-ignore
    private static Gate GateOf(Feature feature) => feature switch
    {
        Feature.Companions or Feature.Menu => Quest(1),
        Feature.Character or Feature.Skills or Feature.Mail or Feature.Settings => Quest(2),
        Feature.Castle => Quest(4),
        Feature.Events => Settings.i_open_event_button switch
        {
            < 1 => Never,
            1 => Always,
            var quest => Quest(quest),
        },
        Feature.Pass => Quest(14),
        Feature.Shop or Feature.Blessings => Quest(15),
        Feature.Conquest => Quest(20),
        Feature.Territory => Quest(TerritoryQuest),
        Feature.Dungeons => Quest(29),
        Feature.Equipment or Feature.Summon or Feature.Rankings or Feature.GearSummon => Quest(34),
        Feature.Missions => Quest(55),
        Feature.Guild => Settings.i_guild_open == 0 ? Never : Quest(Settings.i_guild_open_quest),
        Feature.Calendar => Quest(56),
        Feature.CompanionSummon => Quest(61),
        Feature.CoreSummon => Quest(65),
        Feature.WallParts => CastleLevel(WallsCastleLevel),
        Feature.Contests => new(Data.jobTier.Value >= 2, JobTerm, 2),
        Feature.LuckyBox => Settings.i_mg_01_open == 1 ? Stage(50, chapterBosses: 0) : Never,
        Feature.Growth => Stage(500, chapterBosses: 10),
        _ => throw new ArgumentOutOfRangeException(nameof(feature)),
    };

    private static Gate Always => new(true, "");
    private static Gate Never => new(false, "Developing");

    // The quest with this index begins when the one that players see under this number is claimed.
    private static Gate Quest(int first) => new(HasReached(first), QuestTerm, first);

    private static Gate CastleLevel(int level) => new(Data.castleLevel.Value >= level, "UnlockAtCastleLevel", level);

    private static Gate Stage(int cleared, int chapterBosses) =>
        new(
            Stages.Cleared >= cleared && Stages.BeatenChapterBosses >= chapterBosses,
            "PopupUnlockChapter",
            Stages.ChapterOf(cleared) + 1
        );

    private readonly record struct Gate(bool IsOpen, string Term, int Number = 0)
    {
        public string? WhyLocked =>
            IsOpen ? null
            : Term == JobTerm ? JobTexts.OpensWith(Number)
            : Texts.Format(Term, Number);
    }
}
