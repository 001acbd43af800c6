using Engine;

namespace Game;

/// <summary>Assigns consecutive ids to the bows of each type, valid for this run of the game.</summary>
public sealed class WeaponIDGenerator
{
    private readonly int[] lastIDs = [1000, 2000, 3000];

    public static int GenerateWeaponID(Define.Weapon_type type) =>
        ++App.Current.Shared<WeaponIDGenerator>().lastIDs[(int)type];
}
