/*
 * Keeps two saved counts, the days opened and the days claimed, and pays the days between them.
 * The starter has the first day opened once golden jewels or mileage are above zero, OpenNextDay
 * adds further days, and Claim pays through the last opened one.
 */
using Engine;

namespace Game;

public sealed class FirstPurchaseDay
{
    public Reward[] Rewards { get; init; } = [];
}

/// <summary>Opens the first day of rewards as soon as there are golden jewels or mileage.</summary>
internal sealed class FirstPurchaseStarter : Starter
{
    public override void Begin(SceneObject life)
    {
        var data = DB_PlayerGameData.Ins;
        data.goldenJewel.reporter.Add(_ => FirstPurchase.OpenIfEarned(), life);
        data.mileage.reporter.Add(_ => FirstPurchase.OpenIfEarned(), life);
        // Covers a balance that is already there at the start, without waiting for a change.
        FirstPurchase.OpenIfEarned();
    }
}

/// <summary>Days of rewards for the first golden jewels.</summary>
public static class FirstPurchase
{
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static IReadOnlyList<FirstPurchaseDay> Days => Assets.Table<FirstPurchaseDay>();
    /// <summary>
    /// Capped by the table, so a saved 9 with 7 days counts as 7.
    /// </summary>
    public static int Opened => Math.Min(Data.firstCashReward.Value, Days.Count);
    public static int Claimed => Data.firstCashCount.Value;
    public static bool CanClaim => Claimed < Opened;

    public static void OpenIfEarned()
    {
        // Acts only at 0, so later balance changes cannot set the opened days back to 1.
        if (Opened == 0 && (Data.goldenJewel.Value > 0 || Data.mileage.Value > 0))
            Data.firstCashReward.Value = 1;
    }

    /// <summary>For each day after that.</summary>
    public static void OpenNextDay()
    {
        if (Opened > 0)
            Data.firstCashReward.Value = Math.Min(Opened + 1, Days.Count);
    }

    public static List<Reward> Claim()
    {
        // Days count from 1 here, so day 1 reads index 0.
        var given = new StepClaims(Data.firstCashCount, day => Days[day - 1].Rewards, DiaGainSource.Event).ClaimUpTo(
            Opened
        );
        GlobalEventModule.EmitEvent(EventProgress.Changed);
        return given;
    }
}
