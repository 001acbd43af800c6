/*
 * Builds the summon banners and ties each to its ticket, chances, seed and saved counters. The
 * constructor joins the skill, gear and companion banners into one array, whose order lets Of use
 * an id as an index. Offered filters and sorts that array for a page of the screen. The questions
 * about locks and tickets are passed on to the banners when asked, so the answers follow the saved
 * state of that moment. Some banners share a cell or a KindLevel, and a draw on one then counts
 * for the others too.
 */
using Engine;
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>The table of all banners, with the saved cells of each.</summary>
public sealed class SummonBanners
{
    /// <summary>
    /// The distance between the ticket numbers of two neighbouring jobs: for i = 2, the third job,
    /// the ticket is SkillSummonTicket1_Ranger + 20.
    /// </summary>
    private const int TicketNumberStep = 10;

    /// <summary>
    /// Set by its initializer, which runs before the constructor body, because the three banner
    /// methods read it from there.
    /// </summary>
    private readonly DB_PlayerGameData data = DB_PlayerGameData.Ins;
    private readonly SummonBanner[] banners;

    /// <summary>
    /// The order must match the values of Mini_Summon_type. A banner put in the middle or a group
    /// that moves shifts those behind it, and Of would then return another banner than the one
    /// asked for.
    /// </summary>
    public SummonBanners() => banners = [.. SkillBanners(), .. GearBanners(), .. ZirerBanners()];

    /// <summary>In the order of their ids.</summary>
    public static IReadOnlyList<SummonBanner> All => App.Current.Shared<SummonBanners>().banners;

    /// <summary>
    /// The id is the position itself, without a search; one beyond the end of the list throws.
    /// </summary>
    public static SummonBanner Of(Mini_Summon_type id) => All[(int)id];

    /// <summary>In the order of their tabs: banners with an end come last, the latest end first.</summary>
    public static List<SummonBanner> Offered(SummonBlock block) =>
        [
            .. All.Where(banner => banner.Block == block && banner.IsOffered)
                .OrderByDescending(banner => (banner as FeaturedBanner)?.SecondsLeft ?? long.MaxValue),
        ];

    /// <summary>A block opens with its first banner.</summary>
    public static string? WhyLocked(SummonBlock block) => Offered(block)[0].LockedBecause;

    /// <summary>Why a ticket pays for no summon yet; null for one that does, and for any other item.</summary>
    public static string? WhyUseless(MoneyVisualType ticket)
    {
        // Several banners can take the same ticket, so each offered one adds its reason. A null in
        // the list stands for a banner that is neither locked nor closed.
        var reasons = All.Where(banner => banner.Ticket == ticket && banner.IsOffered)
            .Select(banner => banner.LockedBecause ?? banner.ClosedBecause)
            .ToList();
        // One usable banner is enough to make the ticket useful, whatever the others say. An item
        // that no offered banner takes leaves the list empty, and FirstOrDefault then gives null
        // as well. Otherwise the first reason in the order of the ids is returned.
        return reasons.Contains(null) ? null : reasons.FirstOrDefault();
    }

    /// <summary>The companion banner to show first: a featured one as soon as the player may draw from it.</summary>
    public static SummonBanner LeadingCompanions() =>
        Offered(SummonBlock.Companions)
            .OfType<FeaturedBanner>()
            .Where(banner => banner.ClosedBecause == null)
            .MinBy(banner => banner.Family)
        ?? Of(Mini_Summon_type.Normal_zirer);

