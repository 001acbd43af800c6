using Engine;

namespace Game;

// Profile frames, kills and the hatch event.
public sealed partial class DB_PlayerGameData
{
    /// <summary>Everybody has frame 0.</summary>
    public bool HasProfileFrame(int frameKey) =>
        frameKey == 0
        || (frameKey is > 0 and < ProfileFrameBitCount && BitMaskUtil.HasBit(profileFrameOwnBits, frameKey));

    /// <summary>Returns false when the player already has it.</summary>
    public bool SetProfileFrameOwned(int frameKey)
    {
        if (frameKey is < 1 or >= ProfileFrameBitCount)
        {
            Log.Error(
                "DB_PlayerGameData",
                $"There is no profile frame {frameKey}, only 1 to {ProfileFrameBitCount - 1}."
            );
            return false;
        }
        if (HasProfileFrame(frameKey))
            return false;
        BitMaskUtil.SetBit(profileFrameOwnBits, frameKey);
        return true;
    }

    public static int GetVipProfileFrameKey(int vipTier) => vipTier;

    public void GrantVipProfileFrames(int vipTier)
    {
        for (var tier = 1; tier <= vipTier; tier++)
            SetProfileFrameOwned(GetVipProfileFrameKey(tier));
    }

    public int GetEnemyKillCount(int monsterId) =>
        monsterId >= 0 && monsterId < enemyKillCount.Count ? enemyKillCount[monsterId].Value : 0;

    public int GetHatchGoalCount() => eventHatchLevel.Value == 0 ? 2 : 10;

    /// <summary>Resets the event's progress after a Zirer has hatched.</summary>
    public void SetNextHatch()
    {
        foreach (
            var cell in (DB_PrefInt[])
                [.. eventHatchMissionCount, .. eventHatchMoney, .. eventHatchGoal, .. eventHatchMissionClaim]
        )
            cell.Value = 0;
    }
}
