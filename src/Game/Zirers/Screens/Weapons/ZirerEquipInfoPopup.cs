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

    [Wired("levelRow")]
    private SceneObject[] levelRows = null!;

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
        foreach (var (index, row) in levelRows.Index())
        {
            var level = index + 1;
            row.Find("level")!.Get<Label>()!.Text = Texts.Format("LevelShort", level);
            row.Find("description")!.Get<Label>()!.Text = weapon
                .GetLevelOverrideDescription(level, number)
                .Replace(' ', '\u00a0') // lines end between two effects
                .Replace("\n", "\u00a0· ");
            row.Find("isHeld")!.SetActive(level == held);
            row.Find("lock")!.Get<Image>()!.Enabled = level > held;
        }
    }
}
