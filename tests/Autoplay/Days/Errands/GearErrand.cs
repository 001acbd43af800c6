using Game;

namespace Autoplay;

/// <summary>Merges bows and castle parts, equips the best and enhances them; raises the sub-arrows.</summary>
internal sealed class GearErrand(Hand hand) : Errand(hand)
{
    private const int MostArrowSteps = 4;

    /// <summary>What is worn, and what will be after some levels.</summary>
    public static IEnumerable<Gear> WorthRaising =>
        ArrowData.AllGear.Where(gear =>
            GearBadges.IsWorthRaising(gear) && (gear.Series.IsBow || CastleParts.OpenKinds.Contains(gear.Series))
        );

    protected override void Do()
    {
        Merge("bowsTab", GearSeries.Bows);
        EnhanceNext(Bows.Next);
        Equip(Bows.Best);
        Enhance(Bows.InHand);
        Merge("partsTab", GearSeries.Parts);
        foreach (var kind in CastleParts.OpenKinds.Where(OpenTab))
        {
            EnhanceNext(kind.Next);
            Equip(kind.Best);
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

    private void Equip(Gear? gear)
    {
        if (gear is { IsOwned: true, IsEquipped: false } && Select(gear))
            Click("equipButton");
    }

    private bool OpenTab(GearSeries kind) => Click(TabOf(kind));

    private void EnhanceNext(Gear? next)
    {
        if (next != null && GearBadges.SuggestsEnhance(next))
            Enhance(next);
    }

    private void Enhance(Gear? gear)
    {
        if (gear == null || !Select(gear) || !Click("manageButton"))
            return;
        Click("engraveButton");
        Hold("enhanceButton");
    }
}
