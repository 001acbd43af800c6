using System.Globalization;
using System.Text.Json.Nodes;
using Protocol;
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>How often something was done today, and how often it may be.</summary>
public readonly record struct DailyCount(int Done, int Limit)
{
    public int Left => Math.Max(0, Limit - Done);
}

/// <summary>One of the three ways to help the guild every day.</summary>
public sealed record GuildDeed(DailyCount Count, Cost Cost, IReadOnlyList<Reward> Gains, Action Do);

// Check-in, donations and raid damage.
public sealed partial class GuildManager
{
    private DailyCount goldDonations = new(0, GuildRules.GoldDonationsPerDay);
    private DailyCount diamondDonations = new(0, GuildRules.DiamondDonationsPerDay);

    public GuildDeed CheckIn =>
        new(
            new(Data.guildAttendance.Value, 1),
            default,
            Gains(Settings.i_guild_attendance_contr, Settings.i_guild_attendance_exp, Settings.i_guild_attendance_coin),
            () => SendCheckIn()
        );

    public GuildDeed DonateGold =>
        Donation(
            GuildDonation.Gold,
            goldDonations,
            new Cost(Gold, Settings.i_guild_donate_cost),
            Gains(Settings.i_guild_donate_contr, Settings.i_guild_donate_exp, Settings.i_guild_donate_coin)
        );

    /// <summary>Each one of a day costs more. After the last its price stays on show.</summary>
    public GuildDeed DonateDiamonds =>
        Donation(
            GuildDonation.Diamonds,
            diamondDonations,
            Diamonds(
                Settings.GetGuildPremiumDonateCost(
                    Math.Min(diamondDonations.Done, GuildRules.DiamondDonationsPerDay - 1)
                )
            ),
            Gains(
                Settings.i_guild_premium_donate_contr,
                Settings.i_guild_premium_donate_exp,
                Settings.i_guild_premium_donate_coin
            )
        );

    public void StartGuildRaid(Action? done = null) =>
        Ask("guild_raid_start", [], answer => Data.guildRaidTry.Value = answer.Part(0)["RTRY"].Int(), done);

    public void ReportGuildRaidResult(long damage) =>
        Ask(
            "guild_raid_result",
            new() { ["dmg"] = Math.Max(0, damage).ToString(CultureInfo.InvariantCulture) },
            answer => Data.guildRaidDamage.Value = answer.Part(0)["RD"].Number<long>()
        );

    /// <summary>
    /// The number of a check-in that waits for its answer, or 0. It is asked for again until one comes, and the server
    /// counts it once.
    /// </summary>
    private static int UnansweredCheckIn
    {
        get => DB_Pref.GetPref("gdCheckIn", 0);
        set
        {
            DB_Pref.SetPref("gdCheckIn", value);
            SaveFile.WriteAtOnce(); // a game killed a moment later must neither forget nor repeat it
        }
    }

    private static Reward[] Gains(int contribution, int exp, int coins) =>
        [new(GuildContribution, contribution), new(GuildExp, exp), new(GuildCoin, coins)];

    private GuildDeed Donation(GuildDonation type, DailyCount count, Cost cost, Reward[] gains) =>
        new(count, cost, gains, () => Pay("donate", cost, new() { ["dType"] = (int)type }));

    private void SendCheckIn(bool isBackground = false)
    {
        if (!QVServerAction.CheckOnline())
            return;
        if (UnansweredCheckIn == 0)
            UnansweredCheckIn = Identity.NextSaveVersion();
        Ask(
            "guild_checkin",
            new() { ["saveVer"] = UnansweredCheckIn },
            answer =>
            {
                if (answer.Part(0) is { Count: > 0 } result) // nothing when this device has checked in since
                    ApplyCheckIn(result);
                UnansweredCheckIn = 0;
                Save();
            },
            refused: () => UnansweredCheckIn = 0,
            isBackground: isBackground
        );
    }

    private void ApplyCheckIn(JsonObject result)
    {
        Data.guildAttendance.Value = 1;
        ApplyContribution(result, CheckIn);
    }

    private void ApplyDonation(JsonObject result, GuildDonation type)
    {
        goldDonations = new(result["DGCNT"].Int(), result["DGMAX"].Int());
        diamondDonations = new(result["DCNT"].Int(), result["DMAX"].Int());
        ApplyContribution(result, type == GuildDonation.Diamonds ? DonateDiamonds : DonateGold);
    }

    private void ApplyContribution(JsonObject result, GuildDeed deed)
    {
        Rewards.Pay(new Reward(GuildCoin, result["GCOIN"].Int()));
        if (result["GNO"].Int() == GuildNo) // else the player has been removed since
        {
            ReceiveAndRefresh(result);
            Data.guildContribution.Value = result["CONTR"].Int();
            Data.guildContributionToday.Value = result["CONTRD"].Int();
        }
        Rewards.ShowIn(GameScenePopupIndex.GuildPopup, deed.Gains);
    }
}
