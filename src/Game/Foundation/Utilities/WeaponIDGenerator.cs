using Engine;

namespace Game;

/// <summary>Numbers the bows of each kind in the order in which this run of the game meets them.</summary>
public sealed class WeaponIDGenerator
{
    private readonly int[] lastIDs = [1000, 2000, 3000];

    public static int GenerateWeaponID(Define.Weapon_type type) =>
        ++App.Current.Shared<WeaponIDGenerator>().lastIDs[(int)type];
}
