using Engine;

namespace Game;

/// <summary>Which monsters live in which chapter. Chapters count from 0; those beyond the list repeat it.</summary>
public sealed class ChapterMonsterCompositionSO
{
    /// <summary>A monster number is its chapter times this plus its slot: four monsters, then the stage boss.</summary>
    public const int SlotsPerChapter = DB_PlayerGameData.MonstersPerChapter;

    public required ChapterEntry[] Chapters { get; init; }

    /// <summary>Of a stage boss that ends an ordinary stage as its elite.</summary>
    [Names("BossSkillGroupSO")]
    public required string EliteSkillGroup { get; init; }

    /// <summary>What ends a stage: an elite, or every tenth time the chapter's stage boss.</summary>
    public MonsterEntry Leader(int stage)
    {
        var entry = GetEntryByFlatId(LeaderNumber(stage));
        var isBossAsElite = entry.SkillGroup != null && !Stages.HasStageBoss(stage);
        return isBossAsElite ? entry with { SkillGroup = EliteSkillGroup } : entry;
    }

    /// <summary>The number of what ends a stage: its elite, or the boss of every tenth.</summary>
    public int LeaderNumber(int stage) =>
        Stages.HasStageBoss(stage) ? StageBossNumber(Stages.ChapterOf(stage)) : StageData.Of(stage).EliteMonster;

    public ChapterEntry GetChapter(int chapter) => Chapters[chapter % Chapters.Length];

    public MonsterEntry GetEntryByFlatId(int number)
    {
        var chapter = GetChapter(number / SlotsPerChapter);
        var slot = number % SlotsPerChapter;
        return slot == SlotsPerChapter - 1
            ? chapter.StageBoss
            : chapter.Monsters[Math.Min(slot, chapter.Monsters.Length - 1)];
    }

    /// <summary>The number of a monster of the bestiary, whose ids count on when the chapters repeat.</summary>
    public int NumberOf(int monsterId) => monsterId % (Chapters.Length * SlotsPerChapter);

    /// <summary>The number under which kills of a chapter's stage boss are counted.</summary>
    public int StageBossNumber(int chapter) => (chapter % Chapters.Length + 1) * SlotsPerChapter - 1;
}

public sealed class ChapterEntry
{
    public required MonsterEntry[] Monsters { get; init; }
    public required MonsterEntry StageBoss { get; init; }
    public required MonsterEntry ChapterBoss { get; init; }
}
