/*
 * Keeps a player's guild skill levels and the one running research, in tables keyed by user. No
 * timer is involved: Start stores an end time, Accelerate moves it earlier, and Complete accepts
 * the research once that time has passed and raises the skill. SpendPoint raises a skill without
 * research, and Reset deletes the levels. PaidGuildActions calls Start, Reset and the diamond
 * acceleration, while the action classes at the end call the rest.
 */
using System.Text.Json.Nodes;
using Protocol;
using static GameServer.GuildRequest;

namespace GameServer;

/// <summary>A player's guild skills, which all start at level 1, and the one research that can run at a time.</summary>
internal sealed class Research(GuildRequest ask)
{
    /// <summary>The cell with the player's guild coins.</summary>
    public const string CoinKey = "guildCoin";

    private readonly Guild guild = ask.OwnGuild();

    /// <summary>
    /// Research ends are stored, compared and sent in this time; using Calendar.Epoch directly
    /// would shift them by the offset.
    /// </summary>
    private long UtcNow => ask.Calendar.Epoch - Wire.KoreaOffset;
    /// <summary>
    /// Levels won by research add 0 points, so this counts the granted ones alone.
    /// </summary>
    private int UsedPoints => ask.Db.One<int>($"SELECT sum(points) FROM guild_skills WHERE user = {ask.User}");
    /// <summary>
    /// The limit follows the guild's present level, while the used points stay with the player:
    /// level 5 with 2 points per level allows 10.
    /// </summary>
    private int MaxPoints => guild.Level * ask.Config.Int("server_guild_points_per_level", 0);

    /// <summary>All 0 when none runs.</summary>
    private (int Skill, long Ends, int Cost) Running =>
        ask
            .Db.All(
                $"SELECT skill, ends, cost FROM guild_researches WHERE user = {ask.User}",
                row => (row.GetInt32(0), EndOf(row.GetInt32(0), row.GetInt64(1)), row.GetInt32(2))
            )
            .FirstOrDefault();

    /// <summary>The coins are those of the save that has brought the request.</summary>
    public JsonObject Start()
    {
        var (skill, step) = AskedStep();
        // Coins are read from the save and not written back here. With 500 coins and a step of
        // 200, the reply's COIN is 300.
        var coins = SaveSummary.Of(ask.Db, ask.User)[CoinKey].Int();
        Require(coins >= step.Coins, "guild_research_no_coins");
        ask.Db.Do($"INSERT INTO guild_researches VALUES ({ask.User}, {skill}, {UtcNow + step.Seconds}, {step.Coins})");
        return ToJson().With(("COIN", coins - step.Coins));
    }

    public JsonObject Accelerate(GuildDeed kind, int seconds)
    {
        // This also refuses when nothing runs, since Ends is then 0, and when the research is
        // already due.
        Require(Running.Ends > UtcNow, "guild_research_state");
        ask.CountDaily(kind, GuildRules.AccelerationsPerDay);
        // The end may land in the past, which Complete accepts: 600 seconds left minus 1800 is
        // simply due.
        ask.Db.Do($"UPDATE guild_researches SET ends = ends - {seconds} WHERE user = {ask.User}");
        return ToJson();
    }

    public JsonObject Complete()
    {
        var (skill, ends, _) = Running;
        // The skill test is needed because an absent research has end 0, which would pass as due.
        // The row is deleted before Raise, whose reply reads the running research again.
        Require(skill != 0 && ends <= UtcNow, "guild_research_not_due");
        ask.Db.Do($"DELETE FROM guild_researches WHERE user = {ask.User}");
        return Raise(skill, points: 0);
    }

    /// <summary>Raises a skill at once, with one of the points that the operator may grant.</summary>
    public JsonObject SpendPoint()
    {
        Require(UsedPoints < MaxPoints, "guild_research_state");
        return Raise(AskedStep().Skill, points: 1);
    }

