/*
 * Ties badges to conditions that read levels, points and gold when called, so no result is cached
 * here; gold lines share SuggestsBuying, which asks more of the main stats.
 */
namespace Game;

internal sealed class CharacterBadges : BadgeSet
{
    private const int LevelsWorthABadge = 10;
    private const int PointsWorthABadge = 5;

    public override void Register(RedDotManager badges)
    {
        foreach (var line in GoldUpgrades.Lines)
            badges.RegisterCondition(line.Badge, () => SuggestsBuying(line));
        badges.RegisterCondition(RedDotKey.CHARACTER_STAT_BUTTON, () => StatTrees.FreePoints >= PointsWorthABadge);
        badges.RegisterCondition(RedDotKey.CHARACTER_JOB_BUTTON, Jobs.CheckCanUpgradeJob);
        badges.RegisterCondition(
            RedDotKey.CHARACTER_ABILITY_REROLL_BUTTON,
            () => Unlocks.HasReached(Jobs.FirstQuestAfterPromotion) && ArcherPotential.CreateReroll().FillsEmptyLine
        );
    }

    private static bool SuggestsBuying(GoldLine line) =>
        Unlocks.HasReached(GoldUpgrades.FirstQuest)
        && !StatLimits.IsReached(line.Stat)
        && GoldUpgrades.Quote(line, LevelsWorthABadge) is { Levels: LevelsWorthABadge, Cost.CanPay: true }
        && (!line.IsMain || Items.Amount(MoneyVisualType.Gold) >= GoldForMain(line.Level));

    /// <summary>
    /// Sums the dearer badge price over the next ten levels: from level 0 that is 120 gold, while
    /// the quote asks 96.
    /// </summary>
    private static decimal GoldForMain(int level)
    {
        var sum = 0m;
        for (var step = 1; step <= LevelsWorthABadge; step++) // at every gold drop: no garbage
            sum += GoldPrices.MainForBadge(level + step);
        return sum;
    }
}
