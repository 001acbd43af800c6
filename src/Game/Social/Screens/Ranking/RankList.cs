/*
 * Turns ranking rows into a scrolling list whose entries carry their board along, since the board
 * decides how a row's value is written. Show replaces the data before it scrolls, so the index it
 * looks up belongs to the new rows; OnUpdate then fills a RankListRow from its entry.
 */
using Engine;
using Protocol;

namespace Game.Screens;

/// <summary>The rows of a board, with the player's own marked and in the middle.</summary>
public sealed class RankList : DynamicScrollView<(Board Board, RankingData Row), RankListRow>
{
    [Wired]
    private Template cell = null!;

    protected override Template Template => cell;
    protected override float MinSize => 52;
    protected override float Space => 4;

    public void Show(Board board, IEnumerable<RankingData> rows)
    {
        ResetData(rows.Select(row => (board, row)));
        // A player who is not among the rows has no index, and Max then settles on the first row.
        MoveIndexCentered(Math.Max(0, FindIndex(entry => entry.Row.UserNumber == QVServerAction.OwnUser)));
    }
}

public sealed class RankListRow : DynamicScrollViewItem<(Board Board, RankingData Row)>
{
    [Wired]
    private SceneObject ownMark = null!;

    [Wired]
    private Label rank = null!;

    [Wired]
    private ProfilePortrait portrait = null!;

    [Wired]
    private PlayerName nickname = null!;

    [Wired]
    private Label server = null!,
        value = null!;

    private int user;

    public override void OnUpdate((Board Board, RankingData Row) data)
    {
        var (board, row) = data;
        // Kept for OpenProfile, which gets no argument; each update overwrites it, so a tap opens
        // the player now shown.
        user = row.UserNumber;
        ownMark.SetActive(user == QVServerAction.OwnUser);
        rank.Number("{0:0}", row.RankingOrder);
        portrait.Show(row.ProfileNumber, row.Gender);
        nickname.Show(row.UserName);
        server.Text = ServerRegion.GetServerDisplayName(row.ServerNumber);
        value.Text = RankingTexts.Value(board, row.Result);
    }

    public void OpenProfile() => Profiles.Instance.Open(user);
}
