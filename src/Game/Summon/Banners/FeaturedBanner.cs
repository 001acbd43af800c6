using Engine;
using static Game.Define;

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

    public FeaturedBanner(FeaturedKind family, int slot, DB_PrefInt draws, DB_PrefInt claimed)
    {
        Family = family;
        this.slot = slot;
        OwnLevel = new(draws, claimed, () => Species.FirstOrDefault(-1));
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
            : (long)Math.Ceiling(PickupBanners.GetPickUpTimes(slot));

    public bool IsLevelReached => Level >= OpeningLevel;
    public override bool IsOffered => Species.Count > 0;

    public override string? ClosedBecause =>
        !IsOffered || SecondsLeft <= 0 ? Texts.Get("SummonTableSet")
        : !IsLevelReached ? Texts.Format("SummonOpensAtLevel", OpeningLevel + 1)
        : null;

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
