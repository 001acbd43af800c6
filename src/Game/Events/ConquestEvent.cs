/*
 * Tracks the conquest event, in which flags are spent on the rewards of areas and a final reward
 * follows once all areas are taken. Progress lives in the player data, and the properties read it
 * afresh on each use. Claim and ClaimFinal pay, record the claim and call Announce, so that badges
 * and listeners on the event bus look again. Both return an empty list when there is nothing to
 * claim.
 */
using Engine;

namespace Game;

/// <summary>
/// One row of the reward table; rows with the same Area together make up that area's reward.
/// </summary>
public sealed class ConquestEventReward
{
    public int Area { get; init; }
    public MoneyVisualType Item { get; init; }
    public int Amount { get; init; }
    public int Index { get; init; } = -1;
}

/// <summary>Each conquered node earns a flag, a flag buys one of six areas' rewards, and all six earn a companion.</summary>
public static class ConquestEvent
{
    public static readonly Reward FinalReward = new(MoneyVisualType.S_RandomZirer, 1);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static int Areas => Data.conquestEventGetReward.Length;
    public static int AreasTaken => Data.GetConquestEvent();
    public static int Flags => Data.conquestFlagCount.Value;
    public static bool IsFinished => Data.conquestLastRewardGet.Value == 1;
    public static bool CanClaimFinal => AreasTaken == Areas && !IsFinished;

    public static bool IsTaken(int area) => Data.conquestEventGetReward[area].Value != 0;

    public static List<Reward> RewardsOf(int area) =>
        [
            .. from row in Assets.Table<ConquestEventReward>()
            where row.Area == area
            select new Reward(row.Item, row.Amount, row.Index),
        ];

    /// <summary>Until the first claim the flags are the nodes conquered, also those from before the event.</summary>
    public static void CheckConquestFlag()
    {
        // After the first claim the count must stand by itself: 4 nodes give 4 flags, one claim
        // leaves 3, and counting the nodes again would hand the spent flag back.
        if (AreasTaken == 0 && !IsFinished)
            Data.conquestFlagCount.Value = Data.GetConquestClearCount();
    }

    public static List<Reward> Claim(int area)
    {
        // Has to precede the test of Flags, which could otherwise see an outdated count.
        CheckConquestFlag();
        if (IsTaken(area) || Flags < 1)
            return [];
        Data.conquestEventGetReward[area].Value = 1;
        Data.conquestFlagCount.Value--;
        var given = Rewards.Pay(RewardsOf(area), DiaGainSource.Conquest);
        Announce();
        return given;
    }

    public static List<Reward> ClaimFinal()
    {
        var given = CanClaimFinal ? Rewards.Pay(FinalReward) : [];
        // Recorded only if something was paid, so an empty payment leaves the final reward
        // claimable.
        if (given.Count > 0)
            Data.conquestLastRewardGet.Value = 1;
        Announce();
        return given;
    }

    private static void Announce()
    {
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.EventConquestChange);
        GlobalEventModule.EmitEvent(EventProgress.Changed);
    }
}
