/*
 * Hands out bows and castle parts, chooses what is equipped, and rolls potential lines. Own fills
 * whole series up to a best number, and later lines overwrite single items. What is equipped must
 * be written before it is read back through InHand or Equipped.
 */
namespace Game.Tests;

internal sealed class GearShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data)
    {
        // With maxLevel 0 this resets levels to 0, so the raised levels below must come after it.
        Own(GearSeries.Bows, best: 11, maxLevel: 0, engravedBelow: 7);
        Own(GearSeries.Parts.Take(1), best: 11, maxLevel: 0, engravedBelow: 6);
        data.weapon.Value = DB_PlayerGameData.SetWeapon(Weapon_type.Short_bow, 11);
        data.core.Value = 11;
        (Bows.InHand.Level.Value, data.coreLv[11].Value) = (12, 3);
        data.weaponShort_level[0].Value = 1; // the guide asks for it
    }

    public override void Veteran(DB_PlayerGameData data)
    {
        Own(GearSeries.Bows, best: 21, maxLevel: 72, engravedBelow: 20);
        data.weapon.Value = DB_PlayerGameData.SetWeapon(Weapon_type.Short_bow, 21);
        (data.core.Value, data.rampart.Value, data.fortress.Value) = (21, 20, 19);
        // Reads the equipped numbers set just above: cores are owned up to 21, ramparts to 20,
        // fortresses to 19.
        foreach (var parts in GearSeries.Parts)
        {
            Own([parts], best: parts.Equipped!.Number, maxLevel: 72, engravedBelow: 19);
            foreach (var line in parts.Equipped.PotentialLines)
                Roll(line, AbilityType.BossMonsterD, Rank.S, 27.3f);
        }

        var lines = Bows.InHand.PotentialLines;
        Roll(lines[0], AbilityType.AttackPower, Rank.SS, 34.5f);
        Roll(lines[1], AbilityType.CriticalD, Rank.S, 51.27f);
        Roll(lines[2], AbilityType.GoldAmount, Rank.B, 10.8f);
        Roll(lines[3], AbilityType.TankerTypeD, Rank.D, 4.12f);
        lines[0].Lock.Value = 1;
    }

    private static void Own(IEnumerable<GearSeries> kinds, int best, int maxLevel, int engravedBelow)
    {
        // Takes best + 1 items because numbering starts at 0.
        foreach (var gear in kinds.SelectMany(series => series.All.Take(best + 1)))
        {
            // The requested level is cut to what this item allows.
            gear.Level.Value = Math.Min(maxLevel, GearEnhancement.MaxLevel(gear));
            // Spreads counts over 0 to 6: number 11 gets 33 % 7 = 5, number 7 gets 0.
            gear.Count.Value = gear.Number * 3 % 7;
            gear.Carving.Value = gear.Number < engravedBelow ? 1 : 0;
        }
    }

    /// <summary>
    /// Public because GrowthShare rolls the archer's lines with it too.
    /// </summary>
    public static void Roll(AbilityLine line, AbilityType type, Rank grade, float value) =>
        (line.Type.Value, line.Grade.Value, line.Value.Value) = ((int)type, (int)grade, value);
}
