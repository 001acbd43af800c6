/*
 * Shows the blocked players with their count and limit, and lets a row unblock its player. Open
 * draws what is known at once; LoadNames then fetches missing names one at a time and redraws
 * after each. A row changes BlockList itself and then has the panel above it redraw.
 */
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
        Show();
        Run(LoadNames, Until.Inactive);
    }

    public void Close() => Object.SetActive(false);

    internal void Show()
    {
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

    /// <summary>Of who was blocked on another device the account knows only the number.</summary>
    private async Task LoadNames(CancellationToken ct)
    {
        // The list is searched anew in each pass, as it can change while a name is on its way.
        while (BlockList.Ins.BlockedUsers.FirstOrDefault(user => user.NickName is null or "") is { UserNum: var user })
        {
            // Without an answer the loading ends, since the next search would find the same player
            // again; rows still without a name show the number.
            if (await QVServerAction.Ins.GetNickname(user, ct) is not { } name)
                return;
            BlockList.Ins.SetName(user, name);
            Show();
        }
    }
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
        blockedName.Text = data.NickName is null or "" ? $"{user}" : data.NickName;
    }

    public void Unblock()
    {
        Input.IgnoreSecondPress(); // the next player's button moves into this one's place
        BlockList.Ins.RemoveBlockUser(user);
        // The row holds no reference to its panel, so it must stand somewhere beneath one.
        Object.InParents<BlacklistPanel>()!.Show();
    }
}
