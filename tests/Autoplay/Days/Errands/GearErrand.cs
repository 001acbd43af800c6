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
        MergeAndEquip("bowsTab");
        Enhance();
        MergeAndEquip("partsTab");
        foreach (var _ in Kinds.Take(CastleParts.AreWallsOpen ? Kinds.Length : 1).Where(Click))
            Enhance();
        if (Open("popupButtonController/equip", "subArrowTab"))
            Repeat(MostArrowSteps, () => Hold("raiseButton"));
    }

    private void MergeAndEquip(string tab)
    {
        Open("popupButtonController/equip", tab);
        foreach (var _ in Kinds.Where(Click))
            Click("mergeAllButton");
        Click("autoEquipButton");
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
