namespace Game;

/// <summary>The core, rampart and fortress that the castle is built from.</summary>
public static class CastleParts
{
    private const int FirstQuestWithAutoEquip = 27;

    /// <summary>Whether there are ramparts and fortresses yet.</summary>
    public static bool AreWallsOpen => Unlocks.IsOpen(Feature.WallParts);

    public static IEnumerable<GearSeries> OpenKinds => GearSeries.Parts.Take(AreWallsOpen ? GearSeries.Parts.Count : 1);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>Holds the number of the equipped part, or -1.</summary>
    public static DB_PrefInt EquippedCell(Parts_type kind) =>
        kind switch
        {
            Parts_type.Core => Data.core,
            Parts_type.Rampart => Data.rampart,
            _ => Data.fortress,
        };

    public static PartsData? Equipped(Parts_type kind) => ArrowData.CastlePart(kind, EquippedCell(kind).Value);

    /// <summary>False for a part that is not owned.</summary>
    public static bool CoreEquip(PartsData part)
    {
        if (!part.IsOwned)
            return false;
        EquippedCell(part.Kind).Value = part.Number;
        GearChanges.Announce(part.Series);
        QuestManager.Instance.ProgressQuest("EquipCore", 1);
        return true;
    }

    /// <summary>
    /// Equips the best owned part of each kind that is open, one by one, since what a part is worth depends on the
    /// others. False when there is none.
    /// </summary>
    public static bool AutoEquip()
    {
        if (!Unlocks.HasReached(FirstQuestWithAutoEquip))
            return false;
        PartsData[] best = [.. OpenKinds.Select(series => series.Best).OfType<PartsData>()];
        return best.FirstOrDefault(part => !part.IsEquipped) is { } better
            ? CoreEquip(better) && AutoEquip()
            : best.Length > 0 && CoreEquip(best[0]);
    }
}
