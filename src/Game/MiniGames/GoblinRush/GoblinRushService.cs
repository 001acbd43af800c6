using Engine;

namespace Game;

public sealed record GoblinRushRewardTier(int RequiredScore, MoneyVisualType RewardType, int RewardValue)
{
    public Reward Reward => new(RewardType, RewardValue);
}

/// <summary>The goblin rush's attempts of the day, and its score and rewards of the week.</summary>
public static class GoblinRushService
{
    public const int DailyFreeAttempts = 3;
    public const int DailyAdAttempts = 2;
    public const int AdPlacement = 1017;

    /// <summary>A claim is one bit of a signed cell.</summary>
    private const int MostTiers = 31;

    public static IReadOnlyList<GoblinRushRewardTier> Tiers => Assets.Table<GoblinRushRewardTier>();
    public static int FreeAttemptsLeft => Math.Max(0, DailyFreeAttempts - Data.goblinRushPlayCnt.Value);
    public static int AdAttemptsLeft => Math.Max(0, DailyAdAttempts - Data.goblinRushAdPlayCnt.Value);
    public static bool CanPlayFree => FreeAttemptsLeft > 0;
    public static bool CanPlayWithAd => !CanPlayFree && AdAttemptsLeft > 0;
    public static int WeeklyScore => Data.goblinRushWeeklyScore.Value;
    public static int BestScore => Data.goblinRushBestScore.Value;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>Tells of every change, also of those that a new day or week makes.</summary>
    public static void Watch(Action changed, IDestroyable life)
    {
        Data.goblinRushPlayCnt.reporter.Add(_ => changed(), life);
        Data.goblinRushAdPlayCnt.reporter.Add(_ => changed(), life);
        Data.goblinRushWeeklyScore.reporter.Add(_ => changed(), life);
        Data.goblinRushRewardBit.reporter.Add(_ => changed(), life);
    }

    public static bool TryConsumeFreeAttempt() => TryConsume(Data.goblinRushPlayCnt, DailyFreeAttempts);

    public static bool TryConsumeAdAttempt() => TryConsume(Data.goblinRushAdPlayCnt, DailyAdAttempts);

    /// <summary>Counts points at once, so that they are kept however the game ends.</summary>
    /// <param name="sessionScore">All points of the game so far.</param>
    public static void AddPoints(int points, int sessionScore)
    {
        Data.goblinRushBestScore.Value = Math.Max(BestScore, sessionScore);
        Data.goblinRushWeeklyScore.Value += points;
    }

    public static bool IsTierClaimed(int tier) => (Data.goblinRushRewardBit.Value & (1 << tier)) != 0;

    public static bool IsTierReached(int tier) => WeeklyScore >= Tiers[tier].RequiredScore;

    public static bool CanClaim(int tier) => IsTierReached(tier) && !IsTierClaimed(tier);

    /// <returns>What was given; nothing when the claim is refused.</returns>
    public static List<Reward> ClaimTier(int tier) => ClaimTier(tier, Tiers[tier]);

    /// <inheritdoc cref="ClaimTier(int)"/>
    public static List<Reward> ClaimTier(int tier, GoblinRushRewardTier row)
    {
        if (tier >= MostTiers || WeeklyScore < row.RequiredScore || IsTierClaimed(tier))
            return [];
        if (row.RewardType == MoneyVisualType.GoldenJewel)
        {
            Log.Warn(nameof(GoblinRush), $"Golden jewels cannot be a reward. Tier: {tier}");
            return [];
        }
        var given = Rewards.Pay(row.Reward);
        if (given.Count > 0)
            Data.goblinRushRewardBit.Value |= 1 << tier;
        return given;
    }

    private static bool TryConsume(DB_PrefInt used, int limit)
    {
        if (used.Value >= limit)
            return false;
        used.Value++;
        return true;
    }
}
