/*
 * Lists the guild's applicants for an answer. Load requests them and Show draws the rows, or a
 * note when there are none; the rows send the answers themselves, and a click on one opens the
 * profile.
 */
using Engine;

namespace Game.Screens;

/// <summary>The players who want to join, beside the guild's card.</summary>
public sealed class GuildWaitListPage : GuildPage
{
    private readonly List<GuildApplicantRow> rows = [];

    [Wired]
    private GuildCard card = null!;

    [Wired]
    private SceneObject emptyNote = null!;

    [Wired]
    private Scroll list = null!;

    [Wired]
    private Template row = null!;

    protected override void Load() => Guilds.RequestApplicants();

    protected override void Show()
    {
        card.Show(Guilds.Own);
        emptyNote.SetActive(Guilds.Applicants.Count == 0);
        emptyNote.InChildren<Label>()!.Term = Guilds.ApplicantsEmptyNote;
        row.ShowEach(Guilds.Applicants, rows, list.Content.Object, (view, player) => view.Show(player, Open));
    }

    private static void Open(GuildMember applicant) => Profiles.Instance.Open(applicant.User);
}
