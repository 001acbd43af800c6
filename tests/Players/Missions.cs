/*
 * Writes mission counts, claim flags and progress into both saved states, with the veteran built
 * on top of the midway one.
 */
namespace Game.Tests;

internal sealed class MissionShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data)
    {
        Fill(data.dailyMissionCount, [30, 10, 30, 20, 5, 2, 2, 10, 5, 1, 0, 3, 0, 200]);
        Fill(data.dailyMissionClear, [1, 0, 0, 0, 1, 0, 0, 1, 1, 0, 0, 1, 0, 1]);
        data.dailyProgressNum.Value = 60;
        data.dailyGetBox.Value = 2;
        data.dailyGetAdsBox.Value = 1;
        Fill(data.weeklyMissionCount, [200, 90, 120, 200, 12, 6, 7, 100, 4, 5, 2, 1, 6400]);
        // Only the first four flags are written; Fill leaves later cells as they were.
        Fill(data.weeklyMissionClear, [1, 0, 0, 1]);
        data.weeklyProgressNum.Value = 20;
        Fill(data.repeatMissionCount, [120, 10, 30, 20, 5, 2, 7, 140, 60, 60, 1450, 3, 2, 400]);
    }

    /// <summary>
    /// Everything but the monster-kill count stays as Midway left it.
    /// </summary>
    public override void Veteran(DB_PlayerGameData data)
    {
        Midway(data);
        data.repeatMissionCount[(int)RepeatQuest.KillMonster].Value = 24_500;
    }
}
