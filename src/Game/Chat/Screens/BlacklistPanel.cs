using Engine;

namespace Game.Screens;

/// <summary>Lists the blocked players.</summary>
public sealed class BlacklistPanel : Component
{
    private readonly List<BlacklistItem> rows = [];

    [Wired]
    private Label blockedCount = null!;

    [Wired]
    private Scroll blocked = null!;

    [Wired]
    private Template blockedRow = null!;

    [Wired]
    private SceneObject nobodyBlocked = null!;

    public void Open()
    {
        Object.SetActive(true);
        var (users, max) = (BlockList.Ins.BlockedUsers, BlockList.Max);
        blockedCount.Text = $"{users.Count}/{max}";
        nobodyBlocked.SetActive(users.Count == 0);
        blockedRow.ShowEach(
            [.. users.Take(max)],
            rows,
            blocked.Content.Object,
            (BlacklistItem row, BlockUserData user) => row.Show(user)
        );
    }

    public void Close() => Object.SetActive(false);
}

/// <summary>A blocked player, with a button to unblock.</summary>
public sealed class BlacklistItem : Component
{
    [Wired]
    private Label blockedName = null!;
    private int user;

    public void Show(BlockUserData data)
    {
        user = data.UserNum;
        blockedName.Text = data.NickName ?? "";
        if (blockedName.Text == "")
            Run(ct => AskForName(data.UserNum, ct), Until.Inactive);
    }

    public void Unblock()
    {
        Input.IgnoreSecondPress(); // the next player's button moves into this one's place
        BlockList.Ins.RemoveBlockUser(user);
        Object.InParents<BlacklistPanel>()!.Open();
    }

    private async Task AskForName(int asked, CancellationToken ct)
    {
        var profile = await QVServerAction.Ins.user_profile_show_doing(asked, ct);
        if (profile != null)
            BlockList.Ins.SetName(asked, profile.Nickname);
        if (asked == user)
            blockedName.Text = profile?.Nickname ?? $"{asked}";
    }
}
