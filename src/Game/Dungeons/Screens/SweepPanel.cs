/*
 * Open stores the dungeon and floor that ShowPreview and Confirm work on, so it has to come before
 * either. The picker reports each count to ShowPreview, and Confirm sweeps with the quantity it
 * holds at that moment.
 */
using Engine;

namespace Game.Screens;

/// <summary>Asks how many runs to sweep, and shows what they would bring.</summary>
public sealed class SweepPanel : Component
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private Label sweptName = null!;

    [Wired]
    private BaseMoney heldKeys = null!;

    [Wired]
    private RewardRow sweepPreview = null!;

    [Wired]
    private QuantityPicker runs = null!;

    [Wired]
    private Price sweepPrice = null!;

    private Dungeon dungeon = null!;
    private int floor;

    public void Open(Dungeon swept, int sweptFloor)
    {
        (dungeon, floor) = (swept, sweptFloor);
        modal.Open();
        sweptName.Text = dungeon.Name;
        heldKeys.ChangeType(dungeon.Key);
        runs.Show(dungeon.AffordableSweeps, ShowPreview);
    }

    public void Confirm()
    {
        modal.Close();
        // Sweep gives null when it could not be carried out, and only then does the refusal
        // appear.
        if (dungeon.Sweep(floor, runs.Quantity) is { } result)
            PopupManager.Instance.ShowPopup(result);
        else
            Refusal.Show(Texts.Get("NotEnoughDungeonEnter"));
    }

    private void ShowPreview(int count)
    {
        sweepPreview.Show(dungeon.SweepPreview(floor, count));
        sweepPrice.Show(dungeon.Price.Times(count));
    }
}
