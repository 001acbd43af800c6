using Engine;

namespace Game;

/// <summary>Dropped equipment is one of the three kinds of bow, or a core.</summary>
public static class EquipmentDrops
{
    private const int Kinds = 4;
    private const int CoreKind = 3;

    /// <summary>That of a core, or of any bow.</summary>
    public static decimal ChanceOf(bool isCore) => (isCore ? 1m : CoreKind) / Kinds;

    /// <param name="kind">Null draws one.</param>
    /// <returns>Whether it was a core.</returns>
    public static bool Cal_equip_type(int index, int amount, int? kind = null)
    {
        var chosen = kind ?? Chance.Int(0, Kinds);
        if (chosen == CoreKind)
            Gives.GivePartCopies(Parts_type.Core, index, amount);
        else
            Gives.GiveWeapon((Weapon_type)chosen, index, amount);
        return chosen == CoreKind;
    }

    /// <summary>Draws the kind of each copy from a saved seed, so that a restart cannot draw again.</summary>
    public static void Cal_equip_type_random_weapon(int index, int amount)
    {
        var counts = new int[Kinds];
        for (var i = 0; i < amount; i++)
            counts[DB_PlayerGameData.Ins.offlineEquipRewardSeed.Int(0, Kinds)]++;
        foreach (var (kind, count) in counts.Index().Where(drawn => drawn.Item > 0))
            Cal_equip_type(index, count, kind);
    }
}
