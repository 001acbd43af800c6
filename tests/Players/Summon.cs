namespace Game.Tests;

/// <summary>Summon levels, each with a reward that waits.</summary>
internal sealed class SummonShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data)
    {
        (data.weaponSummonLevel.Value, data.weaponSummonExp.Value, data.weaponSummonRewardLevel.Value) = (4, 5230, 3);
        (data.coreSummonLevel.Value, data.coreSummonExp.Value, data.coreSummonRewardLevel.Value) = (3, 910, 3);
        (data.zirerSummonLevel.Value, data.zirerSummonExp.Value, data.zirerSummonRewardLevel.Value) = (5, 6400, 4);
        data.zirerPickupCount[0].Value = 1240;
    }

    public override void Veteran(DB_PlayerGameData data)
    {
        foreach (var level in new[] { data.weaponSummonLevel, data.coreSummonLevel, data.zirerSummonLevel })
            level.Value = KindLevel.Top;
        data.weaponSummonRewardLevel.Value = data.coreSummonRewardLevel.Value = KindLevel.Top;
        data.zirerSummonRewardLevel.Value = KindLevel.Top;
        data.weaponSummonExp.Value = 8100;
        data.rampartSummonLevel.Value = data.fortressSummonLevel.Value = 6;
        data.rampartSummonRewardLevel.Value = data.fortressSummonRewardLevel.Value = 6;
        data.zirerPickupCount[0].Value = 4700;
    }
}
