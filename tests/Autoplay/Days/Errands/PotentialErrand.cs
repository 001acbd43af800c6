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

    private static IEnumerable<Gear> WornGear =>
        GearSeries.Bows.Concat(GearSeries.Parts).Select(series => series.Equipped).OfType<Gear>();

    protected override void Do()
    {
        if (ArcherPotential.CreateReroll() is { CanRoll: true } own)
            Roll(own, Open("popupButtonController/character", "abilitiesTab"));
        foreach (var companion in Party)
        {
            if (ZirerPotential.CreateReroll(companion) is { CanRoll: true } reroll)
                Roll(reroll, Select(companion) && Click("detailButton") && Click("potentialButton"));
        }
        foreach (var worn in WornGear)
        {
            if (GearPotentials.RerollOf(worn) is { CanRoll: true } reroll)
                Roll(reroll, OpenPotential(worn));
        }
        if (Fighting.IsMaxLevel && Fighting.CreateReroll() is { CanRoll: true } spirit)
            Roll(spirit, Open("baseMenuList/growth", "fightingTab"));
    }

    private bool OpenPotential(Gear worn)
    {
        var (tab, kinds) = worn.Series.IsBow ? ("bowsTab", GearSeries.Bows) : ("partsTab", GearSeries.Parts);
        var kind = $"kindTab{kinds.ToList().IndexOf(worn.Series)}";
        return Open("popupButtonController/equip", tab, kind, $"item{worn.Number}", "manageButton", "potentialButton");
    }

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
