/*
 * Slides in a window that lists the reward brackets the player has reached and lets the daily
 * reward be claimed. Open rebuilds the list and then the claim button, while Claim pays out and
 * updates the button alone. Whether the reward is claimed, and which bracket is the player's, is
 * asked of StageRankRewards each time and not kept here.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>The daily rewards up to that of the last stage, highest first, and the claim of the player's bracket.</summary>
public sealed class StageRewardWindow : Component
{
    private const float OpenSeconds = 0.2f;

    private static readonly Vector2 SlideStart = new(0, -20);

    [Wired(".")]
    private Group group = null!;

    [Wired]
    private Box window = null!;

    [Wired]
    private StageRewardList brackets = null!;

    [Wired]
    private PushButton claim = null!;

    public override void OnWake()
    {
        base.OnWake();
        // A window left open past the change of day gets its button updated without being
        // reopened.
        GlobalEventModule.AddEvent(Every.Day, ShowClaim, this);
    }

    public void Open()
    {
        Object.SetActive(true);
        group.FadeTo(1, OpenSeconds, default, 0);
        window.SlideTo(Vector2.Zero, OpenSeconds, default, SlideStart);
        brackets.Init([.. StageRankRewards.Table.Where(each => each.FromGlobal <= Stages.MaxNowStage).Reverse()]);
        brackets.RefreshVisible();
        // The list has to be filled first, since the index is looked up in it. Without a bracket
        // of their own there is nothing to centre on.
        if (StageRankRewards.Own is { } own)
            brackets.MoveIndexCentered(brackets.FindIndex(bracket => bracket == own));
        ShowClaim();
    }

    public void Close() => Object.SetActive(false);

    public void Claim()
    {
        Rewards.Show(StageRankRewards.Claim());
        ShowClaim();
    }

    /// <summary>
    /// A null reason leaves the button usable. The claimed state is tested first, so its text wins
    /// even when the player has no bracket.
    /// </summary>
    private void ShowClaim() =>
        claim.RefuseBecause(
            StageRankRewards.IsClaimed ? Texts.Get("ReceivedDailyRankingReward")
            : StageRankRewards.Own == null ? Texts.Get("MissionNothingToClaim")
            : null
        );
}

public sealed class StageRewardList : DynamicScrollView<RankingRewardData, StageRewardRow>
{
    [Wired]
    private Template bracket = null!;

    protected override Template Template => bracket;
    protected override float MinSize => 68;
    protected override float Space => 4;
}

public sealed class StageRewardRow : DynamicScrollViewItem<RankingRewardData>
{
    [Wired]
    private SceneObject ownMark = null!;

    [Wired]
    private Label stage = null!;

    [Wired]
    private RewardRow rewards = null!;

    public override void OnUpdate(RankingRewardData data)
    {
        ownMark.SetActive(data == StageRankRewards.Own);
        stage.Text = data.Range;
        rewards.ShowInDigits(data.Rewards);
    }
}
