using static Game.RedDotKey;

namespace Game;

/// <summary>The entries of one kind of bow, one element, and so on.</summary>
/// <param name="Badge">Lit while one of them can be registered.</param>
public sealed record BookSection(RedDotKey Badge, Func<IEnumerable<BookEntry>> Entries)
{
    public bool HasCollectable => Entries().Any(entry => entry.IsCollectable);
}

/// <summary>A collection in which the player registers what they own, for diamonds and often a stat.</summary>
public sealed record Book(RedDotType Badges, DiaGainSource Source, IReadOnlyList<BookSection> Sections)
{
    public static Book Bows { get; } =
        OfGear(RedDotType.TerritoryArchivesWeaponChange, TERRITORY_CENTRAL_ARCHIVES_WEAPON_SHORT, GearSeries.Bows);

    public static Book CastleParts { get; } =
        OfGear(RedDotType.TerritoryArchivesPartsChange, TERRITORY_CENTRAL_ARCHIVES_PARTS_CORE, GearSeries.Parts);

    public static Book Companions { get; } =
        new(
            RedDotType.TerritoryArchivesZirerChange,
            DiaGainSource.Archive,
            [.. Enum.GetValues<ZirerType>().Select(OfElement)]
        );

    public static Book Skills { get; } =
        new(
            RedDotType.TerritoryArchivesSkillChange,
            DiaGainSource.Archive,
            [
                new(
                    TERRITORY_CENTRAL_ARCHIVES_SKILL_ALL_BUTTON,
                    () =>
                        ArrowData
                            .skillArrowItemDatas.Where(skill => !SkillArrows.IsDeveloping(skill.Index))
                            .Select(skill => new SkillEntry(skill.Index))
                ),
            ]
        );

    /// <summary>This one lies in the lab, and does not count for the archives.</summary>
    public static Book RelicCollection { get; } =
        new(
            RedDotType.TerritoryRelicChange,
            DiaGainSource.Relic,
            [new(TERRITORY_RESEARCH_LAB_RELIC, () => Relics.Table.Select((_, number) => new RelicEntry(number)))]
        );

    public IEnumerable<BookEntry> Entries => Sections.SelectMany(section => section.Entries());

    /// <summary>Registers those of the entries that can be, and returns the diamonds paid for them.</summary>
    public List<Reward> Register(params IEnumerable<BookEntry> entries)
    {
        var diamonds = 0;
        foreach (var entry in entries.Where(entry => entry.IsCollectable))
        {
            entry.Registration.Value = 1;
            diamonds += entry.Diamonds;
        }
        if (diamonds == 0)
            return [];
        var given = Rewards.Pay(new Reward(MoneyVisualType.Diamond, diamonds), Source);
        Archives.Announce(Badges);
        return given;
    }

    private static Book OfGear(RedDotType badges, RedDotKey firstKey, IReadOnlyList<GearSeries> kinds) =>
        new(
            badges,
            DiaGainSource.Archive,
            [
                .. kinds.Select(
                    (kind, i) =>
                        new BookSection(
                            firstKey + i,
                            () => kind.All.Where(gear => !gear.IsDeveloping).Select(gear => new GearEntry(gear))
                        )
                ),
            ]
        );

    private static BookSection OfElement(ZirerType element) =>
        new(
            TERRITORY_CENTRAL_ARCHIVES_ZIRER_FIRE + (int)element,
            () => ZirerDatabase.Instance.GetReleasedZirerNumbers(element).Select(number => new ZirerEntry(number))
        );
}
