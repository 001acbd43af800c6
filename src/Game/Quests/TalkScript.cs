using static Game.Speaker;

namespace Game;

/// <summary>Who says which line of the guided quests. The words are the terms "QuestTalk…".</summary>
public static class TalkScript
{
    // Groups are consecutive runs of lines. The last one is the farewell after the last quest.
    // csharpier-ignore
    private static readonly int[] GroupSizes =
    [
        1, 1, 1, 3, 2, 1, 1, 1, 1, 1, 2, 1, 2, 2, 1, 2, 1, 1, 2, 1, 1, 2, 2, 1, 1, 1, 1, 1, 1, 1, 1, 2, 2, 1, 1, 1, 1,
        1, 1, 1, 1, 2, 2, 1, 1, 1, 1, 1, 1, 2, 1, 1, 1, 1, 1, 2, 2, 3, 1, 1, 2, 1, 2, 1, 3, 1, 1, 1, 2, 1, 1, 2, 2, 1,
        4,
    ];

    // csharpier-ignore
    private static readonly (int LastLine, Speaker Speaker)[] Speakers =
    [
        (19, Ella), (21, Amy), (22, Ella), (24, Amy), (29, Ella), (32, Viola), (35, Ella), (37, Amy), (42, Ella),
        (44, Sondo), (45, Ella), (47, Amy), (48, Viola), (51, Ella), (52, Sondo), (56, Sophia), (60, Ella), (61, Viola),
        (63, Ella), (65, Amy), (71, Ella), (72, Amy), (74, Sophia), (79, Viola), (82, Ella), (84, Sondo), (85, Amy),
        (90, Sondo), (99, Amy), (103, Ella), (104, Sondo),
    ];

    /// <summary>Quests that open without a talk, but own a line that comes later.</summary>
    private static readonly int[] LateTalkers = [2, 7, 44, 51];

    public static int GetQuestGroupIndex(IEnumerable<QuestInfo> quests, int questNum) =>
        Math.Min(quests.Take(questNum).Count(OwnsGroup), GroupSizes.Length - 1);

    public static bool OwnsGroup(QuestInfo quest) => !quest.IsSkipD || LateTalkers.Contains(quest.Id);

    public static Dialogue[] Group(int index) =>
        [.. Enumerable.Range(GroupSizes.Take(index).Sum() + 1, GroupSizes[index]).Select(Line)];

    private static Dialogue Line(int id) =>
        new(id, Speakers.First(run => id <= run.LastLine).Speaker, FaceOf(id), IsSmall(id));

    // csharpier-ignore
    private static Face FaceOf(int id) => id switch
    {
        3 or 9 or 11 or 14 or 15 or 17 or 19 or 26 or 27 or 28 or 33 or 34 or 39 or 40 or 41 or 49 or 50 or 57 or 60
            or 62 or 63 or 68 or 70 or 81 or 101 or 103 => Face.Happy,
        1 or 7 or 10 or 22 or 25 or 35 or 51 or 59 or 66 or 69 or 100 => Face.Surprised,
        80 => Face.Sad,
        5 or 6 or 71 => Face.Serious,
        _ => Face.Normal,
    };

    private static bool IsSmall(int id) =>
        id is 6 or 8 or 10 or 16 or 23 or 27 or 31 or 42 or 45 or 55 or 76 or 77 or 81 or 87 or 90 or 97 or 99;
}
