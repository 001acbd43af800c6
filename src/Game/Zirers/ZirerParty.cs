using Engine;

namespace Game;

/// <summary>
/// Who stands in the nine places of the current preset. Places 0 to 4 are for ranged companions, 5 to 8 for melee ones.
/// A screen changes the party through the stage's <c>ActOutsideFight</c>.
/// </summary>
public sealed class ZirerParty : Singleton<ZirerParty>
{
    public const int PlaceCount = 9;
    public const int FirstMeleePlace = 5;
    public const int Empty = -1;

    /// <summary>The fourth preset never opens.</summary>
    public const int OpenablePresets = 3;

    private static readonly string[] EquipQuestActions =
    [
        "EquipZirer",
        "EquipZirer2",
        "EquipZirer3",
        "EquipZirer4",
        "EquipZirer5",
        "ChangeZirer",
        "ChangeZirer2",
    ];

    /// <summary>The order in which castle levels open the places, and in which their companions cast.</summary>
    public static ReadOnlySpan<int> PlaceOrder => [0, 5, 1, 6, 2, 7, 3, 8, 4];

    public static DB_PrefInt[] Slots => Data.ZirerSlot(Data.zirerPreset.Value) ?? Data.zirerSlotA;

    /// <summary>Carries the place. Raised before the stats are recalculated.</summary>
    public Signal<int> PlaceChanged { get; } = new();

    /// <summary>Carries the number of the companion. Raised before the stats are recalculated.</summary>
    public Signal<int> WeaponChanged { get; } = new();

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static int CastleLevelOf(int place) => PlaceOrder.IndexOf(place);

    public static bool IsOpen(int place) => CastleLevelOf(place) <= CastleDatabase.CurLevel;

    /// <summary>The owned companions outside the party that fit an empty, open place.</summary>
    public static IEnumerable<int> ForEmptyPlaces =>
        Enumerable
            .Range(0, ZirerDatabase.ZirerTotalCount)
            .Where(number =>
                Data.IsHaveZirer(number)
                && !Data.IsEquipedZirer(number)
                && Enumerable
                    .Range(0, PlaceCount)
                    .Any(place => Slots[place].Value == Empty && IsOpen(place) && Fits(number, place))
            );

    /// <param name="preset">From 1 to 4.</param>
    public static bool IsPresetOpen(int preset) => preset <= Math.Min(1 + Data.zirerPresetLock.Value, OpenablePresets);

    public static bool Fits(int number, int place) => ZirerDatabase.IsMeleeZirer(number) == place >= FirstMeleePlace;

    /// <summary>
    /// Where the companion does not weaken the party: in place of its own lower form, in an empty place, or else in that of
    /// the lowest rank. Null when all others rank higher, or when it or a higher form is in the party.
    /// </summary>
    public static int? PlaceFor(int number)
    {
        var (species, rank) = (ZirerDatabase.GetGroupNumber(number), (int)ZirerDatabase.GetZirerRank(number));
        return CheckNumZirerPassive(species) >= number
            ? null
            : Enumerable
                .Range(0, PlaceCount)
                .Where(place => IsOpen(place) && Fits(number, place) && RankIn(place) <= rank)
                .OrderBy(RankIn)
                .Cast<int?>()
                .FirstOrDefault();

        int RankIn(int place) =>
            Slots[place].Value is var held and not Empty
                ? ZirerDatabase.GetGroupNumber(held) == species
                    ? int.MinValue
                    : (int)ZirerDatabase.GetZirerRank(held)
                : -1;
    }

    /// <summary>The highest number of a species in the party, or -1.</summary>
    public static int CheckNumZirerPassive(int species)
    {
        var highest = Empty;
        foreach (var slot in Slots)
        {
            if (slot.Value > highest && ZirerDatabase.GetGroupNumber(slot.Value) == species)
                highest = slot.Value;
        }
        return highest;
    }

    public static bool CheckSetZirerPassive(int species) => CheckNumZirerPassive(species) != Empty;

    /// <summary>
    /// Puts an owned companion into an open place of its kind. It leaves its old place, and who stood there leaves the
    /// party.
    /// </summary>
    public bool EquipZirer(int number, int place)
    {
        if (!Data.IsHaveZirer(number) || !IsOpen(place) || !Fits(number, place))
            return false;
        for (var other = 0; other < PlaceCount; other++)
        {
            if (other != place && Slots[other].Value == number)
                ChangeUnEquipZirer(other);
        }
        ChangeEquipZirer(number, place);
        foreach (var action in EquipQuestActions)
            QuestManager.Instance.ProgressQuest(action, 0); // complete once the companion that it names is in the party
        if (ZirerDatabase.IsMeleeZirer(number))
            QuestManager.Instance.ProgressQuest("EquipMelleZirer", 1);
        return true;
    }

    public void ChangeEquipZirer(int number, int place)
    {
        if (number != Empty && !Fits(number, place))
            throw new ArgumentException($"Companion {number} cannot stand in place {place}.");
        Slots[place].Value = number;
        PlaceChanged.Raise(place);
        Announce();
    }

    public void ChangeUnEquipZirer(int place) => ChangeEquipZirer(Empty, place);

    /// <param name="preset">From 1 to 4.</param>
    public void SwitchPreset(int preset)
    {
        Data.zirerPreset.Value = preset;
        for (var place = 0; place < PlaceCount; place++)
            PlaceChanged.Raise(place);
        Announce();
    }

    /// <summary>False, and nothing changes, when the companion cannot hold that weapon.</summary>
    public bool EquipZirerWeapon(int weaponNumber, int number)
    {
        if (ZirerWeapons.Find(weaponNumber)?.CanEquip(number) != true)
            return false;
        SetWeapon(number, weaponNumber);
        return true;
    }

    public bool UnEquipZirerWeapon(int number)
    {
        if (ZirerWeapons.HeldBy(number) == null)
            return false;
        SetWeapon(number, Empty);
        return true;
    }

    private void SetWeapon(int number, int weaponNumber)
    {
        Data.SetZirerWeaponNum(number, weaponNumber);
        if (!Data.IsEquipedZirer(number))
            return;
        WeaponChanged.Raise(number);
        Announce();
    }

    private static void Announce()
    {
        GlobalEventModule.EmitEvent(PlayerStat.OnTempStatChanged);
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.ZirerSlotChange);
        ZirerBadges.CheckZirerAll();
    }

    internal sealed class Start : Starter
    {
        public override void Begin(SceneObject life) =>
            QuestManager.Instance.IsCompanionPlaced = static number =>
                Data.IsHaveZirer(number) && PlaceFor(number) == null;
    }
}
