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

    protected override void Do()
    {
        Roll(ArcherPotential.CreateReroll(), () => Open("popupButtonController/character", "abilitiesTab"));
        foreach (var companion in Party)
            Roll(ZirerPotential.CreateReroll(companion), () => OpenPotential(companion));
        foreach (var worn in ArrowData.AllGear.Where(gear => gear.IsEquipped))
            Roll(GearPotentials.RerollOf(worn), () => OpenPotential(worn));
        if (Fighting.IsMaxLevel)
            Roll(Fighting.CreateReroll(), () => Open("baseMenuList/growth", "fightingTab"));
    }

    private bool OpenPotential(int companion) => Select(companion) && Click("detailButton") && Click("potentialButton");

    private bool OpenPotential(Gear worn) =>
        Open("popupButtonController/equip", worn.Series.IsBow ? "bowsTab" : "partsTab")
        && Select(worn)
        && Click("manageButton")
        && Click("potentialButton");

    private void Roll(Reroll? reroll, Func<bool> open)
    {
        if (reroll is not { CanRoll: true } || !open())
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