    // csharpier-ignore
    private IEnumerable<SummonBanner> SkillBanners()
    {
        (RandomSeed Plain, RandomSeed Special)[] seeds =
        [
            (data.job1SkillSummonSeed, data.job1SpSkillSummonSeed),
            (data.job2SkillSummonSeed, data.job2SpSkillSummonSeed),
            (data.job3SkillSummonSeed, data.job3SpSkillSummonSeed),
            (data.job4SkillSummonSeed, data.job4SpSkillSummonSeed),
            (data.job5SkillSummonSeed, data.job5SpSkillSummonSeed),
            (data.job6SkillSummonSeed, data.job6SpSkillSummonSeed),
            (data.job7SkillSummonSeed, data.job7SpSkillSummonSeed),
        ];
        // The skill banners set no Levels, so their Level stays 0. This is the only one of them
        // with AdDraws; AdSummons.RefusedBecause turns the others away.
        yield return new SkillBanner(job: 0, isSpecial: false)
        {
            Id = Mini_Summon_type.Total_skill, Kind = Summon_type.Skill, Chances = GradeTable.Skills,
            Seed = data.skillSummonSeed, Ticket = SkillNormalSummonTicket, TicketDraws = [data.totalSkillTicketCount],
            DiamondDraws = data.totalSkillDiaCount, AdDraws = data.adsTSkillTotalCount,
        };
        // The index starts at 0 and the jobs at 1: saved lists are read at i, while the banner
        // gets job i + 1. Each job yields its plain banner and then its special one, hence the
        // step of 2 in the ids. For i = 2 these are T1_skill + 4 and T1S_skill + 4.
        foreach (var (i, seed) in seeds.Index())
        {
            yield return new SkillBanner(job: i + 1, isSpecial: false)
            {
                Id = Mini_Summon_type.T1_skill + 2 * i, Kind = Summon_type.Skill, Chances = GradeTable.Skills,
                Seed = seed.Plain, Ticket = SkillSummonTicket1_Ranger + TicketNumberStep * i,
                TicketDraws = [data.skillJobTicketCount[i]], DiamondDraws = data.skillJobDiaCount[i],
            };
            // Takes diamonds only, as it has neither Ticket nor AdDraws. Its job must be at least
            // 1, because the countdown to the guaranteed skill is read at job - 1.
            yield return new SkillBanner(job: i + 1, isSpecial: true)
            {
                Id = Mini_Summon_type.T1S_skill + 2 * i, Kind = Summon_type.Skill, Chances = GradeTable.Skills,
                Seed = seed.Special, DiamondDraws = data.skillJobSpecialDiaCount[i],
            };
        }
    }

    // csharpier-ignore
    private SummonBanner[] GearBanners() =>
    [
        new GearBanner(part: null)
        {
            // Each gear banner has a KindLevel of its own, so a draw on one does not count towards
            // the level of another. Ramparts and fortresses do share a ticket: spending one raises
            // the common partTicketSpendCount and the total of the banner it was spent on.
            Id = Mini_Summon_type.Weapon, Kind = Summon_type.Weapon, Chances = GradeTable.BowsAndCores,
            Seed = data.weaponSummonSeed, Ticket = WeaponSummonTicket, TicketDraws = [data.weaponTicketSpendCount],
            DiamondDraws = data.weaponDiaCount, AdDraws = data.adsWeaponTotalCount,
            Levels = new(SummonRewardList.Weapon, data.weaponSummonLevel, data.weaponSummonExp,
                data.weaponSummonAllExp, data.weaponSummonRewardLevel),
        },
        new GearBanner(Parts_type.Core)
        {
            Id = Mini_Summon_type.Core, Kind = Summon_type.Core, Chances = GradeTable.BowsAndCores,
            Seed = data.coreSummonSeed, Ticket = CoreSummonTicket, TicketDraws = [data.coreTicketSpendCount],
            DiamondDraws = data.coreDiaCount, AdDraws = data.adsCoreTotalCount,
            Levels = new(SummonRewardList.Core, data.coreSummonLevel, data.coreSummonExp,
                data.coreSummonAllExp, data.coreSummonRewardLevel),
        },
        new GearBanner(Parts_type.Rampart)
        {
            Id = Mini_Summon_type.Barrier, Kind = Summon_type.Rampart, Chances = GradeTable.RampartsAndFortresses,
            Seed = data.rampartSummonSeed, Ticket = PartSummonTicket,
            TicketDraws = [data.partTicketSpendCount, data.rampartTicketCount],
            DiamondDraws = data.rampartDiaCount, AdDraws = data.adsRampartTotalCount,
            Levels = new(SummonRewardList.Rampart, data.rampartSummonLevel, data.rampartSummonExp,
                data.rampartSummonAllExp, data.rampartSummonRewardLevel),
        },
        new GearBanner(Parts_type.Fortress)
        {
            Id = Mini_Summon_type.Fortress, Kind = Summon_type.Fortress, Chances = GradeTable.RampartsAndFortresses,
            Seed = data.fortressSummonSeed, Ticket = PartSummonTicket,
            TicketDraws = [data.partTicketSpendCount, data.fortressTicketCount],
            DiamondDraws = data.fortressDiaCount, AdDraws = data.adsFortressTotalCount,
            Levels = new(SummonRewardList.Fortress, data.fortressSummonLevel, data.fortressSummonExp,
                data.fortressSummonAllExp, data.fortressSummonRewardLevel),
        },
    ];

