using Engine;

namespace Game.Screens;

/// <summary>The companion that all screens of the collection show, and the last one picked of each element.</summary>
public sealed class ZirerSelection : Singleton<ZirerSelection>
{
    private readonly Dictionary<ZirerType, int> history = [];

    private int number = Leader;

    public static int SelectNum
    {
        get => Instance.number;
        set
        {
            if (value == Instance.number)
                return;
            Instance.number = value;
            Instance.Changed.Raise();
        }
    }

    /// <summary>Raised when another companion is selected.</summary>
    public Signal Changed { get; } = new();

    private static int Leader => Math.Max(ZirerParty.Slots[0].Value, 0);

    public static int LastOf(ZirerType element) => Instance.history.GetValueOrDefault(element, -1);

    /// <summary>Selects by the player's own choice, which its element's tab comes back to.</summary>
    public static void Pick(int number) => Instance.history[ZirerDatabase.GetZirerType(number)] = SelectNum = number;

    /// <summary>
    /// Selects the strongest of those who could fill an empty place, unless the selected one could. A second form of a
    /// species in the party comes after its equals, since it adds no passive. Without an empty place, the party's leader
    /// stands in for a companion that the player does not own.
    /// </summary>
    public static void SelectForEmptyPlace()
    {
        int[] fitting =
        [
            .. ZirerParty
                .ForEmptyPlaces.OrderByDescending(ZirerDatabase.GetZirerRank)
                .ThenBy(number => ZirerParty.CheckSetZirerPassive(ZirerDatabase.GetGroupNumber(number))),
        ];
        if (!fitting.Contains(SelectNum))
            SelectNum = fitting.FirstOrDefault(DB_PlayerGameData.Ins.IsHaveZirer(SelectNum) ? SelectNum : Leader);
    }
}
