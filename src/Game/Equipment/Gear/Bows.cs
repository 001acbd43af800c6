namespace Game;

/// <summary>The bow in the archer's hand.</summary>
public static class Bows
{
    private const int FirstMagicBowOfQuest = 7;

    /// <summary>There always is one, though before the first quest the player does not own it.</summary>
    public static WeaponItemData InHand =>
        ArrowData.Bow(Data.GetWeaponType(), Data.GetWeaponnum()) ?? ArrowData.Bow(Weapon_type.Short_bow, 0)!;

    public static WeaponItemData? Best =>
        (WeaponItemData?)
            BestGear.Of(InHand, Kind(Weapon_type.Long_bow), Kind(Weapon_type.Short_bow), Kind(Weapon_type.Magic_bow));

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

    /// <summary>Equips the best bow and returns it; null when none is owned.</summary>
    public static WeaponItemData? AutoEquip() => Best is { } best && WeaponEquip(best) ? best : null;

    private static GearSeries Kind(Weapon_type type) => GearSeries.Bows[(int)type];
}
