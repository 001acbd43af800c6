using Engine;

namespace Game;

/// <summary>Spirit fighting: while it is on, companions strike less often and harder.</summary>
public static class Fighting
{
    /// <summary>The factor on the companions' attack speed.</summary>
    public const float ApplySpeed = 0.25f;

    /// <summary>The factor on the power of their attacks.</summary>
    public const float ApplyDamage = 4.3f;

    public const int MaxLevel = 1000;
    public const int LevelsPerLine = 100;

    /// <summary>It opens in this chapter, the first whose monsters drop what it costs.</summary>
    public const int FirstChapter = 16;

    /// <summary>The last chapter whose monsters drop what it costs.</summary>
    public const int LastChapter = 30;
    public const int DailyAmount = DB_PlayerGameData.maxDailyCost;
    public const int SweepLevel = 300;

    public const int SweepChapter = 19;

    /// <summary>
    /// The measured kill rate that opens the sweep. Castles reach it on their furthest stage, too, where they kill half as
    /// many as the field could bring.
    /// </summary>
    public const int SweepKills = 150;

    /// <summary>Of critical damage and of defence penetration.</summary>
    public const float MaxLevelBonus = 0.2f;

    private const int RerollCostPerLine = 100;
    private const float FirstLineValue = 5;

    private static readonly float[] RankSetBonuses = [0.1f, 0.2f, 0.3f, 0.4f, 0.6f, 1, 1.5f];

    public static bool IsOn => Data.onFighting.Value == 1;
    public static string? LockedBecause =>
        Stages.BeatenChapterBosses >= FirstChapter - 1 ? null : Texts.Format("PopupUnlockChapter", FirstChapter);
    public static int Level => Math.Clamp(Data.fightingLevel.Value, 0, MaxLevel);
    public static bool IsMaxLevel => Level == MaxLevel;
    public static Cost LevelCost => new(MoneyVisualType.FightingCost, CalNeedCost(Level));
    public static bool CanLevelUp => !IsMaxLevel && LevelCost.CanPay;
    public static float CompanionDamage => Level == 0 ? 0 : Level * 0.001f + 1.5f;
    public static AbilityLine[] Lines => Data.fightPresetAbilityList;
    public static bool HasSweepKillRate => Data.canSweepSecMission.Value == 1;

    public static bool CanSweep =>
        Level >= SweepLevel
        && HasSweepKillRate
        && Data.fightDailySweep.Value == 0
        && Data.dailyFightingCost.Value < DailyAmount;

    /// <summary>The lowest grade of the lines; null until all of them are open.</summary>
    public static Rank? RankSet
    {
        get
        {
            var lowest = Rank.SSS;
            foreach (var line in Lines)
            {
                if (!line.IsRolled())
                    return null;
                lowest = (Rank)Math.Clamp(line.Grade.Value, 0, (int)lowest);
            }
            return lowest;
        }
    }

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static int CalNeedCost(int level) => (int)MathF.Round(Math.Max(level - 1, 0) * 0.8629f + 1);

    /// <summary>Critical damage, as a fraction.</summary>
    public static float RankSetBonus(Rank? rank) => rank is { } set ? RankSetBonuses[(int)set] : 0;

    public static Reroll CreateReroll() =>
        new(Lines, Level / LevelsPerLine, Ability_type.Fighting)
        {
            CostByLocks = locks => new(MoneyVisualType.FightingCost, RerollCostPerLine * (locks + 1)),
        };

    public static bool UpgradeLevel()
    {
        if (!CanLevelUp || !LevelCost.Pay())
            return false;
        Data.fightingLevel.Value = Level + 1;
        OpenLines();
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        if (Level == SweepLevel)
            RedDotManager.Instance.ForceEvaluateAll(RedDotType.GrowthChange);
        return true;
    }

    /// <summary>A line that the level has opened starts at grade D, which no roll gives.</summary>
    public static void OpenLines()
    {
        foreach (var line in Lines.Take(Level / LevelsPerLine).Where(line => !line.IsRolled()))
        {
            line.Type.Value = (int)AbilityType.AttackPower;
            line.Grade.Value = (int)Rank.D;
            line.Value.Value = FirstLineValue;
        }
    }

    /// <summary>Does nothing before the first level.</summary>
    public static void Switch(bool isOn)
    {
        if (Level == 0)
            return;
        Data.onFighting.Value = isOn ? 1 : 0;
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
    }

    /// <summary>A fast enough measurement on a late enough stage opens the sweep for good.</summary>
    public static void ReportKillRate(int stage, int killsPerMinute)
    {
        if (Level == 0 || stage < (SweepChapter - 1) * Stages.StagePerChapter || killsPerMinute < SweepKills)
            return;
        Data.canSweepSecMission.Value = 1;
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.GrowthChange);
    }

    /// <summary>Pays what has not dropped yet of the day's amount.</summary>
    public static List<Reward> Sweep()
    {
        if (!CanSweep)
            return [];
        var gain = DailyAmount - Data.dailyFightingCost.Value;
        Data.fightDailySweep.Value = 1;
        Data.dailyFightingCost.Value = DailyAmount;
        var given = Rewards.Pay(new Reward(MoneyVisualType.FightingCost, gain));
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.GrowthChange);
        return given;
    }
}
