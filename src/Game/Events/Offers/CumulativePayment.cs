using Engine;

namespace Game;

public sealed class CumulativePaymentData
{
    public int RequiredMileage { get; init; }
    public Reward Reward { get; init; }
}

/// <summary>Rewards for all the mileage ever gained, claimed in order. Steps count from 1.</summary>
public static class CumulativePayment
{
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static IReadOnlyList<CumulativePaymentData> Steps => Assets.Table<CumulativePaymentData>();
    public static int Mileage => Data.cumulativePayMileageCount.Value;
    public static int Claimed => Data.cumulativePayRewards.Value;

    public static bool CanReceiveThrough(int step) =>
        Claimed >= 0 && step > Claimed && step <= Steps.Count && Steps[step - 1].RequiredMileage <= Mileage;

    /// <summary>
    /// Pays the steps up to this one. A choice of companions counts as claimed only when it is made, and the steps behind
    /// it are paid then.
    /// </summary>
    public static List<Reward> ClaimUpTo(int step)
    {
        if (!CanReceiveThrough(step))
            return [];
        var last = Claimed;
        while (last < step && ChoiceOf(last + 1) == null)
            last++;
        var claims = new StepClaims(Data.cumulativePayRewards, each => [Steps[each - 1].Reward], DiaGainSource.Etc);
        var given = claims.ClaimUpTo(last);
        if (Claimed == last && last < step)
            ChoiceOf(last + 1)!.Offer(GoOn, ZirerSelectCloseMode.ReturnToCaller);
        return given;

        List<Reward> GoOn()
        {
            Data.cumulativePayRewards.Value++;
            return ClaimUpTo(step);
        }
    }

    private static ZirerChoice? ChoiceOf(int step) => ZirerChoice.Of(Steps[step - 1].Reward.Type);
}
