using static Game.Define;

namespace Game;

/// <summary>The bow in the archer's hand.</summary>
public static class Bows
{
    private const int FirstMagicBowOfQuest = 7;

    // Which kind wins among bows of the same number.
    private static readonly Weapon_type[] AutoEquipOrder =
    [
        Weapon_type.Long_bow,
        Weapon_type.Short_bow,
        Weapon_type.Magic_bow,
    ];

    /// <summary>There always is one, though before the first quest the player does not own it.</summary>
    public static WeaponItemData InHand =>
        ArrowData.Bow(Data.GetWeaponType(), Data.GetWeaponnum()) ?? ArrowData.Bow(Weapon_type.Short_bow, 0)!;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>The archer follows the saved cell. False for a bow that is not owned.</summary>
    public static bool WeaponEquip(WeaponItemData bow)
    {
        if (!bow.IsOwned)
            return false;
        Data.weapon.Value = DB_PlayerGameData.SetWeapon(bow.Kind, bow.Number);
        GearChanges.Announce(bow.Series);
        var quests = QuestManager.Instance;
        if (
            quests.questType != Tutorial.ChangeWeapon2
            || bow is { Kind: Weapon_type.Magic_bow, Number: >= FirstMagicBowOfQuest }
        )
            quests.ProgressQuest("ChangeWeapon", 1);
        return true;
    }

    /// <summary>Equips the owned bow of the highest number and returns it; null when there is none.</summary>
    public static WeaponItemData? AutoEquip()
    {
        var best = AutoEquipOrder.SelectMany(Owned).MaxBy(bow => bow.Number);
        return best != null && WeaponEquip(best) ? best : null;
    }

    private static IEnumerable<WeaponItemData> Owned(Weapon_type kind) =>
        ArrowData.WeaponDataGet(kind)!.Where(bow => bow.IsOwned);
}
