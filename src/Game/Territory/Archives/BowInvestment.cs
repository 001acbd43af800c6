namespace Game;

/// <summary>
/// Where idle enchant stones would help. Once the bow in the hand is at its top, the others are all that is left, and each
/// raises the archer for merely being owned.
/// </summary>
public static class BowInvestment
{
    /// <summary>Of the battle power, by all that is spent.</summary>
    private const double LeastGain = 0.05;

    /// <summary>The rest is kept for a better bow, whose first levels bring more.</summary>
    private const decimal SpentShare = 0.5m;

    /// <summary>The bow to enhance next; null when the stones held bring nothing noticeable.</summary>
    public static Gear? Best
    {
        get
        {
            var bows = ArrowData.AllGear.Where(gear => gear.Series.IsBow && GearEnhancement.CanRise(gear)).ToList();
            return bows.Exists(GearBadges.IsWorthRaising) ? bows.Find(GearBadges.SuggestsEnhance) : BestOwned(bows);
        }
    }

    /// <summary>Finishes the bows that give most first, as far as their share of the stones reaches.</summary>
    private static Gear? BestOwned(List<Gear> bows)
    {
        var stats = StatManager.Instance.Stats;
        var power = BattlePower.Of(stats);
        var stones = Items.Amount(MoneyVisualType.EnchantStone) * SpentShare;
        Gear? best = null;
        stats.BeginTrial();
        foreach (var bow in bows.OrderByDescending(bow => bow.Number))
        {
            var top = GearEnhancement.MaxLevel(bow);
            var price = GearEnhancement.CostOf(bow, top).Amount;
            if (price > stones)
                continue;
            stones -= price;
            best ??= bow;
            ArchivesStat.AddLevels(
                stats.GetStat<MainStat>(StatString.AttackPower),
                bow.Owned.At(top) - bow.Owned.At(bow.EffectiveLevel)
            );
        }
        var gain = BattlePower.Of(stats) / power - 1;
        stats.EndTrial();
        return gain >= LeastGain ? best : null;
    }
}
