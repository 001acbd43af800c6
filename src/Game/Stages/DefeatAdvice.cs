namespace Game;

/// <summary>What would help a beaten player most. Its sentence is the term <c>Defeat…</c>.</summary>
public enum DefeatAdvice
{
    Equip,
    PlaceCompanion,
    SpendPoints,
    Train,
    FarmFurtherBack,
    ComeBackStronger,
}

public static class DefeatAdvices
{
    /// <summary>Of a stat's levels, or of all points spent: what can be added has to be worth the way.</summary>
    private const double LeastGain = 0.05;

    /// <summary>What costs nothing comes first, and waiting last.</summary>
    public static DefeatAdvice Best =>
        Unlocks.IsOpen(Feature.Equipment) && Bows.Best is { IsEquipped: false } ? DefeatAdvice.Equip
        : Unlocks.IsOpen(Feature.Companions) && ZirerParty.ForEmptyPlaces.Any() ? DefeatAdvice.PlaceCompanion
        : HasPoints() ? DefeatAdvice.SpendPoints
        : CanTrain() ? DefeatAdvice.Train
        : !RunningFight.IsSpecial && StageSelect.PaysLessThanBefore(StageSelect.ToFarm) ? DefeatAdvice.FarmFurtherBack
        : DefeatAdvice.ComeBackStronger;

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
