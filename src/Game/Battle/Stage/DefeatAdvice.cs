namespace Game.Battle;

/// <summary>What would help a beaten player most. Its sentence is the term <c>Defeat…</c>.</summary>
public enum DefeatAdvice
{
    Bless,
    Equip,
    PlaceCompanion,
    SpendPoints,
    Train,
    Enhance,
    FarmFurtherBack,
    ComeBackStronger,
}

public static class DefeatAdvices
{
    /// <summary>Of a stat's levels, or of all points spent: what can be added has to be worth the way.</summary>
    private const double LeastGain = 0.05;

    /// <summary>What helps most for the least effort comes first, and waiting last.</summary>
    public static DefeatAdvice Best =>
        Unlocks.IsOpen(Feature.Blessings) && HasBlessing ? DefeatAdvice.Bless
        : Unlocks.IsOpen(Feature.Equipment) && Bows.Best is { IsEquipped: false } ? DefeatAdvice.Equip
        : Unlocks.IsOpen(Feature.Companions) && ZirerParty.ForEmptyPlaces.Any() ? DefeatAdvice.PlaceCompanion
        : HasPoints() ? DefeatAdvice.SpendPoints
        : CanTrain() ? DefeatAdvice.Train
        : Unlocks.IsOpen(Feature.Equipment) && BowInvestment.Best != null ? DefeatAdvice.Enhance
        : !RunningFight.IsSpecial && StageSelect.BetterToFarm(StageSelect.ToFarm) != StageSelect.ToFarm
            ? DefeatAdvice.FarmFurtherBack
        : DefeatAdvice.ComeBackStronger;

    private static bool HasBlessing =>
        BlessManager.Instance is { Attack.CanStart: true } or { Durability.CanStart: true };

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
