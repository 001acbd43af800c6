using Game;

namespace Autoplay;

/// <summary>Fills the perk slots with the unlocked perks that ask for the most points.</summary>
internal sealed class PerkErrand(Hand hand) : Errand(hand)
{
    protected override void Do()
    {
        if (!Perks.AreOpen)
            return;
        var wanted = Enumerable
            .Range(0, Perks.Table.Count)
            .Where(Perks.CheckPerkUnlock)
            .OrderByDescending(perk => Perks.Table[perk].Points)
            .Take(Perks.Slots.Length)
            .ToList();
        foreach (var perk in wanted.Where(perk => !Perks.CheckEquipPerk(perk)))
        {
            var slot = Array.FindIndex(Perks.Slots, held => !wanted.Contains(held.Value));
            Open(
                "popupButtonController/character",
                "pointsTab",
                "perkSlot0",
                $"perk{perk}",
                "equipButton",
                $"slot{slot}"
            );
            if (!Perks.CheckEquipPerk(perk))
                throw new InvalidOperationException($"An unlocked perk cannot be equipped.\n{perk}");
        }
    }
}
