using static Game.Define;

namespace Game.Screens;

/// <summary>The companion that all screens of the collection show, and the last one picked of each element.</summary>
public sealed class ZirerSelection : Singleton<ZirerSelection>
{
    private readonly Dictionary<ZirerType, int> history = [];

    public static int SelectNum
    {
        get => Instance.Number;
        set => Instance.Number = value;
    }

    /// <summary>At first the one that leads the party.</summary>
    private int Number { get; set; } = Math.Max(ZirerParty.Slots[0].Value, 0);

    public static int LastOf(ZirerType element) => Instance.history.GetValueOrDefault(element, -1);

    /// <summary>Selects by the player's own choice, which its element's tab comes back to.</summary>
    public static void Pick(int number) => Instance.history[ZirerDatabase.GetZirerType(number)] = SelectNum = number;
}
