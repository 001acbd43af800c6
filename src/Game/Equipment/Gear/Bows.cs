namespace Game;

/// <summary>The bow in the archer's hand.</summary>
public static class Bows
{
    private const int FirstMagicBowOfQuest = 7;

    // Which kind wins among bows that are worth the same.
    private static readonly Weapon_type[] AutoEquipOrder =
    [
        Weapon_type.Long_bow,
        Weapon_type.Short_bow,
        Weapon_type.Magic_bow,
    ];

    /// <summary>There always is one, though before the first quest the player does not own it.</summary>
    public static WeaponItemData InHand =>
        ArrowData.Bow(Data.GetWeaponType(), Data.GetWeaponnum()) ?? ArrowData.Bow(Weapon_type.Short_bow, 0)!;

    /// <summary>
    /// The owned bow whose attack bonus is the highest at the level that the enchant stones at hand would pay for. The
    /// kinds differ far less.
    /// </summary>
    public static WeaponItemData? Best
    {
        get
        {
            var best = InHand.IsOwned ? InHand : null;
            var most = best == null ? 0 : Worth(best);
            foreach (var kind in AutoEquipOrder) // at every drop of stones: no garbage
            {
                var bows = ArrowData.WeaponDataGet(kind)!;
                for (var number = 0; number < bows.Count; number++)
                {
                    var bow = bows[number];
                    if (
                        bow.IsOwned
                        && bow.Equipped.At(GearEnhancement.MaxLevel(bow)) > most // else its level does not matter
                        && Worth(bow) is var worth
                        && worth > most
                    )
                        (best, most) = (bow, worth);
                }
            }
            return best;
        }
    }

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

    private static float Worth(WeaponItemData bow) => bow.Equipped.At(GearEnhancement.PayableLevel(bow));
}
