using Engine;

namespace Game.Screens;

/// <summary>An applicant with the buttons to answer.</summary>
public sealed class GuildApplicantRow : GuildPlayerRow
{
    [Wired]
    private PushButton acceptButton = null!;

    public void Answer(bool accepts)
    {
        Input.IgnoreSecondPress(); // the next applicant's buttons move into the place of these
        GuildManager.Instance.AnswerApplicant(Player.User, accepts);
    }

    protected override void Redraw() => acceptButton.IsOff = GuildManager.Instance.Own is { IsFull: true };
}
