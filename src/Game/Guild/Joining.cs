using System.Text.Json.Nodes;
using Engine;
using Protocol;

namespace Game;

// Finding, joining, founding and leaving a guild.
public sealed partial class GuildManager
{
    private const int ListedGuilds = 10;
    private const string JoinTopic = "join";

    private double rejoinAt;

    /// <summary>The last search's guilds, or the recommended ones.</summary>
    public IReadOnlyList<GuildInfo> Found { get; private set; } = [];

    /// <summary>The guilds that have an application of the player's.</summary>
    public IReadOnlyList<GuildInfo> Applied { get; private set; } = [];

    public bool IsSearching => asking.Contains("guild_search");
    public string FoundEmptyNote => EmptyNote("guild_search", "GuildNotFound");
    public string AppliedEmptyNote => EmptyNote("guild_my_apply_list", "GuildNoApplications");
    public bool CanApplyMoreGuilds => Applied.Count < Settings.i_guild_apply_max;
    public long RejoinSeconds => (long)Math.Max(0, Math.Ceiling(rejoinAt - Time.RealNow));

    /// <summary>Nothing while a founding that is paid for waits for the server's answer.</summary>
    public static Cost FoundingCost => Diamonds(Pending?.Act == "create" ? 0 : Settings.i_guild_create_dia_cost);

    public bool HasAppliedTo(int guild) => Applied.Any(applied => applied.Number == guild);

    /// <param name="keyword">Empty for the recommended guilds.</param>
    public void SearchGuilds(string keyword)
    {
        Found = []; // while the search waits, and when it fails, the last one's guilds would pass for what it has found
        Load(
            "guild_search",
            new() { ["sKeyword"] = keyword.Trim() },
            answer => ReceiveFound(answer.Rows.Select(GuildInfo.Read), answer.Int("RJSEC"))
        );
    }

    public void ReceiveFound(IEnumerable<GuildInfo> guilds, int rejoinSeconds)
    {
        Found = [.. guilds.Take(ListedGuilds)];
        rejoinAt = Time.RealNow + rejoinSeconds;
        Changed.Raise();
    }

    public void RequestOwnApplications() =>
        Load("guild_my_apply_list", [], answer => Applied = [.. answer.Rows.Select(GuildInfo.Read)]);

    /// <summary>Joins, or applies where members are approved.</summary>
    public void JoinGuild(GuildInfo guild) => Join("guild_join", new() { ["gNo"] = guild.Number }, guild);

    public void AutoJoinGuild() => Join("guild_auto_join", [], null);

    public void CancelApplication(int guild) =>
        Ask(
            "guild_apply_cancel",
            new() { ["gNo"] = guild },
            _ => Applied = [.. Applied.Where(applied => applied.Number != guild)],
            topic: JoinTopic
        );

    /// <summary>Says so when the player may not found a guild now, whatever he enters.</summary>
    public bool CheckMayCreate() => AllowsLogin() && Allows(RejoinSeconds == 0, "GuildExitReJoin");

    public void CreateGuild(GuildInfo draft)
    {
        if (HasGuild || !CheckMayCreate() || !AllowsText(draft.Name) || !AllowsText(draft.Description))
            return;
        Pay(
            "create",
            FoundingCost,
            new()
            {
                ["gName"] = draft.Name.Trim(),
                ["gMark"] = draft.Mark,
                ["gPattern"] = draft.Pattern,
                ["gJoinType"] = (int)draft.JoinType,
                ["gDesc"] = draft.Description.Trim(),
                ["gJoinCondLevel"] = draft.JoinLevel,
            }
        );
    }

    /// <summary>Disbands the guild when the player is its master, and alone in it.</summary>
    public void LeaveGuild()
    {
        if (OwnRole != GuildRole.Master || AllowsChange("GuildLockedByAdmin"))
            Ask("guild_leave", [], _ => Receive(null));
    }

    private void Join(string action, JsonObject fields, GuildInfo? guild)
    {
        if (HasGuild || !AllowsLogin())
            return;
        Ask(action, fields, answer => Apply(answer.Part(0)), topic: JoinTopic, savesFirst: true);

        void Apply(JsonObject result)
        {
            if ((JoinResult)result["JR"].Int() == JoinResult.Joined)
                ReceiveAndRefresh(result);
            else if (guild != null)
                Applied = [.. Applied, guild];
        }
    }

    private static bool AllowsLogin() =>
        Allows(
            Settings.i_guild_guest_allow != 0
                || !QVServerAction.IsOnline
                || QVServerAction.Ins.LoginType != LoginType.Guest,
            "GuildGuestNotAllowed"
        );

    private static bool AllowsText(string text) => Allows(!WordFilter.ContainsBadWord(text), "BadWordInfo");

    private bool AllowsChange(string refusalTerm) => Allows(Own is not { IsLocked: true }, refusalTerm);

    private static bool Allows(bool condition, string refusalTerm)
    {
        if (!condition)
            Notices.Toast(Texts.Get(refusalTerm));
        return condition;
    }
}
