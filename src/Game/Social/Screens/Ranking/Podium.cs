using Engine;
using Protocol;

namespace Game.Screens;

/// <summary>The first three of a board, each on a step.</summary>
public sealed class Podium : Component
{
    public const int Steps = 3;

    [Wired]
    private PodiumStep[] step = null!;

    /// <summary>A step without a row stays empty.</summary>
    public void Show(Board board, IReadOnlyList<RankingData> rows)
    {
        for (var i = 0; i < Steps; i++)
            step[i].Show(board, i < rows.Count ? rows[i] : null);
    }
}

/// <summary>A step of the podium. A tap opens the player's profile.</summary>
public sealed class PodiumStep : Component
{
    [Wired]
    private SceneObject player = null!;

    [Wired]
    private ProfileFigure figure = null!;

    [Wired]
    private PlayerName nickname = null!;

    [Wired]
    private Label server = null!,
        value = null!;

    private int user;

    public void Show(Board board, RankingData? shown)
    {
        player.SetActive(shown != null);
        if (shown is not { } row)
            return;
        user = row.UserNumber;
        figure.Show(row.ProfileNumber, row.Gender == Gender.Female ? Gender.Female : Gender.Male);
        nickname.Show(row.UserName);
        server.Text = ServerRegion.GetServerDisplayName(row.ServerNumber);
        value.Text = RankingTexts.Value(board, row.Result);
        value.Object.Parent!.SetActive(value.Text != "");
    }

    public void OpenProfile() => Profiles.Instance.Open(user);
}
