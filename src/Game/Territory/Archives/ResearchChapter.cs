using Engine;

namespace Game;

/// <summary>What a chapter's milestones and its boss pay.</summary>
public sealed class ResearchRewards
{
    public required int MilestoneDiamonds { get; init; }

    /// <summary>The last milestone of every such chapter is an SSS companion instead.</summary>
    public required int ChaptersPerCompanion { get; init; }
    public required int BossDiamonds { get; init; }
}

/// <summary>A chapter of the bestiary: five monsters, whose levels reach five milestones, and a boss.</summary>
/// <param name="Index">Counted from 0, as are milestones.</param>
public readonly record struct ResearchChapter(int Index)
{
    public const int Milestones = DB_PlayerGameData.MilestonesPerChapter;
    public const int PercentPerMilestone = 100 / Milestones;
    private const int Slots = ChapterMonsterCompositionSO.SlotsPerChapter;

    public static IEnumerable<ResearchChapter> All =>
        Enumerable.Range(0, Stages.LastChapter).Select(index => new ResearchChapter(index));

    /// <summary>Whether any beaten boss has not paid yet.</summary>
    public static bool HasBossReward => new ResearchChapter(BossRewardsClaimed).CanClaimBoss;
    public static Reward BossReward => new(MoneyVisualType.Diamond, Table.BossDiamonds);

    public IEnumerable<ArchivesMonster> Monsters => MonsterResearch.Bestiary.GetAll().Skip(Index * Slots).Take(Slots);
    public int Percent =>
        Math.Min(100, 100 * Monsters.Sum(MonsterResearch.Level) / (Slots * ArchivesMonsterDatabase.MaxLevel));
    public bool HasMilestoneReward => Enumerable.Range(0, Milestones).Any(CanClaim);

    /// <summary>The chapter's last stage, where its boss waits.</summary>
    public int BossStage => (Index + 1) * Stages.StagePerChapter - 1;
    public bool IsBossBeaten => Stages.IsBossBeaten(Index);
    public bool IsBossClaimed => Index < BossRewardsClaimed;
    public bool CanClaimBoss => IsBossBeaten && !IsBossClaimed;
    public bool HasReward => HasMilestoneReward || CanClaimBoss;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static ResearchRewards Table => Assets.Get<ResearchRewards>();
    private static int BossRewardsClaimed => Math.Clamp(Data.isChapterBossRewardReceived.Value, 0, Stages.LastChapter);

    public Reward RewardOf(int milestone) =>
        milestone == Milestones - 1 && (Index + 1) % Table.ChaptersPerCompanion == 0
            ? new(MoneyVisualType.SSS_RandomZirer, 1)
            : new(MoneyVisualType.Diamond, Table.MilestoneDiamonds);

    public bool IsClaimed(int milestone) => ClaimedCell(milestone).Value == 1;

    public bool CanClaim(int milestone) => !IsClaimed(milestone) && Percent >= (milestone + 1) * PercentPerMilestone;

    public List<Reward> Claim(int milestone)
    {
        var given = CanClaim(milestone) ? Rewards.Pay(RewardOf(milestone), DiaGainSource.Archive) : [];
        if (given.Count > 0)
            ClaimedCell(milestone).Value = 1;
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryArchivesMonsterRewardChange);
        return given;
    }

    /// <summary>Also pays for every earlier boss that has not paid yet.</summary>
    public List<Reward> ClaimBoss()
    {
        if (!CanClaimBoss)
            return [];
        var given = Rewards.Pay(BossReward.Times(Index + 1 - BossRewardsClaimed), DiaGainSource.Archive);
        Data.isChapterBossRewardReceived.Value = Index + 1;
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryArchivesMonsterChange);
        return given;
    }

    private DB_PrefInt ClaimedCell(int milestone) => Data.isChapterRewardReceived[Index * Milestones + milestone];
}
