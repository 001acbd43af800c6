using Engine;

namespace Game;

// csharpier-ignore
public enum TerritoryRegion
{
    Central,
    Research,
    Military,
    Commercial,
}

public static class TerritoryRegions
{
    /// <summary>The quest that opens the territory.</summary>
    public const int FirstQuest = 21;

    private const int FirstResearchQuest = 51;
    private const int FirstMilitaryQuest = 77;
    private const int FirstCommercialDay = 2;

    /// <summary>What the player still has to do to enter a region; null when it is open.</summary>
    public static string? WhyLocked(TerritoryRegion region)
    {
        var quest = DB_PlayerGameData.Ins.nowQuestNum.Value;
        var day = DB_PlayerGameData.Ins.tPlayDay.Value + 1;
        return region switch
        {
            TerritoryRegion.Research when quest < FirstResearchQuest => AfterQuest(FirstResearchQuest),
            TerritoryRegion.Military when quest < FirstMilitaryQuest => AfterQuest(FirstMilitaryQuest),
            TerritoryRegion.Commercial when day < FirstCommercialDay => Texts.Format(
                "AttendanceReach",
                FirstCommercialDay
            ),
            _ => null,
        };

        static string AfterQuest(int number) => Texts.Format("PopupUnlockQuest", number);
    }
}
