/*
 * Sets summon levels, experience and claimed reward levels for both saved states; a reward level
 * below the summon level is what leaves a reward to collect.
 */
namespace Game.Tests;

/// <summary>Summon levels. Midway each has a reward that waits.</summary>
internal sealed class SummonShare : PlayerShare
{
    /// <summary>
    /// Each reward level trails by one: 2 against 1, or 1 against 0 for zirers.
    /// </summary>
    public override void Midway(DB_PlayerGameData data)
    {
        (data.weaponSummonLevel.Value, data.weaponSummonExp.Value, data.weaponSummonRewardLevel.Value) = (2, 430, 1);
        (data.coreSummonLevel.Value, data.coreSummonExp.Value, data.coreSummonRewardLevel.Value) = (2, 30, 1);
        (data.zirerSummonLevel.Value, data.zirerSummonExp.Value, data.zirerSummonRewardLevel.Value) = (1, 420, 0);
    }

    /// <summary>
    /// Levels and reward levels match, so nothing waits here. Only the weapon row writes
    /// experience; the others keep theirs.
    /// </summary>
    public override void Veteran(DB_PlayerGameData data)
    {
        (data.weaponSummonLevel.Value, data.weaponSummonExp.Value, data.weaponSummonRewardLevel.Value) = (5, 5300, 5);
        (data.coreSummonLevel.Value, data.coreSummonRewardLevel.Value) = (5, 5);
        (data.zirerSummonLevel.Value, data.zirerSummonRewardLevel.Value) = (5, 5);
        (data.rampartSummonLevel.Value, data.rampartSummonRewardLevel.Value) = (3, 3);
        (data.fortressSummonLevel.Value, data.fortressSummonRewardLevel.Value) = (3, 3);
        data.zirerPickupCount[0].Value = 4700;
    }
}
