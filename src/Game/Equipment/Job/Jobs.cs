using Engine;

namespace Game;

public enum JobEvent
{
    Promoted,
}

/// <summary>The archer's job tier: what the next promotion asks for, and what it changes.</summary>
public static class Jobs
{
    public const int FirstQuestAfterPromotion = 15;
    public const int SkillsPerTier = 5;
    private const int SkillsWithoutJob = 15;
    private const int AwakeningGoal = 5;

    private static readonly int[] AttackPercentByTier = [0, 30, 80, 180, 380, 780, 1480, 2480];

    // By the tier that is left. Every tier also asks for a stage.
    private static readonly JobCondition[][] ConditionsByTier =
    [
        [Kills(100)],
        [new("JobNeedSpeed", 30, d => d.goldAtkSpeed.Value), Level(50)],
        [Kills(10_000), new("JobNeedAttack", 1000, d => d.goldAtk.Value)],
        [Conquests(40), Level(150)],
        [Kills(30_000), new("JobNeedBlacksmith", 4, d => d.blacksmithRank.Value)],
        [Conquests(75), new("JobNeedSSBows", 3, _ => CountBows(Rank.SS))],
        [new("JobNeedSSSBows", 1, _ => CountBows(Rank.SSS)), new("JobNeedAwakened", 1, CountAwakened)],
    ];

    public static int Tier => Data.jobTier.Value;
    public static bool IsHighest => Tier >= DB_PlayerGameData.HighestJobTier;

    /// <summary>How many skills the player can draw: those without a job come first, then each tier's.</summary>
    public static int SkillsOpen => FirstSkillOf(Tier + 1);
    public static int GoalStage => Assets.Table<JobQuestDetailData>()[Row].GoalStage;
    public static JobCondition[] Conditions => ConditionsByTier[Row];

    private static int Row => Math.Clamp(Tier, 0, DB_PlayerGameData.HighestJobTier);
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static Sprite? IconOf(int tier) => Sprites.Get(ArrowData.tierImg[tier]);

    /// <summary>The attack bonus of a tier, which takes the place of that of the one before.</summary>
    public static int AttackPercentOf(int tier) =>
        AttackPercentByTier[Math.Clamp(tier, 0, AttackPercentByTier.Length - 1)];

    /// <summary>The first of the skills that a tier from 1 on brings.</summary>
    public static int FirstSkillOf(int tier) => SkillsWithoutJob + SkillsPerTier * (tier - 1);

    /// <summary>The tier that brings a skill; 0 for one that needs no job.</summary>
    public static int TierOf(int skill) =>
        skill < SkillsWithoutJob ? 0 : (skill - SkillsWithoutJob) / SkillsPerTier + 1;

    /// <summary>
    /// The tier that opens the second or third preset, by its index. The second of the archer's potential needs none.
    /// </summary>
    public static int TierOfPreset(int preset) => 4 + preset;

    public static bool CheckCanUpgradeJob() =>
        !IsHighest && Stages.Cleared >= GoalStage && Array.TrueForAll(Conditions, need => need.IsMet);

    /// <summary>Called when the challenge is won.</summary>
    public static void Promote()
    {
        Data.jobTier.Value++;
        EnsurePresetLockByJob();
        Data.costumeHave[Tier].Value = 1;
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        QuestManager.Instance.ProgressQuest("UpgradeJob", 1);
        RedDotManager.Instance.ForceEvaluateAll(); // slots, sub-arrows, potential lines and the next job
        GlobalEventModule.EmitEvent(JobEvent.Promoted);
    }

    /// <summary>Keeps open what the job tier has unlocked, and what was bought beyond that.</summary>
    public static void EnsurePresetLockByJob()
    {
        if (Tier >= TierOfPreset(1))
        {
            Raise(Data.skillPresetLock, 1);
            Raise(Data.zirerPresetLock, 1);
        }
        if (Tier >= TierOfPreset(2))
        {
            Raise(Data.playerAbilityPresetLock, 1);
            Raise(Data.skillPresetLock, 2);
            Raise(Data.zirerPresetLock, 2);
        }

        static void Raise(DB_PrefInt cell, int least)
        {
            if (cell.Value < least)
                cell.Value = least;
        }
    }

    private static JobCondition Kills(int goal) => new("JobNeedKills", goal, d => d.allKillCount.Value);

    private static JobCondition Level(int goal) => new("JobNeedLevel", goal, d => d.playerLevel.Value);

    private static JobCondition Conquests(int goal) => new("JobNeedConquests", goal, d => d.GetConquestClearCount());

    private static long CountBows(Rank grade) =>
        GearSeries.Bows.Sum(series => series.All.Count(bow => bow.IsOwned && bow.Rarity == (int)grade));

    private static long CountAwakened(DB_PlayerGameData data) =>
        data.zirerAwakeLv.Count(level => level.Value >= AwakeningGoal);
}
