/*
 * Decides whether a bounty key may drop, from the day's count and the last drop's time in the
 * player's data. NoteDrop has to follow each drop, or neither limit takes hold.
 */
namespace Game;

/// <summary>Keys to the bounty hunt drop rarely: a few a day, and hours apart.</summary>
public static class BountyKeys
{
    public const float DropPercent = 0.01f;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static long Now => QVTime.Ins.GetServerEpochTime();

    public static int GetRemainDailyBountyKey() =>
        Math.Max(0, QVGameSetting.Ins.i_bounty_key_daily_max - Data.dailyBountyKeyAmount.Value);

    public static long GetBountyKeyCooldownRemainSec()
    {
        var cooldown = Math.Max(0, QVGameSetting.Ins.i_bounty_key_drop_cooldown * 60L);
        var lastDrop = Data.bountyKeyLastDropEpoch.Value;
        // With a 60-minute cooldown, a drop 1000 seconds ago leaves 2600. The upper bound keeps a
        // last drop in the future from stretching the wait.
        return lastDrop < 1 ? 0 : Math.Clamp(lastDrop + cooldown - Now, 0, cooldown);
    }

    public static bool CanDropBountyKey() => GetRemainDailyBountyKey() > 0 && GetBountyKeyCooldownRemainSec() == 0;

    internal static void NoteDrop()
    {
        Data.dailyBountyKeyAmount.Value++;
        Data.bountyKeyLastDropEpoch.Value = Now;
    }
}
