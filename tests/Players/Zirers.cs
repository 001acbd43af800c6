/*
 * Fills the collection by a rule on each companion's number, then places a party from it. Own must
 * run before Fill, which reads the resulting counts and keeps those of placed companions from
 * being negative. The veteran's affinity, awakening and abilities then follow from whoever stands
 * in slot A.
 */
namespace Game.Tests;

/// <summary>The collection of companions, and a party for the places that the castle has opened.</summary>
internal sealed class ZirerShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data)
    {
        // Picks 7 of every 15 numbers: 0, 1, 2, 5, 6, 10 and 11.
        Own(data, number => number % 5 < 2 || number % 15 == 2, registeredBelow: 75);
        Fill(data, data.zirerSlotA, 2, 32, 81, -1, -1, 62, 56, 91);
    }

    public override void Veteran(DB_PlayerGameData data)
    {
        Own(data, number => number % 15 != 9, registeredBelow: 150);
        // 54 and 174 both leave 9 when divided by 15, so Own skips them and Fill alone sets their
        // counts.
        Fill(data, data.zirerSlotA, 4, 54, 149, 89, 174, 94, 64, 154, 134);
        Fill(data, data.zirerSlotB, 29, 44, 119, -1, -1, 14, 74);
        // Reads the slots back, so it has to follow the Fill of slot A.
        foreach (var species in data.zirerSlotA.Select(place => ZirerDatabase.GetGroupNumber(place.Value)))
        {
            data.zirerAffinity[species].Value = 60;
            data.zirerAwakeLv[species].Value = 1;
            GearShare.Roll(data.zirerAbilityList[species][0], AbilityType.CriticalD, Rank.A, 42.5f);
            GearShare.Roll(data.zirerAbilityList[species][1], AbilityType.BossMonsterD, Rank.A, 19.4f);
            GearShare.Roll(data.zirerAbilityList[species][2], AbilityType.SkillD, Rank.A, 20.1f);
        }
        // Stands after the loop so that 45 holds even if species 0 was among those given 60.
        data.zirerAffinity[0].Value = 45;
    }

    private static void Own(DB_PlayerGameData data, Func<int, bool> isOwned, int registeredBelow)
    {
        foreach (var (number, copies) in data.zirerEvolution.Index().Where(cell => isOwned(cell.Index)))
        {
            // Remainders vary the cells predictably: number 6 gets 6 and an unclaimed reward,
            // number 16 gets 2 and a claimed one.
            copies.Value = number % 7;
            data.zirerReward[number].Value = number % 11 == 6 ? 0 : 1;
            data.isRegisteredZirer[number].Value = number < registeredBelow ? 1 : 0;
        }
    }

    private static void Fill(DB_PlayerGameData data, DB_PrefInt[] slots, params int[] numbers)
    {
        // A -1 leaves its slot untouched, and Zip stops at the shorter list.
        foreach (var (slot, number) in slots.Zip(numbers).Where(pair => pair.Second >= 0))
        {
            slot.Value = number;
            data.zirerEvolution[number].Value = Math.Max(0, data.GetZirerCount(number));
        }
    }
}