    // csharpier-ignore
    private SummonBanner[] ZirerBanners()
    {
        // One object for all companion banners, so a draw on any of them counts towards the same
        // level. Draws on the normal banner thus help to open the featured ones, which compare
        // this level with OpeningLevel. Their OwnLevel is separate and counts for a single slot.
        KindLevel levels = new(SummonRewardList.Zirer, data.zirerSummonLevel, data.zirerSummonExp,
            data.zirerSummonAllExp, data.zirerSummonRewardLevel);
        return
        [
            new ZirerBanner
            {
                // Has no end, so Offered sorts it as long.MaxValue. The sort is stable, which
                // keeps it ahead of featured banners without an end, as they come later in the
                // array.
                Id = Mini_Summon_type.Normal_zirer, Kind = Summon_type.Zirer, Chances = GradeTable.Companions,
                Seed = data.zirerSummonSeed, Ticket = ZirerSummonTicket, TicketDraws = [data.zirerNorTicketSpendCount],
                DiamondDraws = data.normalZirerDiaCount, AdDraws = data.adsZirerTotalCount, Levels = levels,
            },
            .. Featured(FeaturedKind.Pickup, Mini_Summon_type.Pick1_zirer,
                data.zirerPickupCount, data.zirerPickupRewardCount, data.zirerPickupKey, data.zirerPickupSpecies,
                data.pickup1SummonSeed, data.pickup2SummonSeed, data.pickup3SummonSeed, data.pickup4SummonSeed,
                data.pickup5SummonSeed, data.pickup6SummonSeed, data.pickup7SummonSeed, data.pickup8SummonSeed,
                data.pickup9SummonSeed, data.pickup10SummonSeed),
            .. Featured(FeaturedKind.Attribute, Mini_Summon_type.Attribute_fire_zirer,
                data.zirerAttributeCount, data.zirerAttributeRewardCount, data.zirerAttributeKey, data.zirerAttributeSpecies,
                data.attribute1SummonSeed, data.attribute2SummonSeed, data.attribute3SummonSeed,
                data.attribute4SummonSeed, data.attribute5SummonSeed, data.attribute6SummonSeed),
            .. Featured(FeaturedKind.Reissue, Mini_Summon_type.Reissue_zirer1,
                data.zirerReissueCount, data.zirerReissueRewardCount, data.zirerReissueKey, data.zirerReissueSpecies,
                data.reissue1SummonSeed, data.reissue2SummonSeed, data.reissue3SummonSeed, data.reissue4SummonSeed,
                data.reissue5SummonSeed, data.reissue6SummonSeed, data.reissue7SummonSeed, data.reissue8SummonSeed,
                data.reissue9SummonSeed, data.reissue10SummonSeed),
        ];

        // Makes one banner for each seed, so the seeds decide how many slots a family has. The
        // four saved arrays need an entry for each slot, or the constructor throws. Slots count
        // from 0 and are added to the first id: the fourth Pickup banner has slot 3 and the id
        // Pick1_zirer + 3. Another seed therefore needs another id at the end of its family. The
        // families share one ticket and the totals of tickets and diamonds, but draws, claims,
        // season and species are kept for each slot.
        IEnumerable<SummonBanner> Featured(
            FeaturedKind family, Mini_Summon_type first, DB_PrefInt[] draws, DB_PrefInt[] claimed,
            DB_PrefInt[] seasons, DB_PrefInt[] species, params RandomSeed[] seeds) =>
            seeds.Select((seed, slot) => new FeaturedBanner(
                family, slot, draws[slot], claimed[slot], seasons[slot], species[slot])
            {
                Id = first + slot, Kind = Summon_type.Zirer, Chances = GradeTable.Companions, Seed = seed,
                Ticket = PickupZirerSummonTicket, TicketDraws = [data.zirerPicTicketSpendCount],
                DiamondDraws = data.pickupZirerDiaCount, Levels = levels,
            });
    }
}
