/*
 * Shows one ranking board at a time, or the player's own ranks, as the selected tab of the rail
 * decides. Opening the popup or switching tabs goes through Load, which asks Rankings for new
 * data, forgets the rows last drawn and calls Refresh. Refresh only draws what Rankings holds at
 * that moment, and runs again when Rankings reports a change. Shown is worked out from the rail
 * each time, so there is no second selection to keep in step.
 */
using Engine;
using Protocol;

namespace Game.Screens;

/// <summary>A raid's board, without the others.</summary>
public sealed record RankingPopupArgs(Board Board) : PopupArgs(GameScenePopupIndex.RankingPopup);

/// <summary>The boards, and a page of the player's own ranks.</summary>
public sealed class RankingPopup : PopupObjectParent<RankingPopupArgs>
{
    [Wired]
    private UITabGroup rail = null!;

    /// <summary>The rail's tabs in the order of <see cref="TabBoards"/>; the personal page has one more.</summary>
    [Wired]
    private UITab[] tab = null!;

    [Wired]
    private SceneObject boardPage = null!;

    [Wired]
    private Podium podium = null!;

    [Wired]
    private RankList list = null!;

    [Wired]
    private Label emptyNote = null!;

    [Wired]
    private PersonalRanking personalPage = null!;

    [Wired]
    private ProfilePortrait ownPortrait = null!;

    [Wired]
    private Label ownRank = null!,
        ownName = null!,
        ownServer = null!,
        ownValue = null!;

    [Wired]
    private SceneObject guestNotice = null!;

    [Wired]
    private StageRewardWindow rewardWindow = null!;

    /// <summary>
    /// The rows last drawn, which ShowBoard compares with the current ones; null forces the next
    /// drawing.
    /// </summary>
    private IReadOnlyList<RankingData>? listed;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.RankingPopup;

    /// <summary>
    /// Built anew on each read, because the raid modes can move on to other boards.
    /// </summary>
    private static Board[] TabBoards =>
        [
            Board.Stage,
            Board.Power,
            Board.Conquest,
            Board.Bounty,
            Board.Trial,
            RaidMode.World.Board,
            RaidMode.Trial.Board,
        ];

    /// <summary>Null on the personal page.</summary>
    private Board? Shown => Array.IndexOf(tab, rail.Current) is >= 0 and var index ? TabBoards[index] : null;

    public override void OnInitialize()
    {
        rail.OnSelected.Add(_ => Load(), this);
        list.Init([]);
        Rankings.Instance.Changed.Add(Refresh, this);
        GlobalEventModule.AddEvent(Every.Week, Load, this); // the raids go on to other boards
    }

    public override void OnShow()
    {
        // With a raid's board only that tab stays visible and is selected; -1 leaves all tabs
        // visible, and Max then selects the first.
        var only = Args is { Board: var board } ? Array.IndexOf(TabBoards, board) : -1;
        for (var i = 0; i < tab.Length; i++)
            tab[i].Object.SetActive(only < 0 || i == only);
        guestNotice.SetActive(Rankings.IsGuestRankingLimited);
        rewardWindow.Close();
        rail.Select(tab[Math.Max(only, 0)]);
        // Loads whether or not Select raised OnSelected, so reopening on the same tab still asks
        // again.
        Load();
    }

    public override void OnRevealed() => Refresh();

    public void OpenRewards() => rewardWindow.Open();

    private void Load()
    {
        if (Shown is { } board)
            Rankings.Instance.Refresh(board);
        Rankings.Instance.RefreshOwnRanks();
        listed = null;
        Refresh();
    }

    private void Refresh()
    {
        // Rankings and the weekly event can call in while the popup is hidden. Nothing is drawn
        // then, and OnShow catches up.
        if (!Object.Active)
            return;
        boardPage.SetActive(Shown != null);
        personalPage.Object.SetActive(Shown == null);
        // The personal page has no board, so the player's own line falls back to the stage board
        // there.
        var board = Shown ?? Board.Stage;
        ownPortrait.ShowOwn();
        ownRank.Text = RankingTexts.Rank(Rankings.Instance.OwnRank(board));
        ownName.Text = DB_PlayerGameData.Ins.nickname.Value;
        ownServer.Text = ServerRegion.GetServerDisplayName();
        var ownScore = Shown == null ? Rankings.OwnScore(board) : Rankings.Instance.ListedScore(board);
        ownValue.Text = RankingTexts.Value(board, ownScore);
        if (Shown == null)
            personalPage.Show();
        else
            ShowBoard(board);
    }

    private void ShowBoard(Board board)
    {
        var rows = Rankings.Instance.RowsOf(board);
        emptyNote.Object.SetActive(rows.Count == 0);
        // The note tells three cases apart: still loading, answered without rows, and no answer at
        // all.
        emptyNote.Term =
            Rankings.Instance.IsLoading(board) ? "ConnectingSever"
            : Rankings.Instance.HasAnswer(board) ? "RankingEmpty"
            : "ServerConnectionFailed";
        if (rows == listed) // keeps the player's place in the list
            return;
        listed = rows;
        podium.Show(board, rows);
        // The podium takes rows by position and the list by rank, so the rows have to come in rank
        // order: 1 to 3 go above, 4 onwards here.
        list.Show(board, rows.Where(row => row.RankingOrder > Podium.Steps));
    }
}
