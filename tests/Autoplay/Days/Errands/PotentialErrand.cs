using Game;
using static Game.Define;

namespace Autoplay;

/// <summary>
/// Rolls the potentials of the archer, the party, the worn gear and the trained spirit, and locks the lines that help in
/// the fight.
/// </summary>
internal sealed class PotentialErrand(Hand hand) : Errand(hand)
{
    private const int MostRolls = 150;
    private const int SpareDice = 30_000;

    private static readonly AbilityType[] Wanted =
    [
        AbilityType.AttackPower,
        AbilityType.CriticalP,
        AbilityType.CriticalD,
        AbilityType.AttackSpeed,
        AbilityType.SkillD,
        AbilityType.BossMonsterD,
    ];

    public static bool HasDiceToSpare => Items.Amount(MoneyVisualType.Dice) >= SpareDice;

    // After some months the other stats are so high that a line adds next to nothing, while four lines against bosses
    // still add six percent to all damage on them.
    private static AbilityType[] WantedInPlenty => HasDiceToSpare ? [AbilityType.BossMonsterD] : Wanted;

    protected override void Do()
    {
        Roll(
            ArcherPotential.CreateReroll(),
            () => Open("popupButtonController/character", "abilitiesTab"),
            () => WantedInPlenty
        );
        foreach (var worn in ArrowData.AllGear.Where(gear => gear.IsEquipped))
            Roll(GearPotentials.RerollOf(worn), () => OpenPotential(worn), () => WantedInPlenty);
        foreach (var companion in Party)
            Roll(ZirerPotential.CreateReroll(companion), () => OpenPotential(companion), () => Wanted);
        if (Fighting.IsMaxLevel)
            Roll(Fighting.CreateReroll(), () => Open("baseMenuList/growth", "fightingTab"), () => Wanted);
    }

    private bool OpenPotential(int companion) => Select(companion) && Click("detailButton") && Click("potentialButton");

    private bool OpenPotential(Gear worn) =>
        Open("popupButtonController/equip", worn.Series.IsBow ? "bowsTab" : "partsTab")
        && Select(worn)
        && Click("manageButton")
        && Click("potentialButton");

    private void Roll(Reroll? reroll, Func<bool> open, Func<AbilityType[]> wanted)
    {
        if (reroll is not { IsOwned: true } || OpenLines().All(IsGood) || !open())
            return;
        LockGoodLines();
        Repeat(
            MostRolls,
            () =>
            {
                var hasRolled = reroll.CanRoll && Click("rerollButton");
                LockGoodLines();
                return hasRolled;
            }
        );

        IEnumerable<AbilityLine> OpenLines() => reroll.Lines.Take(reroll.Unlocked);

        bool IsGood(AbilityLine line) =>
            line.Grade.Value >= (int)Rank.A && wanted().Contains((AbilityType)line.Type.Value);

        void LockGoodLines()
        {
            foreach (var (index, line) in OpenLines().Index())
            {
                if (line.IsLocked() != IsGood(line))
                    Click($"line{index}/lockButton");
            }
        }
    }
}
