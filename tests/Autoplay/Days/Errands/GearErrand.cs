using Game;

namespace Autoplay;

/// <summary>Merges bows and castle parts, equips the best and enhances them; raises the sub-arrows.</summary>
internal sealed class GearErrand(Hand hand) : Errand(hand)
{
    private const int MostArrowSteps = 4;

    // From here on damage decides, so gear stays worn until the stronger one has as many of the best potentials.
    private const int FirstStageOfDamage = 940;

    // Measured in late stages, in shares of an ordinary arrow's damage.
    private const double OtherDamage = 10;
    private const double LongBowTargets = 4;

    /// <summary>The best bow, and the strongest castle part of each kind. They may not be worn yet.</summary>
    public static IEnumerable<Gear> Strongest =>
        [BestBow, .. CastleParts.OpenKinds.Select(kind => kind.BestOwned).OfType<Gear>()];

    // The button that equips the best bow minds only its number: it would trade a long bow for a weaker short one.
    private static WeaponItemData BestBow =>
        GearSeries.Bows.SelectMany(series => series.All).Cast<WeaponItemData>().MaxBy(Worth)!;

    protected override void Do()
    {
        Merge("bowsTab", GearSeries.Bows);
        Equip(BestBow, Bows.InHand);
        Enhance(Bows.InHand);
        Merge("partsTab", GearSeries.Parts);
        foreach (var kind in CastleParts.OpenKinds.Where(OpenTab))
        {
            Equip(kind.BestOwned, kind.Equipped);
            Enhance(kind.Equipped);
        }
        if (Open("popupButtonController/equip", "subArrowTab"))
        {
            // All five count for the archer, and the lowest are the cheapest.
            foreach (var number in Enumerable.Range(0, SubArrows.Count).OrderBy(SubArrows.Level))
            {
                if (Click($"arrow{number}"))
                    Repeat(MostArrowSteps, () => Hold("raiseButton"));
            }
        }
    }

    /// <summary>Engraves what it can, since an engraving counts for good, and merges all other copies upwards.</summary>
    private void Merge(string tab, IReadOnlyList<GearSeries> kinds)
    {
        Open("popupButtonController/equip", tab);
        foreach (var kind in kinds.Where(OpenTab))
        {
            foreach (var gear in kind.All.Where(GearMerging.CanEngrave))
            {
                if (Click($"item{gear.Number}") && Click("manageButton"))
                    Click("engraveButton");
            }
            if (Click($"item{GearMerging.LastOrdinaryNumber}"))
                Click("mergeUpToButton");
        }
    }

    private void Equip(Gear? gear, Gear? worn)
    {
        if (
            gear is { IsOwned: true, IsEquipped: false }
            && (Data.clearStage.Value < FirstStageOfDamage || BestLines(gear) >= BestLines(worn))
            && Select(gear)
        )
            Click("equipButton");

        static int BestLines(Gear? gear) => gear?.PotentialLines.Count(PotentialErrand.IsBest) ?? 0;
    }

    /// <summary>With the levels that can be paid for now: the last ones of a rare bow take weeks of stones.</summary>
    private static double Worth(WeaponItemData bow)
    {
        if (!bow.IsOwned)
            return 0;
        var level = bow.EffectiveLevel;
        while (
            level < GearEnhancement.MaxLevel(bow) && GearEnhancement.CostOf(bow, level + 1 - bow.EffectiveLevel).CanPay
        )
            level++;
        var struck = bow.Kind == Define.Weapon_type.Long_bow ? LongBowTargets : 1;
        return bow.Equipped.At(level) * (OtherDamage + struck * ArrowData.HeavyAttack(bow).damagePer);
    }

    private bool OpenTab(GearSeries kind) => Click(TabOf(kind));

    private void Enhance(Gear? worn)
    {
        if (worn == null || !Select(worn) || !Click("manageButton"))
            return;
        Click("engraveButton");
        Hold("enhanceButton");
    }
}
