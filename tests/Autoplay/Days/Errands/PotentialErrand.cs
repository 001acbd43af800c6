using Game;
using static Game.Define;

namespace Autoplay;

/// <summary>
/// Rolls the potentials of the archer, the party, the worn gear and the trained spirit, and locks the lines that help in
/// the fight.
/// </summary>
internal sealed class PotentialErrand(Hand hand) : Errand(hand)
{
    private const int MostRolls = 60;

    private static readonly AbilityType[] Wanted =
    [
        AbilityType.AttackPower,
        AbilityType.CriticalP,
        AbilityType.CriticalD,
        AbilityType.AttackSpeed,
        AbilityType.SkillD,
        AbilityType.BossMonsterD,
    ];

    /// <summary>What is worn, by the tab of the equipment and the kind's tab in it.</summary>
    private static IEnumerable<(string Tab, int Kind, Gear Worn)> WornGear =>
        from page in ((string Tab, IReadOnlyList<GearSeries> Kinds)[])
            [("bowsTab", GearSeries.Bows), ("partsTab", GearSeries.Parts)]
        from kind in page.Kinds.Index()
        where kind.Item.Equipped is { IsEquipped: true }
        select (page.Tab, kind.Index, kind.Item.Equipped);

    protected override void Do()
    {
        if (ArcherPotential.CreateReroll() is { CanRoll: true } own)
            Roll(own, Open("popupButtonController/character", "abilitiesTab"));
        foreach (var companion in Party)
        {
            if (ZirerPotential.CreateReroll(companion) is { CanRoll: true } reroll)
                Roll(reroll, Select(companion) && Click("detailButton") && Click("potentialButton"));
        }
        foreach (var (tab, kind, worn) in WornGear)
        {
            if (GearPotentials.RerollOf(worn) is { CanRoll: true } reroll)
                Roll(reroll, OpenPotential(tab, kind, worn));
        }
        if (Fighting.IsMaxLevel && Fighting.CreateReroll() is { CanRoll: true } spirit)
            Roll(spirit, Open("baseMenuList/growth", "fightingTab"));
    }

    private bool OpenPotential(string tab, int kind, Gear worn) =>
        Open(
            "popupButtonController/equip",
            tab,
            $"kindTab{kind}",
            $"item{worn.Number}",
            "manageButton",
            "potentialButton"
        );

    private void Roll(Reroll reroll, bool isOpen)
    {
        if (!isOpen)
            return;
        LockGoodLines(reroll);
        Repeat(
            MostRolls,
            () =>
            {
                var hasRolled = reroll.CanRoll && Click("rerollButton");
                LockGoodLines(reroll);
                return hasRolled;
            }
        );
    }

    private void LockGoodLines(Reroll reroll)
    {
        foreach (var (index, line) in reroll.Lines.Take(reroll.Unlocked).Index())
        {
            if (!line.IsLocked() && line.Grade.Value >= (int)Rank.A && Wanted.Contains((AbilityType)line.Type.Value))
                Click($"line{index}/lockButton");
        }
    }
}
