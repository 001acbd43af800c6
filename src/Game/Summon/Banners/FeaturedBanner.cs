using Engine;

namespace Game;

/// <summary>The numbers are those of the server's settings.</summary>
public enum FeaturedKind
{
    Pickup,
    Attribute,
    Reissue,
}

/// <summary>A banner on which the server features some species: every second top result is one of them.</summary>
public sealed class FeaturedBanner : ZirerBanner
{
    /// <summary>The first summon level, from 0, at which the top rank can be drawn.</summary>
    public const int OpeningLevel = 5;

    private readonly int slot;
    private readonly DB_PrefInt countedSeason;
    private readonly DB_PrefInt countedSpecies;

    /// <param name="countedSeason">The season that the draws belong to.</param>
    /// <param name="countedSpecies">The species that this season rewards with; -1 while unknown.</param>
    public FeaturedBanner(
        FeaturedKind family,
        int slot,
        DB_PrefInt draws,
        DB_PrefInt claimed,
        DB_PrefInt countedSeason,
        DB_PrefInt countedSpecies
    )
    {
        Family = family;
        this.slot = slot;
        this.countedSeason = countedSeason;
        this.countedSpecies = countedSpecies;
        OwnLevel = new(draws, claimed, () => RewardedSpecies);
    }

    public FeaturedKind Family { get; }
    public BannerLevel OwnLevel { get; }
    public string BadgeKey => $"SUMMON_SELECT_ZIRER_{Family.ToString().ToUpperInvariant()}_{slot}";

    /// <summary>Numbers in the setting that are no species are left out.</summary>
    public List<int> Species =>
        PickupBanners
            .GetPickUpInts((int)Family, slot)
            .FindAll(species => species >= 0 && species < ZirerDatabase.GetGroupNumber(ZirerDatabase.ZirerTotalCount));

    /// <summary>Null for a banner without an end.</summary>
    public long? SecondsLeft =>
        QVGameSetting.Ins.GetSummonZirerTime((int)Family, slot) == ""
            ? null
            : (long)Math.Ceiling(PickupBanners.GetPickUpTimes(slot, (int)Family));

    public bool IsLevelReached => Level >= OpeningLevel;
    public override bool IsOffered => Species.Count > 0;

    public override string? ClosedBecause =>
        !IsOffered || SecondsLeft <= 0 ? Texts.Get("SummonTableSet")
        : !IsLevelReached ? Texts.Format("SummonOpensAtLevel", OpeningLevel + 1)
        : null;

    private bool HasSeasonEnded =>
        countedSeason.Value != 0 && countedSeason.Value != DB_PlayerGameData.SeasonHash((int)Family, slot);

    private int RewardedSpecies =>
        HasSeasonEnded && countedSpecies.Value >= 0 ? countedSpecies.Value : Species.FirstOrDefault(slot);

    /// <summary>
    /// Pays what the ended seasons have earned and nobody has claimed, and starts the counters of the new ones. Returns
    /// what was given.
    /// </summary>
    public static List<Reward> StartSeasons()
    {
        FeaturedBanner[] banners = [.. SummonBanners.All.OfType<FeaturedBanner>()];
        List<Reward> given =
        [
            .. banners.Where(banner => banner.HasSeasonEnded).SelectMany(banner => banner.OwnLevel.ClaimAll()),
        ];
        if (DB_PlayerGameData.Ins.CheckPickupSeasonReset())
            RedDotManager.Instance.ForceEvaluateAll(RedDotType.SummonRewardChange);
        foreach (var banner in banners.Where(banner => banner.IsOffered))
            banner.countedSpecies.Value = banner.Species[0];
        return given;
    }

    /// <summary>One of the featured species, by unseeded chance.</summary>
    public int AnySpecies()
    {
        var species = Species;
        return species[Chance.Int(0, species.Count)];
    }

    protected override void Count(SummonPayment payment)
    {
        base.Count(payment);
        OwnLevel.CountDraw();
    }

    protected override int DrawSpecies(Rank rank)
    {
        var featured = AnySpecies();
        if (rank < Rank.SSS)
            return DrawStandard(added: featured);
        return Seed.Int(0, 2) == 0 ? featured : DrawStandard();
    }
}
