namespace Game;

/// <summary>What counts the player's kills.</summary>
public static class KillCounters
{
    private const int MonstersPerRound = 50;

    /// <summary>A kill also counts for the same monster in the two rounds before.</summary>
    private const int RoundsPerKill = 3;
    private const int MaxHolidayPassKills = 2_000_000;

    /// <param name="monsterNumber">Null outside the stages, where kills are not counted by monster.</param>
    public static void Count(int? monsterNumber)
    {
        var data = DB_PlayerGameData.Ins;
        QuestManager.Instance.ProgressQuest("KillMonster", 1);
        Missions.Report(Deed.KillMonster);
        if (monsterNumber is { } number)
        {
            var latest = Stages.Now / Stages.StagesPerRound;
            for (var round = Math.Max(0, latest - RoundsPerKill + 1); round <= latest; round++)
                data.enemyKillCount[round * MonstersPerRound + number].Value++;
        }
        BlessManager.Instance.OnMonsterDead();
        data.allKillCount.Value++;
        data.dailyKillCount.Value++;
        if (QVGameSetting.Ins.i_pass_chuseok_open == 1 && data.chuseokPassKillCount.Value < MaxHolidayPassKills)
            data.chuseokPassKillCount.Value++;
    }
}
