namespace Game;

/// <summary>Finds bows by their ids.</summary>
public static class Inventory
{
    private const int IdsPerKind = 1000;

    /// <summary>Short bows have the ids 1001 to 1030, long bows start at 2001, magic bows at 3001.</summary>
    public static WeaponItemData? Bow(int id) => ArrowData.Bow((Weapon_type)(id / IdsPerKind - 1), id % IdsPerKind - 1);
}
