namespace Game;

public enum LevelEvent
{
    LevelGained,
}

/// <summary>Experience turns into levels, and every level brings a stat point.</summary>
public static class PlayerLevel
{
    public static int Level => Data.playerLevel.Value;

    /// <summary>How much of the way to the next level is done, from 0 to 1.</summary>
    public static float Progress => (float)Math.Clamp(Data.playerExp.Value / RequireExp(Level), 0, 1);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>The experience that leaving a level takes.</summary>
    public static decimal RequireExp(int level)
    {
        var step =
            (level + 1) % 100 == 0 ? 2
            : (level + 1) % 10 == 0 ? 1.5
            : 1;
        return Amounts.SafeToDecimal(Math.Pow(1.4, level / 100) * (step * (Math.Pow(level, 2.3) * 100)));
    }

    /// <summary>Spends the banked experience on as many levels as it pays for.</summary>
    public static void TryLevelUp()
    {
        var experience = Data.playerExp.Value;
        var levels = 0;
        for (; experience >= RequireExp(Level + levels); levels++)
            experience -= RequireExp(Level + levels);
        if (levels > 0)
            Rise(levels, experience);
    }

    public static void ForcePlayerLevelUp() => Rise(1, experienceLeft: 0);

    private static void Rise(int levels, decimal experienceLeft)
    {
        Data.playerLevel.Value += levels;
        Data.playerExp.Value = experienceLeft;
        Data.statPoint.Value += levels;
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.StatPointChange);
        Missions.Report(Deed.LevelUp, levels);
        GlobalEventModule.EmitEvent(LevelEvent.LevelGained);
    }
}
