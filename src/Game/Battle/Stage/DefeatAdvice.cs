namespace Game.Battle;

/// <summary>What would help a beaten player most. Its sentence is the term <c>Defeat…</c>.</summary>
public enum DefeatAdvice
{
    Equip,
    PlaceCompanion,
    SpendPoints,
    Train,
    Bless,
    Enhance,
    FarmFurtherBack,
    ComeBackStronger,
}

public static class DefeatAdvices
{
    /// <summary>Of a stat's levels, or of all points spent: what can be added has to be worth the way.</summary>
    private const double LeastGain = 0.05;

    public static DefeatAdvice Best => Helpful().Append(DefeatAdvice.ComeBackStronger).First();

    /// <summary>What costs nothing comes first.</summary>
    /// <param name="againstClock">Leaves out what only makes the castle more durable.</param>
    public static IEnumerable<DefeatAdvice> Helpful(bool againstClock = false) =>
        Enum.GetValues<DefeatAdvice>().Where(advice => Helps(advice, againstClock));

    private static bool Helps(DefeatAdvice advice, bool againstClock) =>
        advice switch
        {
            DefeatAdvice.Equip => Unlocks.IsOpen(Feature.Equipment) && Bows.Best is { IsEquipped: false },
            DefeatAdvice.PlaceCompanion => Unlocks.IsOpen(Feature.Companions) && ZirerParty.ForEmptyPlaces.Any(),
            DefeatAdvice.SpendPoints => HasPoints(),
            DefeatAdvice.Train => CanTrain(),
            DefeatAdvice.Bless => Unlocks.IsOpen(Feature.Blessings) && HasBlessing(againstClock),
            DefeatAdvice.Enhance => Unlocks.IsOpen(Feature.Equipment) && BowInvestment.Best != null,
            DefeatAdvice.FarmFurtherBack => !RunningFight.IsSpecial
                && StageSelect.BetterToFarm(StageSelect.ToFarm) != StageSelect.ToFarm,
            _ => false,
        };

    private static bool HasBlessing(bool againstClock) =>
        BlessManager.Instance.Attack.CanStart || (!againstClock && BlessManager.Instance.Durability.CanStart);

    private static bool HasPoints() =>
        Unlocks.IsOpen(Feature.Character) && StatTrees.FreePoints > LeastGain * DB_PlayerGameData.Ins.GetAllStatLevel();

    private static bool CanTrain()
    {
        if (!Unlocks.HasReached(GoldUpgrades.FirstQuest))
            return false;
        foreach (var line in GoldUpgrades.Lines)
        {
            if (line.IsMain && GoldUpgrades.IsOpen(line) && IsWorthwhile(GoldUpgrades.QuoteAll(line)))
                return true;
        }
        return false;
    }

    private static bool IsWorthwhile(GoldOffer offer) =>
        offer.Cost.CanPay && offer.Levels >= LeastGain * offer.FromLevel;
}
