namespace Game;

/// <summary>The bow in the archer's hand.</summary>
public static class Bows
{
    private const int FirstMagicBowOfQuest = 7;

    // Of bows that are worth the same, the first kind wins.
    private static readonly GearSeries[] Kinds =
    [
        GearSeries.Bows[(int)Weapon_type.Long_bow],
        GearSeries.Bows[(int)Weapon_type.Short_bow],
        GearSeries.Bows[(int)Weapon_type.Magic_bow],
    ];

    /// <summary>There always is one, though before the first quest the player does not own it.</summary>
    public static WeaponItemData InHand =>
        ArrowData.Bow(Data.GetWeaponType(), Data.GetWeaponnum()) ?? ArrowData.Bow(Weapon_type.Short_bow, 0)!;

    /// <summary>What "Equip best" puts into the archer's hand.</summary>
    public static WeaponItemData? Best => (WeaponItemData?)BestGear.Of(InHand, 0, Kinds);

    /// <summary>What will be the best after some levels.</summary>
    public static Gear? Next => BestGear.Next(InHand, Kinds);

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
}
