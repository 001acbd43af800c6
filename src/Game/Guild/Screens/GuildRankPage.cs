/*
 * Three rankings in one list, chosen by the tabs. A chosen tab reloads the page: Load asks for the
 * data of that view, and Show draws what the manager already holds, then again when the answer
 * raises a change. Guilds come in the order of the server's board, while members are sorted here.
 */
using Engine;
using Protocol;

namespace Game.Screens;

/// <summary>The own members by raid damage, and all guilds by power and by raid damage.</summary>
public sealed class GuildRankPage : GuildPage
{
    /// <summary>
    /// Index of the power tab. It is where the page starts, and what counts as chosen while no tab
    /// is selected.
    /// </summary>
    private const int PowerView = 1;

    /// <summary>
    /// By tab index: 0 the members, 1 power, 2 raid. The tabs must keep this order.
    /// </summary>
    private static readonly GuildRanking?[] Rankings = [null, GuildRanking.Power, GuildRanking.Raid];

    private readonly List<GuildRankRow> rows = [];

    [Wired]
    private UITabGroup views = null!;

    [Wired]
    private Label nameHeader = null!,
        scoreHeader = null!,
        ownHeader = null!;

    [Wired]
    private Scroll list = null!;

    [Wired]
    private Template row = null!;

    [Wired]
    private SceneObject emptyNote = null!,
        own = null!;

    [Wired]
    private GuildRankRow ownRow = null!;

    /// <summary>Null in the members' view.</summary>
    private GuildRanking? Ranking => Rankings[views.Current == null ? PowerView : views.CurrentIndex];

    public override void OnWake()
    {
        base.OnWake();
        // The new view may be shorter or hold other entries, so the list goes back to its top
        // after it is filled.
        views.OnSelected.Add(
            _ =>
            {
                Reload();
                list.ScrollToTop(animation: false);
            },
            this
        );
    }

    protected override void StartAnew() => views.Select(PowerView);

    protected override void Load()
    {
        // Members have no board of their own; their raid damage comes with the guild's
        // description.
        if (Ranking is { } ranking)
            Guilds.RequestRanking(ranking);
        else
            Guilds.RequestGuildInfo();
    }

    protected override void Show()
    {
        nameHeader.Term = Ranking == null ? "GuildMember" : "Guild";
        scoreHeader.Term = Ranking == GuildRanking.Power ? "CombatPower" : "BestRecord";
        ownHeader.Term = Ranking == null ? "GuildMyRanking" : "GuildMyGuild";
        if (Ranking is { } ranking)
        {
            var board = Guilds.BoardOf(ranking);
            emptyNote.InChildren<Label>()!.Term = Guilds.EmptyNoteOf(ranking);
            Show(board?.Rows ?? [], board?.Own, (view, guild) => view.Show(guild));
            return;
        }
        // Equal raid damage is decided by power, then by user, so that places do not swap between
        // two refreshes. The place is the index plus 1, so two members with the same damage still
        // get places 1 and 2.
        List<GuildMember> members =
        [
            .. Guilds.Members.OrderByDescending(m => m.RaidDamage).ThenByDescending(m => m.Power).ThenBy(m => m.User),
        ];
        // Null when the list lacks the player, for example before it has arrived. The own row is
        // then hidden.
        var player = members.Find(member => member.User == QVServerAction.OwnUser);
        Show(members, player, (view, member) => view.Show(member, members.IndexOf(member) + 1));
    }

    /// <summary>
    /// The same rows and the same callback serve guilds and members, and the own row is filled like
    /// the one in the list. T has to be a reference type, as a missing own entry is told by null.
    /// </summary>
    private void Show<T>(IReadOnlyList<T> entries, T? ownEntry, Action<GuildRankRow, T> show)
    {
        row.ShowEach(entries, rows, list.Content.Object, show);
        emptyNote.SetActive(entries.Count == 0);
        own.SetActive(ownEntry != null);
        if (ownEntry != null)
            show(ownRow, ownEntry);
    }
}
