/*
 * Fills the guild popup with an invented world and stages its tabs for members and for players
 * without a guild. Of builds a sample: Fill hands guilds, members, applicants and a ranking to
 * GuildManager as if they had been received, then the popup opens and the taps run. Guild and
 * Member derive their records from a number by plain arithmetic, so the pictures come out the same
 * on each run.
 */
using System.Globalization;
using Game;
using Game.Tests;
using Protocol;

namespace Gallery;

internal sealed class GuildSamples : SampleSet
{
    /// <summary>
    /// Chosen by remainder, so names repeat after 13. One holds markup, which shows whether names
    /// are drawn as plain text.
    /// </summary>
    private static readonly string[] Names =
    [
        "Isolde",
        "Corwin",
        "Tamsin",
        "Mira",
        "Fenwick",
        "Nightjar",
        "<b>Bo",
        "Halvard",
        "Quill",
        "Sorrel",
        "Tobin",
        "Bramble",
        "Odo",
    ];
    /// <summary>
    /// Seven names for twenty guilds, so rank 8 has the same name as rank 1.
    /// </summary>
    private static readonly string[] GuildNames =
    [
        "Silver Owls",
        "Amber Stags",
        "The Very Last Arrows",
        "Misty Bees",
        "Moon Anchors",
        "Rose and Thorn",
        "Northern Foxes",
    ];

    public override IEnumerable<Sample> Samples =>
        [
            Of("", isMember: true),
            Of(", notice", isMember: true, "editNotice"),
            Of(", joining", isMember: true, "joinTypeButton"),
            Of(", members", isMember: true, "membersTab"),
            Of(", manage", isMember: true, "membersTab", "membersPage/list"),
            Of(", membership", isMember: true, "membersTab", "membershipButton"),
            Of(", skills", isMember: true, "skillTab"),
            Of(", skill totals", isMember: true, "skillTab", "supportTab", "totalsTab"),
            Of(", ranking", isMember: true, "rankTab"),
            Of(", members' damage", isMember: true, "rankTab", "memberView"),
            Of(", shop", isMember: true, "shopTab"),
            Of(", applicants", isMember: true, "waitListTab"),
            Of(", search", isMember: false),
            Of(", founding", isMember: false, "createButton", "emblem3", "pattern2"),
        ];

    /// <summary>
    /// Taps run in the given order, since later ones may lie on a tab that an earlier one opens.
    /// Without taps there is a rejoin wait of 3000 seconds, which gives the search sample its
    /// countdown.
    /// </summary>
    private static Sample Of(string state, bool isMember, params string[] taps) =>
        new(
            $"popups/GuildPopup{state}",
            game =>
            {
                Fill(isMember, rejoinSeconds: taps.Length == 0 ? 3000 : 0); // who must wait can't open the form
                Open(game, GameScenePopupIndex.GuildPopup);
                game.TapEach(taps);
            }
        );

    private static void Fill(bool isMember, int rejoinSeconds)
    {
        var (guilds, data) = (GuildManager.Instance, DB_PlayerGameData.Ins);
        // The clock is set first, because the research end below and the members' last logins are
        // reckoned from it.
        QVTime.Ins.ResetTimeFrom(1_800_000_000);
        QVTime.Ins.restDay_ServerSec = 20_000;
        GuildInfo[] ranked = [.. Enumerable.Range(1, 20).Select(Guild)];
        if (isMember)
        {
            // The player's guild is the one of rank 2. Its leader becomes the own user, to agree
            // with Member(0), and 27 members match the MemberCount that Guild(2) gives: 29 - 2.
            guilds.Receive(
                ranked[1] with
                {
                    LeaderUser = QVServerAction.OwnUser,
                },
                Enumerable.Range(0, 27).Select(Member)
            );
            // These are numbers 4 to 6, so the applicants are copies of three members, with the
            // same users and names.
            guilds.ReceiveApplicants(Enumerable.Range(4, 3).Select(Member));
            data.guildResearchSkillNo.Value = 1;
            data.guildResearchExpireTime.Value = (int)QVTime.Ins.GetServerUtcEpochTime() + 7000;
        }
        guilds.ReceiveFound(ranked, rejoinSeconds);
        // A player without a guild has no own row on the board, hence null.
        guilds.ReceiveBoard(GuildRanking.Power, new GuildBoard(ranked, isMember ? ranked[1] : null));
    }

    /// <summary>
    /// Makes the guild of a rank from 1 to 20. Levels fall from 13 to 3 and member counts from 28
    /// to 9. Rank 4 has a capacity of 25 for its 25 members, so the list contains a full guild. A
    /// required level occurs only where rank % 3 is 2, which is also where JoinType is 1: rank 5
    /// asks for level 400.
    /// </summary>
    private static GuildInfo Guild(int rank) =>
        new()
        {
            Number = rank,
            Rank = rank,
            Name = GuildNames[(rank - 1) % GuildNames.Length],
            Leader = rank == 2 ? "Lena" : Names[rank % Names.Length],
            Mark = rank % GuildRules.Emblems,
            Pattern = (rank + 4) % GuildRules.Patterns,
            JoinType = (JoinType)((rank - 1) % 3),
            JoinLevel = rank % 3 == 2 ? 2000 / rank : 0,
            Description = "Easy-going archers. Check in daily, raid on Sunday.",
            Notice =
                "Level 13 is close, and it opens the next guild skill. Please donate before the reset. Welcome, Odo!",
            Level = 13 - rank / 2,
            Exp = 89_400,
            MemberCount = 29 - rank,
            Capacity = rank == 4 ? 25 : 32 - rank / 2,
            Power = 9.64e15 / rank,
        };

    /// <summary>
    /// Makes member i, with 0 as the player and guild master, 1 and 2 as vice masters. Level and
    /// contribution fall with i: member 26 has level 94 and 980 points. The last login grows with
    /// the fourth power, from 200 seconds ago for member 1 to almost three years for member 26, so
    /// short and long absences both appear. Raid damage is scattered, so its order differs from
    /// that of the list, and member 8 has none.
    /// </summary>
    private static GuildMember Member(int i) =>
        new()
        {
            User = i == 0 ? QVServerAction.OwnUser : i,
            Nickname = i == 0 ? "Lena" : Names[i % Names.Length],
            Portrait = i % 3 == 1 ? Profiles.KeyOfZirer(i * 23 % 180) : i % 9,
            Gender = (Gender)(i % 2),
            Level = 900 - 31 * i,
            Power = 4.2e11 / (1 + i * i),
            LastLogin = DateTime
                .UnixEpoch.AddSeconds(QVTime.Ins.GetServerEpochTime() - 200 * Math.Pow(i, 4))
                .ToString(GuildRules.TimeFormat, CultureInfo.InvariantCulture),
            Contribution = 5400 - 170 * i,
            ContributionToday = i % 4 * 20,
            RaidDamage = 7_000_000_000L * ((i + 3) * 7 % 11),
            Role =
                i == 0 ? GuildRole.Master
                : i <= 2 ? GuildRole.ViceMaster
                : GuildRole.Member,
        };
}
