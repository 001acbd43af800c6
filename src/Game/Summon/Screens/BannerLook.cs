/*
 * Decides how a banner looks from its class and, for gear, from its kind; the first matching case
 * in Of wins. A helper for each family builds the record: OfGear adds previews to what WithLevels
 * makes, and OfSkills adds the archer and previews to what OfJob or OfSpecial makes. Parts that a
 * family does not use stay null or empty. The texts are looked up while the record is built, so a
 * look must be built again to follow a changed count or species.
 */
using Engine;

namespace Game.Screens;

/// <summary>The picture and the words of a banner, for its page, its tab and the menu's carousel.</summary>
/// <param name="Name">The short name, for the tab.</param>
public sealed record BannerLook(string Art, string Name, string Title, string Lines)
{
    /// <summary>
    /// Used for both bows and cores, so each number has to exist in both types.
    /// </summary>
    private static readonly int[] ShownBowsAndCores = [2, 23, 24];
    private static readonly int[] ShownWalls = [0, 12, 20];
    /// <summary>
    /// Previewed on the banner for all skills; the banner of a job previews its own JobSkills
    /// instead.
    /// </summary>
    private static readonly int[] ShownCommonSkills = [1, 2, 4, 9, 10];

    /// <summary>The person at the lower left.</summary>
    public string? Host { get; init; }

    /// <summary>The companion on the pedestal.</summary>
    public int? Featured { get; init; }

    /// <summary>The job in whose clothes the archer stands in the middle.</summary>
    public int? ArcherJob { get; init; }
    /// <summary>
    /// Empty rather than null when a banner has none, so a view can go through it unchecked.
    /// </summary>
    public Reward[] Previews { get; init; } = [];

    /// <param name="species">Which one a featured banner shows; its first when null.</param>
    // csharpier-ignore
    public static BannerLook Of(SummonBanner banner, int? species = null) => banner switch
    {
        FeaturedBanner featured => OfFeatured(featured, species ?? featured.Species[0]),
        ZirerBanner => WithLevels("banner_companion", "Companions", "SummonZirerIMG", host: 3),
        SkillBanner skills => OfSkills(skills),
        { Kind: Summon_type.Weapon } =>
            OfGear("banner_bow", "BowsTab", "SummonWeaponIMG", MoneyVisualType.Short_bow, ShownBowsAndCores),
        { Kind: Summon_type.Core } =>
            OfGear("banner_core", "ItemCore", "SummonCoreIMG", MoneyVisualType.Core, ShownBowsAndCores),
        { Kind: Summon_type.Rampart } =>
            OfGear("banner_rampart", "ItemRampart", "SummonRampartIMG", MoneyVisualType.Rampart, ShownWalls),
        _ => OfGear("banner_fortress", "ItemFortress", "SummonCastleIMG", MoneyVisualType.Fortress, ShownWalls),
    };

    /// <summary>
    /// Apart from Gear, the name of the enum member is itself the text key, so renaming a member
    /// changes which text is looked up.
    /// </summary>
    public static string NameOf(SummonBlock block) =>
        Texts.Get(block == SummonBlock.Gear ? "Equipment" : block.ToString());

    /// <summary>
    /// The number of the host is padded to two digits: 3 gives ui_character_NPC_03.
    /// </summary>
    private static BannerLook WithLevels(string art, string name, string title, int host) =>
        new(art, Texts.Get(name), Texts.Get(title), Texts.Get("SummonLvRewardInfo"))
        {
            Host = $"ui_character_NPC_{host:00}",
        };

    /// <summary>
    /// Copies the look with levels, so that gear shares its lines, and sets only the previews on
    /// the copy.
    /// </summary>
    private static BannerLook OfGear(string art, string name, string title, MoneyVisualType type, int[] shown) =>
        WithLevels(art, name, title, host: 1) with
        {
            Previews = [.. shown.Select(number => new Reward(type, 0, number))],
        };

    private static BannerLook OfFeatured(FeaturedBanner banner, int species)
    {
        // The lookups for name, element and picture take a companion's number, not its species.
        var number = ZirerDatabase.GetSSSNumber(species);
        // A reissue banner lists all its species, so its name stays the same whichever one is
        // shown. The other families are named after the shown companion, by its element or its own
        // name.
        var name = banner.Family switch
        {
            FeaturedKind.Attribute => Texts.Get($"Element{ZirerDatabase.GetZirerType(number)}"),
            FeaturedKind.Reissue => Phrases.List(
                banner.Species.Select(ZirerDatabase.GetSSSNumber).Select(Zirers.ZirerName)
            ),
            _ => Zirers.ZirerName(number),
        };
        // Only an attribute banner wraps the name in a longer title; for the others the tab and
        // the heading read the same.
        var title = banner.Family == FeaturedKind.Attribute ? Texts.Format("SummonElementTitle", name) : name;
        var lines = Join(Texts.Get("PickupSummonInfo"), Texts.Get("FeaturedRewardsInfo"));
        return new("banner_pickup", name, title, lines) { Featured = number };
    }

    private static BannerLook OfSkills(SkillBanner banner)
    {
        // Job 0 stands for the banner of all skills. It returns early, since it has a host in
        // place of an archer and no job name to look up.
        if (banner.Job == 0)
        {
            var lines = Join(Texts.Get("TotalSkillSummonInfo"), Texts.Get("LimitGetInfo"));
            return new("banner_skill", Texts.Get("SummonAllSkills"), Texts.Get("SkillSummonTotalIMG"), lines)
            {
                Host = "ui_character_NPC_05",
                Previews = TopSkills(ShownCommonSkills),
            };
        }
        var job = JobTexts.NameOf(banner.Job);
        var look = banner.IsSpecial ? OfSpecial(banner, job) : OfJob(job);
        // Added here for both looks, so that OfJob and OfSpecial only differ in art and words.
        return look with { ArcherJob = banner.Job, Previews = TopSkills(banner.JobSkills) };
    }

    private static BannerLook OfJob(string job) =>
        new(
            "banner_job",
            job,
            Texts.Format("SkillSummonJobTitle", job),
            Join(Texts.Get("JobSkillSummonInfo"), Texts.Get("LimitGetInfo"))
        );

    private static BannerLook OfSpecial(SkillBanner banner, string job)
    {
        var title = Texts.Format("SkillSummonSpecialTitle", job);
        // The count of draws that are left is written into the text now; after a draw, only a new
        // look shows the new count.
        var lines = Join(
            Texts.Format("SpecialSummonInfo", job, SkillBanner.GuaranteeEvery),
            Texts.Get("SpecialSummonInfo2"),
            Texts.Format("SpecialSummonCountInfo", banner.DrawsToGuarantee)
        );
        return new("banner_special", title, title, lines);
    }

    private static string Join(params string[] lines) => string.Join('\n', lines);

    /// <summary>
    /// Each skill is previewed as its SSS version. SummonBannerView relies on that when it puts a
    /// lock on those without the top rank.
    /// </summary>
    private static Reward[] TopSkills(IEnumerable<int> skills) =>
        [.. skills.Select(skill => new Reward(MoneyVisualType.SkillSSS, 0, skill))];
}
