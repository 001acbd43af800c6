/*
 * Fills one cell of the portrait picker from a reward, and calls back when it is selected.
 * ChangeProfileCharPopup sets the remaining marks on the returned cell.
 */
using Engine;

namespace Game.Screens;

/// <summary>A costume, companion or frame in the picker, above its name.</summary>
public sealed class ProfileChoice : Component
{
    [Wired]
    private ItemSlot slot = null!;

    [Wired]
    private Label caption = null!;

    private Action? selected;

    /// <summary>Returns the cell, for its marks.</summary>
    public ItemCell Show(Reward item, Action onSelected)
    {
        selected = onSelected;
        Object.Name = $"{item.Type}{item.Index}";
        slot.Show(item);
        var isZirer = item.Type == MoneyVisualType.Zirer;
        // Set for the other kinds too, so that a cell which held a companion before does not keep
        // its grade and element.
        slot.Cell.ShowsGrade = isZirer;
        slot.Cell.Mark = isZirer ? ZirerImageDataSO.GetElementSprite(ZirerDatabase.GetZirerType(item.Index)) : null;
        if (item.Type == MoneyVisualType.ProfileFrame)
            slot.Cell.Grade = "";
        // The item must have an entry in ItemSpriteSo.
        caption.Text = ItemSpriteSo.Particular(item.Type, item.Index)!.Name;
        return slot.Cell;
    }

    public void Select() => selected?.Invoke();
}
