namespace Game;

/// <summary>What bows and castle parts share: the fixed facts of one item, and the way to its saved cells.</summary>
public abstract record Gear
{
    /// <summary>Numbers below this come in six grades of four stars; those from here on are all SSS.</summary>
    public const int FirstTopNumber = 24;

    /// <summary>The index within its kind.</summary>
    public required int Number { get; init; }
    public required string NameTerm { get; init; }
    public required string Picture { get; init; }
    public required int Stars { get; init; }

    /// <summary>Attack for bows, defense for ramparts, durability for cores and fortresses.</summary>
    public required LevelBonus Equipped { get; init; }

    /// <summary>The same stat as <see cref="Equipped"/>, for merely owning the item.</summary>
    public required LevelBonus Owned { get; init; }

    /// <summary>Once registered in the archives: defense penetration for bows, defense for castle parts.</summary>
    public required int ArchiveBonus { get; init; }
    public required Engraving Engraving { get; init; }

    /// <summary>The grade that rules use, 0 to 7. The last three bows are one above SSS.</summary>
    public int Rarity => DB_PlayerGameData.GetEquipRare(Number);
    public Rank Rank => (Rank)Math.Min(Rarity, (int)Rank.SSS);
    public string GradeName => Rarity > (int)Rank.SSS ? "UR" : Rank.ToString();

    /// <summary>Copies beyond the first; -1 until the item is obtained.</summary>
    public abstract DB_PrefInt Count { get; }
    public abstract DB_PrefInt Level { get; }

    /// <summary>1 once the item is engraved.</summary>
    public abstract DB_PrefInt Carving { get; }
    public abstract GearSeries Series { get; }
    public abstract bool IsOwned { get; }
    public abstract bool IsEquipped { get; }

    /// <summary>Nobody can get the bows above SSS yet.</summary>
    public bool IsDeveloping => !IsOwned && Rarity > (int)Rank.SSS;

    public int SpareCopies => Math.Max(Count.Value, 0);
    public bool IsEngraved => Carving.Value == 1;

    /// <summary>-1 while the item is not owned.</summary>
    public int EffectiveLevel => IsOwned ? Math.Max(Level.Value, 0) : -1;

    /// <summary>None below grade S.</summary>
    public ArraySegment<AbilityLine> PotentialLines => new(SavedLines, 0, DB_PlayerGameData.GetEquipAbilityMax(Rarity));

    protected abstract AbilityLine[] SavedLines { get; }
}

/// <summary>A bow.</summary>
/// <param name="equipAtk">Flat attack while equipped.</param>
/// <param name="equipAbility">While equipped, by kind: attack speed, boss damage, skill critical damage.</param>
/// <param name="haveSp">While owned, by kind: critical chance, critical damage, skill critical chance.</param>
public sealed record WeaponItemData(Weapon_type Kind, int equipAtk, float equipAbility, float haveSp) : Gear
{
    /// <summary>How grants and drops name the bow.</summary>
    public int Id => DB_PlayerGameData.SetWeapon(Kind, Number) + 1;

    /// <summary>The index among the bows of all kinds.</summary>
    public int Order => (int)Kind * DB_PlayerGameData.perWeaponNUm + Number;
    public override DB_PrefInt Count => DB_PlayerGameData.Ins.weaponCount[Order];
    public override DB_PrefInt Level => DB_PlayerGameData.Ins.Weapon_Level(Kind, Number)!;
    public override DB_PrefInt Carving => DB_PlayerGameData.Ins.GetWeaponCarving(Kind)![Number];
    public override GearSeries Series => GearSeries.Bows[(int)Kind];
    public override bool IsOwned => Level.Value >= 0;
    public override bool IsEquipped => DB_PlayerGameData.Ins.weapon.Value == DB_PlayerGameData.SetWeapon(Kind, Number);

    /// <summary>The stat that <see cref="equipAbility"/> raises.</summary>
    public StatString EquippedStat =>
        Kind switch
        {
            Weapon_type.Short_bow => StatString.AttackSpeed,
            Weapon_type.Long_bow => StatString.BossMonsterD,
            _ => StatString.SCriticalD,
        };

    /// <summary>The stat that <see cref="haveSp"/> raises.</summary>
    public StatString OwnedStat =>
        Kind switch
        {
            Weapon_type.Short_bow => StatString.CriticalP,
            Weapon_type.Long_bow => StatString.CriticalD,
            _ => StatString.SCriticalP,
        };

    protected override AbilityLine[] SavedLines => DB_PlayerGameData.Ins.Weapon_Ability(Kind, Number)!;
}

/// <summary>A castle part, with its flat values while equipped. Only a core has both.</summary>
public sealed record PartsData(Parts_type Kind, int Durability, int Defense) : Gear
{
    public override DB_PrefInt Count =>
        Kind switch
        {
            Parts_type.Core => DB_PlayerGameData.Ins.coreCount[Number],
            Parts_type.Rampart => DB_PlayerGameData.Ins.rampartCount[Number],
            _ => DB_PlayerGameData.Ins.fortressCount[Number],
        };
    public override DB_PrefInt Level => DB_PlayerGameData.Ins.Parts_Level(Kind, Number)!;
    public override DB_PrefInt Carving => DB_PlayerGameData.Ins.GetPartsCarving(Kind)![Number];
    public override GearSeries Series => GearSeries.Parts[(int)Kind];
    public override bool IsOwned => Count.Value >= 0;
    public override bool IsEquipped => CastleParts.EquippedCell(Kind).Value == Number;
    protected override AbilityLine[] SavedLines => DB_PlayerGameData.Ins.Parts_Ability(Kind, Number)!;
}

/// <summary>A bonus in percent that grows with the item's enhance level.</summary>
public readonly record struct LevelBonus(float Percent, float PerLevel)
{
    /// <summary>Counted in decimals: as floats, 3 % and 13 levels of 0.4 % would show as 8.200001 %.</summary>
    public float At(int level) => (float)((decimal)Percent + (decimal)PerLevel * level);
}

/// <summary>What an item adds once it is engraved.</summary>
public readonly record struct Engraving(StatString Stat, float Percent);
