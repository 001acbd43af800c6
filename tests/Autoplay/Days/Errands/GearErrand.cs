using Game;
using Game.Screens;

namespace Autoplay;

/// <summary>Merges bows and castle parts, equips the best and enhances them; raises the sub-arrow.</summary>
internal sealed class GearErrand(Hand hand) : Errand(hand)
{
    private const int MostArrowSteps = 4;

    private static readonly string[] Kinds = ["kindTab0", "kindTab1", "kindTab2"];

    protected override void Do()
    {
        Merge("bowsTab", GearSeries.Bows);
        EquipBow();
        Enhance();
        Merge("partsTab", GearSeries.Parts);
        Click("autoEquipButton");
        foreach (var _ in Kinds.Take(CastleParts.AreWallsOpen ? Kinds.Length : 1).Where(Click))
            Enhance();
        if (Open("popupButtonController/equip", "subArrowTab"))
            Repeat(MostArrowSteps, () => Hold("raiseButton"));
    }

    /// <summary>Engraves what it can, since an engraving counts for good, and merges all other copies upwards.</summary>
    private void Merge(string tab, IReadOnlyList<GearSeries> kinds)
    {
        Open("popupButtonController/equip", tab);
        foreach (var (_, series) in Kinds.Zip(kinds).Where(each => Click(each.First)))
        {
            foreach (var gear in series.All.Where(GearMerging.CanEngrave))
            {
                if (Click($"item{gear.Number}") && Click("manageButton"))
                    Click("engraveButton");
            }
            if (Click($"item{GearMerging.LastOrdinaryNumber}"))
                Click("mergeUpToButton");
        }
    }

    // The button that equips the best bow minds only its number: it would trade a long bow for a weaker short one.
    private void EquipBow()
    {
        var best = GearSeries
            .Bows.SelectMany(series => series.All)
            .Cast<WeaponItemData>()
            .Where(bow => bow.IsOwned)
            .MaxBy(bow => bow.Equipped.At(GearEnhancement.MaxLevel(bow)) * (2 + ArrowData.HeavyAttack(bow).damagePer));
        if (best is { IsEquipped: false } && Click(Kinds[(int)best.Kind]) && Click($"item{best.Number}"))
            Click("equipButton");
    }

    private void Enhance()
    {
        var page = Sight.All<GearPage>().Single();
        var worn = page.Selected is WeaponItemData ? Bows.InHand : page.Selected.Series.Equipped;
        if (
            worn == null
            || !Click(Kinds[page.Kinds.ToList().IndexOf(worn.Series)])
            || !Click($"item{worn.Number}")
            || !Click("manageButton")
        )
            return;
        Click("engraveButton");
        Hold("enhanceButton");
    }
}
