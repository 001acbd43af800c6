namespace Game;

/// <summary>The egg in the nest under the quest panel grows with the guided quests, until it hatches.</summary>
public static class HatchPoints
{
    public const int Full = 100;

    // The points that come when a quest becomes the current one.
    // csharpier-ignore
    private static readonly (int Quest, int Points)[] Gains =
    [
        (9, 10), (10, 8), (12, 7), (13, 6), (14, 5), (17, 3), (18, 5), (20, 5), (21, 2), (24, 5), (27, 5), (28, 2),
        (30, 2), (32, 2), (33, 4), (36, 2), (37, 4), (38, 2), (40, 2), (41, 3), (42, 2), (43, 2), (44, 3), (45, 2),
        (46, 2), (47, 2), (48, 3),
    ];

    public static int GetHatchPoint(int quest) => Gains.Where(gain => gain.Quest <= quest).Sum(gain => gain.Points);

    public static bool HasNest(int quest) => quest is >= 8 and <= 48;
}
