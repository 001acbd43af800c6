using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Game;

/// <summary>
/// A monster of the bestiary. Its id counts on through all chapters, while the roster's numbers repeat.
/// </summary>
/// <param name="FirstAppearStage">A stage index.</param>
/// <param name="IncreaseStatType">The stat that its research raises.</param>
public sealed record ArchivesMonster(
    int MonsterId,
    int FirstAppearStage,
    string NameTerm,
    string SpriteName,
    Monster_type MonsterType,
    StatString IncreaseStatType,
    int BaseRequiredKill
);

/// <summary>The bestiary: five monsters a chapter, and what their research costs and gives.</summary>
public sealed class ArchivesMonsterDatabase
{
    public const int MaxLevel = 10;
    private const int Slots = ChapterMonsterCompositionSO.SlotsPerChapter;
    private const float KillGrowth = 1.56f;

    private ArchivesMonster[] entries = [];

    /// <summary>By a monster's slot in its chapter.</summary>
    public required StatString[] IncreaseStatTypes { get; init; }
    public required int BaseRequiredKill { get; init; }

    /// <summary>The tutorial researches the very first monster, so it asks for less.</summary>
    public required int FirstMonsterRequiredKill { get; init; }

    /// <summary>A chapter's fifth monster is its stage boss, of which one falls in a fight.</summary>
    public required int StageBossRequiredKill { get; init; }
    public required float BaseIncreasePercent { get; init; }
    public required float PerLevelIncreasePercent { get; init; }

    /// <summary>By type of monster.</summary>
    public required Sprite[] TypeSprites { get; init; }

    public IReadOnlyList<ArchivesMonster> GetAll()
    {
        var count = Stages.LastChapter * Slots;
        if (entries.Length != count)
            entries = [.. Enumerable.Range(0, count).Select(Describe)];
        return entries;
    }

    public bool TryGetById(int id, [NotNullWhen(true)] out ArchivesMonster? entry) =>
        (entry = GetAll().ElementAtOrDefault(id)) != null;

    public Monster_type GetMonsterTypeByID(int id) =>
        TryGetById(id, out var entry) ? entry.MonsterType : Monster_type.Null;

    public Sprite? GetMonsterTypeSprite(Monster_type type) => TypeSprites.ElementAtOrDefault((int)type);

    /// <summary>The kills that lead from this level to the next.</summary>
    public static int GetRequiredKill(ArchivesMonster entry, int level) =>
        level >= MaxLevel
            ? int.MaxValue
            : Math.Max(1, (int)MathF.Round(MathF.Pow(KillGrowth, Math.Max(level, 1) - 1) * entry.BaseRequiredKill));

    public float GetAppliedIncreasePercent(int level) =>
        level < 1 ? 0 : BaseIncreasePercent + PerLevelIncreasePercent * (Math.Min(level, MaxLevel) - 1);

    /// <summary>The stage at which to farm a monster, when the player has come that far.</summary>
    public bool TryGetShortcutStage(int id, out int targetStage)
    {
        var isReached = TryGetById(id, out var entry) && entry.FirstAppearStage <= Stages.Cleared;
        targetStage = isReached ? entry!.FirstAppearStage : -1;
        return isReached;
    }

    private ArchivesMonster Describe(int id)
    {
        var roster = Assets.Get<ChapterMonsterCompositionSO>();
        var number = roster.NumberOf(id);
        var isStageBoss = id % Slots == Slots - 1;
        var firstStage = Enumerable
            .Range(id / Slots * Stages.StagePerChapter, Stages.StagePerChapter)
            .First(stage => isStageBoss ? roster.LeaderNumber(stage) == number : StageData.Of(stage).Has(number));
        return new ArchivesMonster(
            id,
            firstStage,
            $"MonsterName{number}",
            $"ui_monster_icon_{number + 1:00}_head",
            roster.GetEntryByFlatId(number).Type,
            IncreaseStatTypes[id % Slots],
            id == 0 ? FirstMonsterRequiredKill
                : isStageBoss ? StageBossRequiredKill
                : BaseRequiredKill
        );
    }
}
