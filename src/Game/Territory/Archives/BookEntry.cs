/*
 * Gives gear, companions, skills and relics one shape, so that a book can list, badge and register
 * them alike. Each entry holds only a reference to its item and reads ownership and registration
 * from the saved state on demand. Book.Register sets the registration cell to 1 and adds up the
 * diamonds, after which the entry is no longer collectable.
 */
namespace Game;

/// <summary>An item as a collection book lists it. Once owned, it can be registered once.</summary>
public abstract record BookEntry
{
    public abstract bool IsOwned { get; }

    /// <summary>1 once the entry is registered.</summary>
    public abstract DB_PrefInt Registration { get; }

    /// <summary>What registering pays.</summary>
    public virtual int Diamonds => 10;
    public bool IsRegistered => Registration.Value == 1;
    /// <summary>
    /// Book.Register filters by this, so an entry already registered is skipped and pays nothing
    /// again.
    /// </summary>
    public bool IsCollectable => IsOwned && !IsRegistered;

    protected static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
}

public sealed record GearEntry(Gear Gear) : BookEntry
{
    public override bool IsOwned => Gear.IsOwned;
    public override DB_PrefInt Registration => RegistrationOf(Gear);

    /// <summary>
    /// Static, so that the mission count and the stat bonuses reach the cell without building an
    /// entry. Gear of a series not named here falls to the fortress list, so a new series needs its
    /// own case.
    /// </summary>
    public static DB_PrefInt RegistrationOf(Gear gear) =>
        (
            gear.Series.Item switch
            {
                MoneyVisualType.Short_bow => Data.isRegisteredShortWeapon,
                MoneyVisualType.Long_bow => Data.isRegisteredLongWeapon,
                MoneyVisualType.Magic_bow => Data.isRegisteredMagicWeapon,
                MoneyVisualType.Core => Data.isRegisteredCore,
                MoneyVisualType.Rampart => Data.isRegisteredRampart,
                _ => Data.isRegisteredFortress,
            }
        )[gear.Number];
}

public sealed record ZirerEntry(int Number) : BookEntry
{
    public override bool IsOwned => Data.IsHaveZirer(Number);
    public override DB_PrefInt Registration => Data.isRegisteredZirer[Number];
}

public sealed record SkillEntry(int Index) : BookEntry
{
    public override bool IsOwned => SkillArrows.IsOwned(Index) || Data.CheckSkillHave(Index);
    public override DB_PrefInt Registration => Data.isRegisteredSkill[Index];
}

public sealed record RelicEntry(int Number) : BookEntry
{
    public override bool IsOwned => Relics.Owned(Number) > 0;
    public override DB_PrefInt Registration => Data.isRegisteredRelic[Number];
    public override int Diamonds => Relics.GetChangedia(Relics.Table[Number].rarity);
}
