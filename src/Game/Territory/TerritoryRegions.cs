/*
 * Decides which regions are open: the commercial one by days played, the others by quests reached.
 */
using Engine;

namespace Game;

/// <summary>
/// The numbers index the map's bookmarks and the names form its badge keys, so neither can change
/// alone.
/// </summary>
public enum TerritoryRegion
{
    Central,
    Research,
    Military,
    Commercial,
}

public static class TerritoryRegions
{
    private const int FirstResearchQuest = 51;
    private const int FirstMilitaryQuest = 77;
    private const int FirstCommercialDay = 2;

    public static bool IsOpen(TerritoryRegion region) =>
        region == TerritoryRegion.Commercial
            ? DB_PlayerGameData.Ins.tPlayDay.Value + 1 >= FirstCommercialDay
            : Unlocks.HasReached(FirstQuestOf(region));

    /// <summary>What the player still has to do to enter a region; null when it is open.</summary>
    public static string? WhyLocked(TerritoryRegion region) =>
        region != TerritoryRegion.Commercial ? Unlocks.WhyLocked(FirstQuestOf(region))
        : IsOpen(region) ? null
        : Texts.Format("AttendanceReach", FirstCommercialDay);

    /// <summary>
    /// Callers sort out Commercial beforehand, so the default serves Central.
    /// </summary>
    private static int FirstQuestOf(TerritoryRegion region) =>
        region switch
        {
            TerritoryRegion.Research => FirstResearchQuest,
            TerritoryRegion.Military => FirstMilitaryQuest,
            _ => Unlocks.TerritoryQuest,
        };
}
