using Game;
using static Game.Define;

namespace Autoplay;

/// <summary>Rolls the potentials of the archer and then of the party, and locks the lines that help in the fight.</summary>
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
        if (ArcherPotential.CreateReroll() is { CanRoll: true } own)
            Roll(own, Open("popupButtonController/character", "abilitiesTab"));
        foreach (var companion in Party)
        {
            if (ZirerPotential.CreateReroll(companion) is { CanRoll: true } reroll)
                Roll(reroll, Select(companion) && Click("detailButton") && Click("potentialButton"));
        }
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
