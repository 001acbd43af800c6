/*
 * Lets a player without a guild look for one, apply, or open the form for a new one. Load and List
 * only send requests, while Show draws whatever the manager holds at that time. Two fields steer
 * the drawing: showsApplied picks the applied or the found guilds, and selected holds the number
 * of the guild on the card.
 */
using Engine;
using Protocol;

namespace Game.Screens;

/// <summary>Recommended or searched guilds, or those that the player has applied to.</summary>
public sealed class GuildFinder : GuildPage
{
    private const int RefreshSeconds = 3;

    private readonly List<GuildListItem> rows = [];

    [Wired]
    private GuildCard card = null!;

    [Wired]
    private Field keyword = null!;

    [Wired]
    private PushButton appliedButton = null!;

    [Wired]
    private Scroll list = null!;

    [Wired]
    private Template row = null!;

    [Wired]
    private SceneObject emptyNote = null!;

    [Wired]
    private Label notice = null!;

    [Wired]
    private Countdown rejoinTime = null!;

    [Wired]
    private GuildCreatePanel createPanel = null!;

    private bool showsApplied;
    private int selected;
    private double nextRefreshAt;

    public override void OnWake()
    {
        base.OnWake();
        keyword.Limit = GuildRules.MaxNameLength;
        keyword.Submitted.Add(_ => Search(), this);
    }

    public void Search()
    {
        // Load lists with an empty name, so a blank entry is turned away here instead of repeating
        // that request.
        if (keyword.Text.Trim() == "")
            BaseSimpleToastManager.Instance.SetToast("GuildCreateName");
        else
            List(keyword.Text);
    }

    public void Refresh()
    {
        Input.IgnoreSecondPress(); // that of a double click would come too soon
        // The wait is rounded up: with 1.2 seconds left the toast says 2, and it does not say 0.
        if (Time.RealNow < nextRefreshAt)
        {
            BaseSimpleToastManager.Instance.SetToast(
                "GuildRefreshWait",
                (int)Math.Ceiling(nextRefreshAt - Time.RealNow)
            );
            return;
        }
        // Set before the online check, so an attempt without a connection starts the wait too.
        nextRefreshAt = Time.RealNow + RefreshSeconds;
        if (QVServerAction.CheckOnline())
            Load();
    }

    public void ToggleApplied()
    {
        Input.IgnoreSecondPress(); // that of a double click would undo the first
        showsApplied = !showsApplied;
        // The answer comes later; Show below already switches to the applications known so far.
        Guilds.RequestOwnApplications();
        Show();
    }

    public void JoinAny() => Guilds.AutoJoinGuild();

    public void Create()
    {
        if (Guilds.CheckMayCreate())
            createPanel.Open();
    }

    protected override void Load()
    {
        List("");
        Guilds.RequestGuildInfo();
        Guilds.RequestRanking(GuildRanking.Power);
        Guilds.RequestOwnApplications();
    }

    protected override void Show()
    {
        var guilds = showsApplied ? Guilds.Applied : Guilds.Found;
        // When the selected guild is not in the list, or selected is 0 after a new search, the
        // first row takes its place. An empty list gives null, and the notice falls back to its
        // default text.
        var shown = guilds.FirstOrDefault(guild => guild.Number == selected) ?? guilds.ElementAtOrDefault(0);
        row.ShowEach(guilds, rows, list.Content.Object, (view, guild) => view.Show(guild, guild == shown, Select));
        card.Show(shown);
        notice.Text = shown?.Notice ?? Texts.Get("NoNotice");
        appliedButton.Kind = showsApplied ? ButtonKind.Teal : ButtonKind.Slate;
        emptyNote.SetActive(guilds.Count == 0);
        emptyNote.InChildren<Label>()!.Term = showsApplied ? Guilds.AppliedEmptyNote : Guilds.FoundEmptyNote;
        rejoinTime.Show(() => Guilds.RejoinSeconds, seconds => seconds > 0 ? GuildTexts.RejoinTime(seconds) : "");
    }

    private void List(string name)
    {
        if (Guilds.IsSearching)
            return; // the request would be dropped, and the typed name with it
        (showsApplied, selected) = (false, 0);
        keyword.SetQuietly("");
        list.ScrollToTop(animation: false);
        Guilds.SearchGuilds(name);
    }

    private void Select(GuildInfo guild)
    {
        selected = guild.Number;
        Show();
    }
}
