using static Game.RedDotKey;

namespace Game;

/// <summary>The badges of free summons and of level rewards.</summary>
public sealed class SummonBadges : BadgeSet
{
    /// <summary>The nodes of a banner's tab, free summon and level rewards; NULL where it has no such thing.</summary>
    // csharpier-ignore
    public static (RedDotKey Tab, RedDotKey Ad, RedDotKey Rewards) KeysOf(SummonBanner banner) => banner.Id switch
    {
        Mini_Summon_type.Total_skill => (SUMMON_SKILL_ADS, SUMMON_SKILL_ADS, NULL),
        Mini_Summon_type.Weapon => (SUMMON_SELECT_EQUIP_WEAPON, SUMMON_WEAPON_ADS, SUMMON_SELECT_EQUIP_WEAPON_REWARD),
        Mini_Summon_type.Core => (SUMMON_SELECT_EQUIP_CORE, SUMMON_CORE_ADS, SUMMON_SELECT_EQUIP_CORE_REWARD),
        Mini_Summon_type.Barrier =>
            (SUMMON_SELECT_EQUIP_RAMPART, SUMMON_RAMPART_ADS, SUMMON_SELECT_EQUIP_RAMPART_REWARD),
        Mini_Summon_type.Fortress =>
            (SUMMON_SELECT_EQUIP_FORTRESS, SUMMON_FORTRESS_ADS, SUMMON_SELECT_EQUIP_FORTRESS_REWARD),
        Mini_Summon_type.Normal_zirer =>
            (SUMMON_SELECT_ZIRER_NORMAL, SUMMON_ZIRER_ADS, SUMMON_SELECT_ZIRER_NORMAL_REWARD),
        _ => (NULL, NULL, banner is FeaturedBanner ? SUMMON_SELECT_ZIRER_NORMAL_REWARD : NULL),
    };

    public override void Register(RedDotManager badges)
    {
        foreach (var banner in SummonBanners.All.Where(banner => banner.AdDraws != null))
        {
            var (_, ad, rewards) = KeysOf(banner);
            badges.RegisterCondition(ad, () => IsIntroduced(banner.Kind) && AdSummons.IsReady(banner.Kind));
            if (banner.Levels is { } levels)
                badges.RegisterCondition(rewards, () => IsIntroduced(banner.Kind) && levels.CanClaim);
        }
        foreach (var banner in SummonBanners.All.OfType<FeaturedBanner>())
        {
            badges.RegisterCondition(
                banner.BadgeKey,
                () => banner.IsLevelReached && banner.OwnLevel.CanClaim && banner.IsOffered
            );
        }
    }

    // Companions and cores may be summoned a little earlier, but first the guide shows what to do with them.
    private static bool IsIntroduced(Summon_type kind) =>
        kind switch
        {
            Summon_type.Weapon => Unlocks.IsOpen(Feature.GearSummon),
            Summon_type.Core => Unlocks.HasReached(68),
            Summon_type.Zirer => Unlocks.HasReached(63),
            Summon_type.Skill => Jobs.Tier > 0,
            _ => CastleParts.AreWallsOpen,
        };
}
