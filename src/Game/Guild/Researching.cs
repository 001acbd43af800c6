using System.Text.Json.Nodes;
using Engine;
using Protocol;

namespace Game;

// The guild skills, and the research that raises one of them by a level. Its end is kept by the server's clock.
public sealed partial class GuildManager
{
    private const int CompletionRetrySeconds = 5;
    private const int DiamondsPerHour = 1000;

    private bool areSkillsLoaded;
    private double nextCompletionAt;

    public int GuildSkillMaxLevel { get; private set; } = GuildRules.MaxSkillLevel;

    /// <summary>0 when no research runs or waits to be completed.</summary>
    public int ResearchingSkillNo => Data.guildResearchSkillNo.Value;

    public long ResearchSecondsLeft =>
        QVTime.Ins.IsServerTimeSynced
            ? Math.Max(0, Data.guildResearchExpireTime.Value - QVTime.Ins.GetServerUtcEpochTime())
            : 0;

    public DailyCount AdAccelerations => new(Data.guildResearchAdAccelerateCount.Value, GuildRules.AccelerationsPerDay);
    public DailyCount DiamondAccelerations =>
        new(Data.guildResearchDiamondAccelerateCount.Value, GuildRules.AccelerationsPerDay);

    /// <summary>Each acceleration of a day is dearer. Only the minutes that it saves are charged.</summary>
    public Cost AccelerationCost =>
        Diamonds(
            DiamondsPerHour * (DiamondAccelerations.Done + 1) * MinutesSaved(GuildRules.DiamondAccelerationSeconds) / 60
        );

    /// <summary>How much sooner an acceleration by these seconds ends the running research.</summary>
    public int MinutesSaved(int seconds) => (int)(Math.Min(seconds, ResearchSecondsLeft) + 59) / 60;

    /// <summary>A skill that was never researched reads 0 until the guild's level opens it.</summary>
    public int GetGuildSkillLevel(GuildSkill skill) =>
        Math.Clamp(Data.guildSkillLevel[skill.Number - 1].Value, 0, GuildSkillMaxLevel) is var level
        && (level > 1 || IsOpen(skill))
            ? level
            : 0;

    public bool IsOpen(GuildSkill skill) => GuildLevel >= skill.RequiredGuildLevel;

    /// <summary>What the skill adds to its stat now, in percent.</summary>
    public float BonusOf(GuildSkill skill) => IsOpen(skill) ? skill.PercentAt(GetGuildSkillLevel(skill)) : 0;

    /// <summary>Null at the top level. A locked skill shows its first research.</summary>
    public GuildResearch? NextResearchOf(GuildSkill skill) =>
        GetGuildSkillLevel(skill) is var level && level < GuildSkillMaxLevel
            ? GuildRules.ResearchFrom(Math.Max(level, 1))
            : null;

    public string? WhyNoResearch(GuildSkill skill) =>
        NextResearchOf(skill) is not { } research ? Texts.Get("GuildSkillMastered")
        : !IsOpen(skill) ? Texts.Format("GuildSkillUnlockCondition", skill.RequiredGuildLevel)
        : ResearchingSkillNo != 0 ? Texts.Get("GuildResearchBusy")
        : new Cost(MoneyVisualType.GuildCoin, research.Coins).Shortage;

    public bool CanAccelerate(DailyCount used) =>
        used.Left > 0 && ResearchSecondsLeft > 0 && !IsPaying && !asking.Contains("guild_research_accel");

    public void RequestSkills()
    {
        if (HasGuild && QVServerAction.IsOnline && !IsPaying)
            Load("guild_skill_get", [], answer => ReceiveSkills(answer.Part(0)));
    }

    /// <summary>The server takes the coins, from the save that brings the request.</summary>
    public void StartResearch(GuildSkill skill)
    {
        // The answer to a list on its way would be older than the start.
        if (WhyNoResearch(skill) == null && !Notices.MustWait(asking.Contains("guild_skill_get")))
            Pay("research", default, new() { ["skillNo"] = skill.Number });
    }

    /// <summary>The caller has shown the advertisement.</summary>
    public void AccelerateAfterAd(Action? done = null)
    {
        if (CanAccelerate(AdAccelerations))
            Ask(
                "guild_research_accel",
                new() { ["aType"] = 0 },
                answer => ReceiveSkills(answer.Part(0)),
                done,
                failed: () => areSkillsLoaded = false // the server may have counted it
            );
    }

    public void AccelerateForDiamonds()
    {
        if (CanAccelerate(DiamondAccelerations))
            Pay("raccel", AccelerationCost, new() { ["aType"] = 1 });
    }

    public void ResetSkills() => Pay("skillreset", Diamonds(Settings.i_guild_skill_reset_dia_cost), []);

    public void SpendSkillPoint(GuildSkill skill) =>
        Ask("guild_skill_levelup", new() { ["skillNo"] = skill.Number }, answer => ReceiveSkills(answer.Part(0)));

    public void CompleteResearchIfDue()
    {
        var isDue = ResearchingSkillNo != 0 && QVTime.Ins.IsServerTimeSynced && ResearchSecondsLeft == 0;
        if (!isDue || !QVServerAction.IsOnline || IsPaying || Time.RealNow < nextCompletionAt)
            return;
        Load(
            "guild_research_complete",
            [],
            answer => ReceiveSkills(answer.Part(0)),
            failed: () =>
            {
                nextCompletionAt = Time.RealNow + CompletionRetrySeconds;
                areSkillsLoaded = false; // after a refusal they come again with the guild's description
            }
        );
    }

    private void ReceiveSkills(JsonObject skills)
    {
        areSkillsLoaded = true;
        foreach (var (cell, level) in Data.guildSkillLevel.Zip(skills["SK"] as JsonArray ?? []))
            cell.Value = level.Int();
        GuildSkillMaxLevel = skills["SKMAX"].Int() is > 0 and < GuildRules.MaxSkillLevel and var cap
            ? cap
            : GuildRules.MaxSkillLevel;
        Data.guildResearchSkillNo.Value = skills["RSNO"].Int();
        Data.guildResearchExpireTime.Value = skills["RSEXP"].Int();
        Data.guildResearchCost.Value = skills["RSCOST"].Int();
        Data.guildResearchAdAccelerateCount.Value = skills["RSADC"].Int();
        Data.guildResearchDiamondAccelerateCount.Value = skills["RSDIAC"].Int();
        // A start also names the balance that is left, but coins may have come or gone since its save.
        if (skills.ContainsKey("COIN"))
            new Cost(MoneyVisualType.GuildCoin, Math.Min(Data.guildCoin.Value, skills["RSCOST"].Int())).Pay();
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        CompleteResearchIfDue();
    }
}
