using Engine;

namespace Game.Screens;

/// <summary>The cell of one companion: its portrait, its marks and its spare copies.</summary>
public sealed class ZirerItem : Component
{
    [Wired(".")]
    private ItemCell cell = null!;

    [Wired]
    private Label? affinity,
        awakening;

    [Wired]
    private CopyGauge? copies;

    public int ZirerNum { get; private set; }
    public ItemCell Cell => cell;

    public void Show(int number)
    {
        var data = DB_PlayerGameData.Ins;
        ZirerNum = number;
        cell.Picture = ZirerImageDataSO.GetGachaSprite(number);
        cell.Grade = ZirerDatabase.GetZirerRank(number).ToString();
        cell.IsLocked = !data.IsHaveZirer(number);
        cell.IsEquipped = data.IsEquipedZirer(number);

        var hasLevels = ZirerDatabase.IsSSS(number) && !cell.IsLocked;
        affinity?.Show(hasLevels ? $"<sprite name=\"icon_heart\">{data.GetZirerAffinityLv(number)}" : "");
        var sign = ZirerAwakeningData.IsAtMax(number) ? "" : "+";
        awakening?.Show(hasLevels ? sign + data.GetZirerAwakenText(number) : "");
        copies?.Show(
            Math.Max(data.GetZirerCount(number), 0),
            ZirerEvolution.CopiesNeeded(number),
            ZirerAwakeningData.IsAtMax(number) ? "{0}" : "{0} / {1}"
        );
    }
}
