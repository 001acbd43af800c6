using Engine;

namespace Game.Screens;

/// <summary>The rewards of a summon level or of a featured banner.</summary>
public sealed class SummonRewardPanel : Component
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private SummonLevelBar header = null!;

    [Wired]
    private Scroll list = null!;

    [Wired]
    private Template row = null!;

    private readonly List<BaseSummonReward> rows = [];
    private SummonTrack track = null!;

    public Signal Claimed { get; } = new();

    public void Open(SummonTrack shown)
    {
        track = shown;
        modal.Open();
        while (rows.Count < track.Rows.Count)
        {
            var index = rows.Count;
            rows.Add(row.Create<BaseSummonReward>(list.Content.Object));
            rows[index].Object.Name = $"reward{index}";
            rows[index].Clicked.Add(() => Claim(index), this);
        }
        Redraw();
        list.CenterOn(rows[Math.Min(track.NextRow, track.Rows.Count - 1)].Object.Get<Box>()!, seconds: 0);
    }

    private void Claim(int index)
    {
        Rewards.Show(track.Claim(index));
        Redraw();
        Claimed.Raise();
    }

    private void Redraw()
    {
        header.Show(track);
        foreach (var (i, view) in rows.Index())
        {
            view.Object.SetActive(i < track.Rows.Count);
            if (i < track.Rows.Count)
                view.Show(track, i);
        }
    }
}

/// <summary>One row of the reward panel.</summary>
public sealed class BaseSummonReward : Component
{
    [Wired]
    private Label goalName = null!,
        goal = null!;

    [Wired]
    private ItemSlot slot = null!;

    [Wired]
    private Label rewardName = null!;

    [Wired]
    private PushButton claimButton = null!;

    [Wired]
    private SceneObject claimedMark = null!;

    public Signal Clicked => claimButton.Clicked;

    public void Show(SummonTrack track, int index)
    {
        var row = track.Rows[index];
        var reward = track.RewardOf(row);
        goalName.Text = Texts.Get(row.IsCount ? "SummonCount" : "SummonLevel");
        goal.Text = row.IsCount ? NumberText.Full(row.Goal) : LevelText.Of(row.Goal + 1);
        slot.Show(reward);
        rewardName.Text = ItemTexts.Name(reward.Type, reward.Index);
        claimedMark.SetActive(index < track.NextRow);
        claimButton.Object.SetActive(index >= track.NextRow);
        claimButton.RefuseBecause(
            !track.IsReached(row) ? Texts.Get("SummonRewardNotReached")
            : index > track.NextRow ? Texts.Get("SummonRewardInOrder")
            : null
        );
        claimButton.HasBadge = !claimButton.IsOff;
    }
}
