/*
 * Sets attendance, hatching, conquest rewards, kill-count buffs, passes and purchase counters for
 * both players. The midway player is left partway through, while the veteran has taken more
 * rewards and holds the premium kill pass. One midway value is computed from conquest progress, so
 * it depends on the nodes cleared before this share runs.
 */
namespace Game.Tests;

internal sealed class EventShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data)
    {
        (data.attendance1DayCount.Value, data.attendance1AvailableCount.Value) = (2, 3);
        (data.attendance28DCount.Value, data.attendance28DAvailableCount.Value) = (2, 3);
        data.pathRewardCount.Value = 10;
        data.eventHatchLevel.Value = 1;
        (data.eventHatchGoal[0].Value, data.eventHatchGoal[1].Value, data.eventHatchGoal[2].Value) = (9, 7, 4);
        data.eventHatchMoney[1].Value = 2;
        data.eventHatchMissionCount[4].Value = 2;
        data.conquestEventGetReward[0].Value = data.conquestEventGetReward[1].Value = 1;
        // Needs ConquestShare to have run first: 14 cleared nodes give 12 flags, but an empty
        // conquest would give -2.
        data.conquestFlagCount.Value = data.GetConquestClearCount() - 2;
        (data.atkBuffLv.Value, data.atkBuffKillCount.Value) = (6, 2400);
        (data.goldDropBuffLv.Value, data.goldDropBuffKillCount.Value) = (4, 310);
        data.timeAttackMissionIndex.Value = 5;
        data.startBoostPassFreeReceived.Value = 2;
        data.killPassFreeReceived.Value = 4;
        data.eventMoney1Num.Value = 4200;
        data.firstCashReward.Value = data.firstCashCount.Value = 1;
    }

    public override void Veteran(DB_PlayerGameData data)
    {
        // Both counts are equal here, unlike the 28-day pair below, which stays one apart.
        data.attendance1DayCount.Value = data.attendance1AvailableCount.Value = 7;
        (data.attendance28DCount.Value, data.attendance28DAvailableCount.Value) = (17, 18);
        data.pathRewardCount.Value = 25;
        // Uses the game's own egg count, so the level follows if that changes.
        data.eventHatchLevel.Value = Hatching.Eggs;
        // Append only extends the sequence being looped over, so the separate last-reward cell is
        // set along with the list.
        foreach (var cell in data.conquestEventGetReward.Append(data.conquestLastRewardGet))
            cell.Value = 1;
        data.atkBuffLv.Value = data.hpBuffLv.Value = data.goldDropBuffLv.Value = data.itemDropBuffLv.Value = 24;
        data.timeAttackMissionIndex.Value = 9;
        data.startBoostPassFreeReceived.Value = 14;
        data.killPassIsPremium.Value = 1;
        // Both tracks stand at 12, which goes with the premium flag above; midway sets the free
        // track alone.
        data.killPassFreeReceived.Value = data.killPassPremiumReceived.Value = 12;
        data.eventMoney1Num.Value = 31_500;
        data.firstCashReward.Value = data.firstCashCount.Value = 3;
        (data.cumulativePayMileageCount.Value, data.cumulativePayRewards.Value) = (390, 4);
    }
}
