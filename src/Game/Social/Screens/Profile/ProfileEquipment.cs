/*
 * Shows what a player has equipped, and names a slot in a tooltip on demand. A press passes
 * through two steps: OnUpdate hides the open tooltip and remembers its slot, then the slot's click
 * decides whether to open one.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>A profile's bow, castle parts and party. A tap on a slot names it until the next press.</summary>
public sealed class ProfileEquipment : Component
{
    private const int None = -1;

    [Wired]
    private ItemSlot[] gear = null!,
        companion = null!;

    [Wired]
    private SceneObject tooltip = null!,
        tooltipSign = null!;

    [Wired]
    private Label tooltipText = null!;

    private ItemSlot? named;
    /// <summary>
    /// Needed because the tooltip is already hidden when the click arrives; it tells a second tap
    /// on the same slot from a tap on another.
    /// </summary>
    private ItemSlot? namedBeforePress;

    public override void OnWake()
    {
        base.OnWake();
        foreach (var slot in gear.Concat(companion))
            slot.Cell.Clicked.Add(() => ShowOrHideName(slot), this);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!Input.Pressed)
            return;
        namedBeforePress = named;
        Name(null);
    }

    public void Show(ProfileData profile)
    {
        // WeaponValue is one below the number that Inventory.Bow takes. Without a bow the slot
        // gets the Null type and None.
        var bow = Inventory.Bow(profile.WeaponValue + 1);
        Fill(gear[0], bow?.Series.Item ?? MoneyVisualType.Null, bow?.Number ?? None);
        Fill(gear[1], MoneyVisualType.Core, profile.CoreIndex);
        Fill(gear[2], MoneyVisualType.Fortress, profile.CastleIndex);
        Fill(gear[3], MoneyVisualType.Rampart, profile.BarrierIndex);
        // A party shorter than the row is filled up with None: with 3 members, the slots from
        // index 3 on.
        for (var i = 0; i < companion.Length; i++)
            Fill(companion[i], MoneyVisualType.Zirer, i < profile.Party.Length ? profile.Party[i] : None);
        Name(null);
    }

    private static void Fill(ItemSlot slot, MoneyVisualType type, int index)
    {
        slot.Show(new Reward(type, 0, index));
        // An item without an entry leaves an empty slot, so picture and grade are cleared after
        // Show.
        if (ItemSpriteSo.Particular(type, index) != null)
            return;
        slot.Cell.Picture = null;
        slot.Cell.Grade = "";
    }

    private void ShowOrHideName(ItemSlot slot)
    {
        Input.IgnoreSecondPress(); // that of a double click would undo the first
        // Tap slot A twice: the first tap finds no slot remembered and names A, the second finds A
        // and leaves the tooltip hidden.
        Name(slot == namedBeforePress ? null : slot);
    }

    private void Name(ItemSlot? slot)
    {
        // A slot whose item has no entry has no name to show, so a tap on it leaves the tooltip
        // hidden.
        var item = slot == null ? null : ItemSpriteSo.Particular(slot.Shown.Type, slot.Shown.Index);
        named = item == null ? null : slot;
        tooltip.SetActive(item != null);
        if (item == null)
            return;
        tooltipText.Text = item.Name;
        var position = slot!.Object.Position + new Vector2(0, slot.Object.Get<Box>()!.Rect.Height / 2);
        // A long name begins at the left edge; centred on the first slot it would stick out.
        var left = Object.Position.X + Object.Get<Box>()!.Rect.Left;
        // With the left edge at -300 and a sign 240 wide, the centre can't go below -180, so a
        // slot at -250 gets its tooltip at -180.
        position.X = Math.Max(position.X, left + tooltipSign.Get<Box>()!.Rect.Width / 2);
        tooltip.Position = position;
    }
}
