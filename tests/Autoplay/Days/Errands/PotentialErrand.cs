using Game;

namespace Autoplay;

/// <summary>
/// Rolls the potentials of the archer, the strongest gear, the party and the trained spirit, and locks the lines that
/// help in the fight. Dice to spare go into lines against bosses.
/// </summary>
internal sealed class PotentialErrand(Hand hand) : Errand(hand)
{
    private const int MostRolls = 150;
    private const int SpareDice = 30_000;
    private const int KeptDice = 10_000;

    private static readonly AbilityType[] Wanted =
    [
        AbilityType.AttackPower,
        AbilityType.CriticalP,
        AbilityType.CriticalD,
        AbilityType.AttackSpeed,
        AbilityType.SkillD,
        AbilityType.BossMonsterD,
    ];

    private static decimal Dice => Items.Amount(MoneyVisualType.Dice);

    protected override void Do()
    {
        foreach (var gear in GearErrand.WorthRaising)
            Roll(GearPotentials.RerollOf(gear), () => OpenPotential(gear));
        Roll(ArcherPotential.CreateReroll(), () => Open("popupButtonController/character", "abilitiesTab"));
        foreach (var companion in Party)
            Roll(ZirerPotential.CreateReroll(companion), () => OpenPotential(companion));
        if (Fighting.IsMaxLevel)
            RollByHand(Fighting.CreateReroll(), () => Open("baseMenuList/growth", "fightingTab"));
    }

    private bool OpenPotential(int companion) => Select(companion) && Click("detailButton") && Click("potentialButton");

    private bool OpenPotential(Gear gear) =>
        Open("popupButtonController/equip", gear.Series.IsBow ? "bowsTab" : "partsTab")
        && Select(gear)
        && Click("manageButton")
        && Click("potentialButton");

    private void Roll(Reroll reroll, Func<bool> open)
    {
        if (Dice >= SpareDice && !OpenLines(reroll).All(IsBest) && open())
            RollForBest(reroll);
        RollByHand(reroll, open);
    }

    private void RollForBest(Reroll reroll)
    {
        ToggleTarget();
        do Lock(reroll, IsBest);
        while (!OpenLines(reroll).All(IsBest) && RollByItself(reroll));
        ToggleTarget();
    }

    private void ToggleTarget()
    {
        Click("targetsButton");
        Click($"{AbilityType.BossMonsterD}");
        Click("targetsDone");
    }

    /// <summary>Lets the screen roll until it has found a line, and keeps that line. False when dice get few.</summary>
    private bool RollByItself(Reroll reroll)
    {
        var asksFirst = reroll.AtRisk(isAutomatic: true).Count > 0;
        Hand.TryClick(Sight.Button("rerollButton"));
        if (asksFirst)
            Hand.TryClick(Sight.Button("answers/ok"));
        WaitWhile(() => Dice > KeptDice && Sight.Button("answers/cancel") == null);
        return Hand.TryClick(Sight.Button("answers/cancel"));
    }

    private void RollByHand(Reroll reroll, Func<bool> open)
    {
        if (OpenLines(reroll).All(IsGood) || !open())
            return;
        Lock(reroll, IsGood);
        Repeat(
            MostRolls,
            () =>
            {
                var hasRolled = reroll.CanRoll && Click("rerollButton");
                Lock(reroll, IsGood);
                return hasRolled;
            }
        );
    }

    private void Lock(Reroll reroll, Func<AbilityLine, bool> isKept)
    {
        foreach (var (index, line) in OpenLines(reroll).Index())
        {
            if (line.IsLocked() != isKept(line))
                Click($"line{index}/lockButton");
        }
    }

    private static IEnumerable<AbilityLine> OpenLines(Reroll reroll) => reroll.Lines.Take(reroll.Unlocked);

    /// <summary>
    /// No other line is worth more: after some months the other stats are so high that one adds next to nothing.
    /// </summary>
    private static bool IsBest(AbilityLine line) =>
        line.Type.Value == (int)AbilityType.BossMonsterD && line.Grade.Value >= (int)Rank.S;

    private static bool IsGood(AbilityLine line) =>
        line.Grade.Value >= (int)Rank.A && Wanted.Contains((AbilityType)line.Type.Value);
}
