namespace Game;

public static class PercentBonuses
{
    /// <summary>Whether a stat is kept in percentage points, where 20 is 20 %. The other rates are fractions.</summary>
    public static bool IsInPoints(this StatString key) => key is StatString.AttackSpeed or StatString.DamageReduce;

    public static string Describe(StatString key, float percent) => Describe(key, percent, isOwned: true);

    public static string Describe(StatString key, float percent, bool isOwned)
    {
        var bonus = $"+{NumberText.Percent(percent)}";
        return $"{StatName.Of(key)} {(isOwned ? bonus : StatLimits.OfferText(key, bonus))}";
    }

    /// <summary>Adds the "+5 %" of an engraving or a potential, in the layer of its stat.</summary>
    public static void AddPercent(this PlayerStats stats, StatString key, float percent)
    {
        var stat = stats.GetStat(key);
        switch (key)
        {
            case StatString.AttackPower or StatString.MaxHp or StatString.Defense:
            case StatString.DPenetration or StatString.Dexterity or StatString.IdleWaveDelay:
                stat.MultModifier += percent * 0.01;
                break;
            default:
                stat.Modifier += key.IsInPoints() ? percent : percent * 0.01;
                break;
        }
    }
}