    public JsonObject Reset()
    {
        // A research begun at level 4 would otherwise finish on a reset skill and raise it from 1
        // to 2.
        Require(Running.Skill == 0, "guild_research_state");
        // Deleting the rows also frees the spent points, as UsedPoints sums them. No deleted row
        // means there was nothing to reset.
        Require(ask.Db.Do($"DELETE FROM guild_skills WHERE user = {ask.User}") > 0, "guild_research_state");
        return ToJson();
    }

    public JsonObject ToJson()
    {
        var running = Running;
        return new JsonObject
        {
            ["SK"] = new JsonArray([.. Enumerable.Range(1, GuildRules.Skills).Select(skill => (JsonNode)Level(skill))]),
            ["USED"] = UsedPoints,
            ["PMAX"] = MaxPoints,
            ["SKMAX"] = GuildRules.MaxSkillLevel,
            ["RSNO"] = running.Skill,
            ["RSEXP"] = running.Ends,
            ["RSCOST"] = running.Cost,
            ["RSADC"] = ask.Today(GuildDeed.AdAcceleration),
            ["RSDIAC"] = ask.Today(GuildDeed.DiamondAcceleration),
        };
    }

    /// <summary>A later end than that of a research begun now comes from a clock that was ahead: it is over.</summary>
    private long EndOf(int skill, long stored) =>
        stored > UtcNow + GuildRules.ResearchFrom(Level(skill))?.Seconds ? UtcNow : stored;

    /// <summary>
    /// A skill never raised has no row, so the null must be told apart and read as level 1.
    /// </summary>
    private int Level(int skill) =>
        ask.Db.One<int?>($"SELECT level FROM guild_skills WHERE user = {ask.User} AND skill = {skill}") ?? 1;

    private (int Skill, GuildResearch Step) AskedStep()
    {
        var skill = ask.Fields.Int("skillNo", 1, GuildRules.Skills);
        var step = GuildRules.ResearchFrom(Level(skill));
        Require(guild.Level >= GuildRules.LevelForSkill(skill), "guild_research_low_level");
        // A null step means no research leads on from this level. This is what bounds the levels,
        // as Raise has no limit of its own; Complete can rely on it because SpendPoint and Reset
        // are refused while a research runs.
        Require(step != null && Running.Skill == 0, "guild_research_state");
        return (skill, step);
    }

    private JsonObject Raise(int skill, int points)
    {
        // The first raise inserts 2, because a missing row stands for level 1. One research and
        // then one point give level 3 with 1 point.
        ask.Db.Do(
            $"""
            INSERT INTO guild_skills VALUES ({ask.User}, {skill}, 2, {points})
            ON CONFLICT DO UPDATE SET level = level + 1, points = points + excluded.points
            """
        );
        return ToJson();
    }
}

[Action("guild_skill_get")]
internal sealed class ShowSkills(Guilds guilds) : GuildQuery(guilds)
{
    protected override JsonNode Run(GuildRequest ask) => new Research(ask).ToJson();
}

[Action("guild_skill_levelup")]
internal sealed class SpendSkillPoint(Guilds guilds) : GuildAction(guilds)
{
    protected override JsonNode Run(GuildRequest ask) => new Research(ask).SpendPoint();
}

[Action("guild_research_complete")]
internal sealed class CompleteResearch(Guilds guilds) : GuildAction(guilds)
{
    protected override JsonNode Run(GuildRequest ask) => new Research(ask).Complete();
}

/// <summary>After an advertisement. That for diamonds is one of the <see cref="PaidGuildActions"/>.</summary>
[Action("guild_research_accel")]
internal sealed class AccelerateResearch(Guilds guilds) : GuildAction(guilds)
{
    protected override JsonNode Run(GuildRequest ask) =>
        new Research(ask).Accelerate(GuildDeed.AdAcceleration, GuildRules.AdAccelerationSeconds);
}
