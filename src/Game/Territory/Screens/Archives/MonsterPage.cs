/*
 * Pages through the research chapters and hands out their rewards. Every action changes the
 * research or the chapter and then calls Redraw, which first brings the chapter into range and
 * then fills the rows, badges, milestones and boss from it. While the page is active, FollowKills
 * polls the kill count and redraws when it has changed, because battles go on behind the popup.
 * The index of a chapter counts from 0, while Stages counts chapters from 1.
 */
using Engine;

namespace Game.Screens;

/// <summary>The bestiary, a chapter at a time: its five monsters, its milestones and its boss.</summary>
public sealed class MonsterPage : PopupPage
{
    private const float KillPollSeconds = 0.25f;

    [Wired]
    private Label chapterTitle = null!,
        bossName = null!;

    [Wired]
    private SceneObject previousButton = null!,
        nextButton = null!,
        previousBadge = null!,
        nextBadge = null!;

    [Wired]
    private ArchivesMonsterItem[] monster = null!;

    [Wired]
    private PushButton bossButton = null!;

    [Wired]
    private SceneObject researchAllButton = null!;

    [Wired]
    private Slider gauge = null!;

    [Wired]
    private Label points = null!;

    [Wired]
    private ItemSlot[] milestone = null!;

    [Wired]
    private SceneObject[] claimed = null!;

    [Wired]
    private ItemCell boss = null!;

    [Wired]
    private Price bossReward = null!;

    [Wired]
    private Particles bossSparks = null!;

    private ResearchChapter chapter;

    public override void OnWake()
    {
        base.OnWake();
        foreach (var (index, slot) in milestone.Index())
            slot.Cell.Clicked.Add(() => OpenMilestone(index), this);
        // The whole page follows a row's research, since the badges, the gauge and the button for
        // all monsters lie outside the row.
        foreach (var row in monster)
            row.Researched.Add(Redraw, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // Ends when the page is hidden, so each enabling has to start it again.
        Run(FollowKills, Until.Inactive);
    }

    /// <summary>
    /// Takes a signed number of pages. A step past either end is brought back by the clamp in
    /// Redraw.
    /// </summary>
    public void Turn(int pages)
    {
        chapter = new ResearchChapter(chapter.Index + pages);
        Redraw();
    }

    public void ResearchAll()
    {
        var raised = MonsterResearch.ResearchAll();
        SoundManager.PlayInterface("SFX/LevelUp");
        // Only the rows on view can spark, and of these only the ones whose monster was raised.
        foreach (var row in monster.Where(row => raised.Contains(row.Monster)))
            row.PlayLevelUpEffect();
        Redraw();
    }

    public void ClaimBoss()
    {
        Rewards.Show(chapter.ClaimBoss());
        bossSparks.Play();
        Redraw();
    }

    /// <summary>
    /// Chapter 3 becomes index 2.
    /// </summary>
    protected override void StartAnew() => chapter = new ResearchChapter(Stages.CurrentChapter - 1);

    private void OpenMilestone(int index)
    {
        // One click serves two purposes: it claims a reward that is ready, and otherwise explains
        // what the reward is.
        if (chapter.CanClaim(index))
            Rewards.Show(chapter.Claim(index));
        else
            new ItemDescription(chapter.RewardOf(index).Type).Open();
        Redraw();
    }

    private async Task FollowKills(CancellationToken ct)
    {
        var kills = DB_PlayerGameData.Ins.allKillCount;
        // Starting at -1 makes the first pass draw at once. The delay stands in the loop's step,
        // so it comes only after that pass.
        for (var shownAt = -1L; ; await Frames.Delay(Clock.Real, KillPollSeconds, ct))
        {
            if (kills.Value != shownAt)
                Redraw();
            shownAt = kills.Value;
        }
    }

    private void Redraw()
    {
        // The server may have lowered the last stage.
        chapter = new ResearchChapter(Math.Clamp(chapter.Index, 0, Stages.LastChapter - 1));
        chapterTitle.Text = $"{Texts.Format("Chapter", chapter.Index + 1)} · {Stages.LandOf(chapter.Index)}";
        previousButton.SetActive(chapter.Index > 0);
        // With 20 chapters the last index is 19, and there the button disappears.
        nextButton.SetActive(chapter.Index < Stages.LastChapter - 1);
        // The badges look at all chapters on their side, not just the neighbour. At index 3 this
        // one covers 0 to 2, and the next one starts at 4.
        previousBadge.SetActive(ResearchChapter.All.Take(chapter.Index).Any(each => each.HasReward));
        nextBadge.SetActive(ResearchChapter.All.Skip(chapter.Index + 1).Any(each => each.HasReward));
        foreach (var (row, entry) in monster.Zip(chapter.Monsters))
            row.Show(entry);
        researchAllButton.SetActive(MonsterResearch.CanResearchAny());
        ShowMilestones();
        ShowBoss();
    }

    private void ShowMilestones()
    {
        gauge.Value = chapter.Percent / 100f;
        points.Number("{0}", chapter.Percent);
        foreach (var (index, slot) in milestone.Index())
        {
            slot.Show(chapter.RewardOf(index));
            slot.Cell.IsNew = chapter.CanClaim(index);
            // Shares its index with milestone, so the two wired arrays must have the same order
            // and claimed must be at least as long.
            claimed[index].SetActive(chapter.IsClaimed(index));
        }
    }

    // A chapter's boss is its stage boss, grown large.
    private void ShowBoss()
    {
        // Relies on the boss being the last of the chapter's monsters.
        var entry = chapter.Monsters.Last();
        bossName.Text = Texts.Get(entry.NameTerm);
        boss.Picture = Sprites.Get(entry.SpriteName);
        boss.IsLocked = !chapter.IsBossBeaten;
        var reward = ResearchChapter.BossReward;
        bossReward.Show(ItemSpriteSo.GetItemSprite(reward.Type), ItemTexts.Amount(reward.Type, reward.Amount));
        bossButton.Words.Text = Texts.Get(chapter.IsBossClaimed ? "ResearchClaimed" : "Claim");
        bossButton.HasBadge = chapter.CanClaimBoss;
        // A claimed reward is tested first; otherwise an unbeaten boss gives its stage as the
        // reason.
        bossButton.RefuseBecause(
            chapter.IsBossClaimed ? Texts.Get("ResearchClaimed")
            : !chapter.IsBossBeaten ? Stages.Title(chapter.BossStage, "ResearchBossStands")
            : null
        );
    }
}
