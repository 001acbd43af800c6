/*
 * Shows the claimed count and one item for each step, and redraws on enable, after a claim and
 * when the cleared stage changes. Array positions count from 0 and steps from 1, so the page adds
 * 1 on the way to the items and to the claim.
 */
using Engine;

namespace Game.Screens;

/// <summary>The steps of the adventure path, a chapter in each line.</summary>
public sealed class AdventurePathPage : Component
{
    [Wired]
    private AdventurePathItem[] step = null!;

    [Wired]
    private Label progress = null!;

    public override void OnWake()
    {
        base.OnWake();
        DB_PlayerGameData.Ins.clearStage.reporter.Add(_ => Refresh(), this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Refresh();
    }

    public void Claim(int index)
    {
        Rewards.Show(AdventurePath.ClaimUpTo(index + 1));
        Refresh();
    }

    private void Refresh()
    {
        progress.Text = Texts.Format("PathProgress", AdventurePath.Claimed, AdventurePath.TotalRewardCount);
        foreach (var (i, item) in step.Index())
            item.Show(i + 1);
    }
}

public sealed class AdventurePathItem : Component
{
    [Wired]
    private Label stage = null!;

    [Wired]
    private ItemSlot slot = null!;

    [Wired]
    private SceneObject claimButton = null!,
        claimedMark = null!,
        lockMark = null!;

    public void Show(int step)
    {
        var index = AdventurePath.StageOf(step);
        // The index counts from 0 but is shown from 1: with 20 stages in a chapter, index 39 ends
        // in 20.
        stage.Text = $"{Stages.ChapterOf(index) + 1}-{index % Stages.StagePerChapter + 1}";
        slot.Show(AdventurePath.RewardOf(step));
        claimedMark.SetActive(step <= AdventurePath.Claimed);
        claimButton.SetActive(step > AdventurePath.Claimed && step <= AdventurePath.Reached);
        // Max covers a claimed count above the reached one: with 5 claimed and 3 reached, step 4
        // is claimed and not locked.
        lockMark.SetActive(step > Math.Max(AdventurePath.Claimed, AdventurePath.Reached));
    }
}
