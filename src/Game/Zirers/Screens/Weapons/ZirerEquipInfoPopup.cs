/*
 * Opens a window with a weapon list, the chosen weapon and its effects at each slot level. Open
 * and a click in the list both go through Select, which redraws list, view and rows together, so
 * that they agree on one weapon.
 */
using Engine;

namespace Game.Screens;

/// <summary>Shows what any weapon gives at each level of the slot. It changes nothing.</summary>
public sealed class ZirerEquipInfoPopup : Component
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private ZirerWeaponList list = null!;

    [Wired]
    private ZirerWeaponView view = null!;

    [Wired]
    private Label[] level = null!,
        effects = null!;

    [Wired]
    private SceneObject[] heldMark = null!;

    [Wired]
    private Image[] levelLock = null!;

    public override void OnWake()
    {
        base.OnWake();
        list.Clicked.Add(Select, this);
    }

    public void Open(ZirerWeapon weapon)
    {
        modal.Open();
        Select(weapon);
    }

    private void Select(ZirerWeapon weapon)
    {
        var number = ZirerSelection.SelectNum;
        list.Show(weapon);
        view.Show(weapon);
        var held = ZirerWeapons.SlotLevel(number);
        // Index i stands for slot level i + 1. With a slot at level 3, row 2 is marked as held and
        // the rows from index 3 on are locked. The other row arrays must be as long as level.
        for (var i = 0; i < level.Length; i++)
        {
            level[i].Text = LevelText.Of(i + 1);
            // The order of the replacements matters. Existing spaces become non-breaking first;
            // each line break then turns into a gap that ends in one ordinary space, the only
            // place left to wrap. In reverse order that space would be replaced too.
            effects[i].Text = weapon
                .GetLevelOverrideDescription(i + 1, number)
                .Replace(' ', '\u00a0') // lines end between two effects
                .Replace("\n", "\u00a0\u00a0\u00a0 ");
            heldMark[i].SetActive(i + 1 == held);
            levelLock[i].Enabled = i + 1 > held;
        }
    }
}
