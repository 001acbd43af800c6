/*
 * Fills a page from the player's own data and the ranks that Rankings holds. Show requests nothing
 * itself, so its caller has to run it again when the ranks change, as RankingPopup does from
 * Refresh.
 */
using Engine;
using Protocol;

namespace Game.Screens;

/// <summary>The player's rank on each board. For the raids it is that of the last finished season.</summary>
public sealed class PersonalRanking : Component
{
    [Wired]
    private ProfileFigure figure = null!;

    [Wired]
    private PlayerName nickname = null!;

    [Wired]
    private Image jobIcon = null!;

    [Wired]
    private Label jobName = null!;

    [Wired]
    private SceneObject[] line = null!;

    public void Show()
    {
        var data = DB_PlayerGameData.Ins;
        figure.Show(data.equippedProfileCharKey.Value, ArcherLook.Gender);
        nickname.Show(data.nickname.Value);
        jobIcon.Sprite = Jobs.IconOf(Jobs.Tier);
        jobName.Text = JobTexts.NameOf(Jobs.Tier);
        var (world, trial) = (data.GetWorldRaidPrevRankingType(), data.GetTrialRaidPrevRankingType());
        // The order has to match the wired rows, because Zip pairs them by position and silently
        // drops what is left over on the longer side.
        Board[] boards = [Board.Stage, Board.Power, Board.Conquest, Board.Bounty, Board.Trial, world, trial];
        foreach (var (row, board) in line.Zip(boards))
        {
            row.Find("score")!.Get<Label>()!.Text = RankingTexts.Value(board, Rankings.OwnScore(board));
            row.Find("place")!.Get<Label>()!.Text = RankingTexts.Rank(Rankings.Instance.OwnRank(board));
        }
    }
}
