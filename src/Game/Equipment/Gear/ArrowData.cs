using System.Collections.Immutable;

namespace Game;

/// <summary>The catalogue of bows, castle parts and skills. A lookup outside a table gives null.</summary>
public static class ArrowData
{
    public const int SkillsPerBowKind = 6;
    private const int Tiers = 11;

    private static readonly WeaponItemData[][] Bows =
    [
        BowTable.Build(Weapon_type.Short_bow),
        BowTable.Build(Weapon_type.Long_bow),
        BowTable.Build(Weapon_type.Magic_bow),
    ];
    private static readonly PartsData[][] CastleParts =
    [
        CastlePartTable.Build(Parts_type.Core),
        CastlePartTable.Build(Parts_type.Rampart),
        CastlePartTable.Build(Parts_type.Fortress),
    ];

    // By bow kind, then by grade.
    // csharpier-ignore
    private static readonly WeaponPowerArrowData[][] HeavyAttacks =
    [
        [new(1.05f),   new(1.1f),    new(1.2f),    new(1.4f),    new(1.6f),    new(2),    new(2.5f)],
        [new(2.5f),    new(2.6f),    new(2.7f),    new(2.8f),    new(3.5f),    new(4),    new(5)],
        [new(1.4f, 2), new(1.6f, 2), new(1.8f, 2), new(2.2f, 3), new(2.6f, 3), new(3, 4), new(3.5f, 5)],
    ];

    public static IReadOnlyList<SkillArrowItemData> skillArrowItemDatas => SkillArrowItemData.Table;
    public static IReadOnlyList<WeaponSkillData> weaponSkillDatas => WeaponSkillData.Table;
    public static IReadOnlyList<string> tierImg { get; } =
    [.. Enumerable.Range(0, Tiers).Select(tier => $"ui_icon_tier_grade_{tier:00}")];

    /// <summary>Every bow, then every castle part.</summary>
    public static ImmutableArray<Gear> AllGear { get; } =
    [.. Bows.SelectMany(kind => kind), .. CastleParts.SelectMany(kind => kind)];

    public static IReadOnlyList<WeaponItemData>? WeaponDataGet(Weapon_type kind) => At(Bows, (int)kind);

    public static IReadOnlyList<PartsData>? PartsDataGet(Parts_type kind) => At(CastleParts, (int)kind);

    public static IReadOnlyList<WeaponPowerArrowData>? WeaponPowerDataGet(Weapon_type kind) =>
        At(HeavyAttacks, (int)kind);

    public static WeaponItemData? Bow(Weapon_type kind, int number) => At(WeaponDataGet(kind), number);

    public static PartsData? CastlePart(Parts_type kind, int number) => At(PartsDataGet(kind), number);

    /// <summary>The bows above SSS have no row: their heavy attack is a plain hit.</summary>
    public static WeaponPowerArrowData HeavyAttack(WeaponItemData bow) =>
        At(WeaponPowerDataGet(bow.Kind), bow.Rarity) ?? WeaponPowerArrowData.Plain;

    public static WeaponSkillData? WeaponSkill(WeaponItemData bow) =>
        bow.Number < Gear.FirstTopNumber
            ? null
            : weaponSkillDatas[(int)bow.Kind * SkillsPerBowKind + bow.Number - Gear.FirstTopNumber];

    public static WeaponItemData BowOf(WeaponSkillData skill)
    {
        var (kind, place) = Math.DivRem(skill.num, SkillsPerBowKind);
        return Bow((Weapon_type)kind, Gear.FirstTopNumber + place)!;
    }

    private static T? At<T>(IReadOnlyList<T>? rows, int index)
        where T : class => rows != null && index >= 0 && index < rows.Count ? rows[index] : null;
}

/// <summary>The heavy attack of a bow kind at one grade.</summary>
/// <param name="damagePer">A factor: 1.05 is 105 %.</param>
public sealed record WeaponPowerArrowData(float damagePer, int bounceTimes = 0)
{
    public static WeaponPowerArrowData Plain { get; } = new(1);
}
