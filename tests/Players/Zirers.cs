namespace Game.Tests;

/// <summary>The collection of companions, and a party for the places that the castle has opened.</summary>
internal sealed class ZirerShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data)
    {
        Own(data, number => number % 5 < 2 || number % 15 == 2);
        Fill(data, data.zirerSlotA, 2, 32, 81, -1, -1, 62, 56, 91);
    }

    public override void Veteran(DB_PlayerGameData data)
    {
        Own(data, number => number % 5 < 4 || number % 15 == 14);
        Fill(data, data.zirerSlotA, 4, 54, 149, 89, 174, 94, 64, 154, 134);
        Fill(data, data.zirerSlotB, 29, 44, 119, -1, -1, 14, 74);
        foreach (var (species, awakening, affinity) in new[] { (0, 1, 45), (29, 1, 30), (18, 1, 12) })
        {
            data.zirerAwakeLv[species].Value = awakening;
            data.zirerAffinity[species].Value = affinity;
        }
        data.SetZirerWeaponNum(4, 7);
        data.zirerWeaponSlotLv[0].Value = 4;
        (data.spiritSoul.Value, data.spiritCore.Value) = (2400, 180);
    }

    private static void Own(DB_PlayerGameData data, Func<int, bool> isOwned)
    {
        foreach (var (number, copies) in data.zirerEvolution.Index().Where(cell => isOwned(cell.Index)))
        {
            copies.Value = number % 7;
            data.zirerReward[number].Value = number % 11 == 6 ? 0 : 1;
        }
    }

    private static void Fill(DB_PlayerGameData data, DB_PrefInt[] slots, params int[] numbers)
    {
        foreach (var (slot, number) in slots.Zip(numbers).Where(pair => pair.Second >= 0))
        {
            slot.Value = number;
            data.zirerEvolution[number].Value = Math.Max(0, data.GetZirerCount(number));
        }
    }
}
