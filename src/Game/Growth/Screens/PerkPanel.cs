/*
 * Lets the player equip and remove perks. Two fields drive the page: the selected perk and whether
 * a slot is being chosen. SelectPerk sets the first and ends the choice, EquipPerk removes an
 * equipped perk or toggles the choice, and TapSlot either fills the tapped slot or selects the
 * perk in it. Each path ends in Invalidate, and Redraw derives the cards, slots and button from
 * that state.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>All perks as cards. The player selects one, presses Equip and then chooses its slot.</summary>
public sealed class PerkPanel : CharacterPage
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private SceneObject cards = null!;

    [Wired("card")]
    private Template cardTemplate = null!;

    [Wired]
    private StatPerkSlot[] slot = null!;

    [Wired]
    private PushButton equipButton = null!;

    private int selected = Perks.None;
    private bool isChoosingSlot;

    public override void OnWake()
    {
        base.OnWake();
        foreach (var perk in Enumerable.Range(0, Perks.Table.Count))
        {
            // Cards are created in table order because Redraw takes a card's index as its perk
            // number.
            var card = cardTemplate.Create(cards);
            card.Name = $"perk{perk}";
            card.Get<Button>()!.Clicked.Add(() => SelectPerk(perk), this);
        }
        GlobalEventModule.AddEvent(StatTreeEvent.Changed, Invalidate, this);
    }

    public void Open()
    {
        modal.Open();
        SelectPerk(Perks.None);
    }

    public void EquipPerk()
    {
        Input.IgnoreSecondPress(); // that of a double click would undo the first
        // A local copy, so that the action given to ActOutsideFight keeps the perk selected at
        // this press, even if the selection changes before it runs.
        var perk = selected;
        if (Perks.CheckEquipPerk(perk))
            StageManager.ActOutsideFight(() => StatTrees.UnequipPerk(perk));
        else
            isChoosingSlot = !isChoosingSlot;
        Invalidate();
    }

    public void TapSlot(int index)
    {
        // Read before SelectPerk, which resets isChoosingSlot.
        var perk = isChoosingSlot ? selected : Perks.Slots[index].Value;
        if (isChoosingSlot)
            StageManager.ActOutsideFight(() => Equip(perk, index));
        SelectPerk(perk);
    }

    protected override void Redraw()
    {
        foreach (var card in cards.Children)
            card.Get<StatPerk>()!.Show(card.Index, isSelected: card.Index == selected);
        for (var i = 0; i < slot.Length; i++)
            slot[i].Show(Perks.Slots[i].Value, isChoosingSlot);

        // An index outside the table gives null here, which keeps CheckEquipPerk and NeedsOf from
        // being called without a real perk.
        var hasSelection = Perks.Table.ElementAtOrDefault(selected) != null;
        var isEquipped = hasSelection && Perks.CheckEquipPerk(selected);
        equipButton.Kind = isEquipped ? ButtonKind.Red : ButtonKind.Teal;
        equipButton.Words.Text =
            isEquipped ? Texts.Get("PerkRemove")
            : isChoosingSlot ? Texts.Get("PerkChooseSlot")
            : Texts.Get("Equip");
        // An equipped perk can be pressed whether or not its needs are met, since the press
        // removes it.
        equipButton.RefuseBecause(
            !hasSelection ? Texts.Get("PerkChoose")
            : isEquipped || Perks.CheckPerkUnlock(selected) ? null
            : StatPerk.NeedsOf(selected)
        );
    }

    private static void Equip(int perk, int slot)
    {
        if (StatTrees.EquipPerk(perk, slot))
            SoundManager.PlayInterface("SFX/PowerUp");
    }

    private void SelectPerk(int perk)
    {
        selected = perk;
        isChoosingSlot = false;
        Invalidate();
    }
}
