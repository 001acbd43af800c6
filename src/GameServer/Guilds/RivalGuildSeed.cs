/*
 * Creates the rivals' first guilds, with members, level, experience, notice and contributions.
 * RivalGuilds calls Found when it sees no rival in a guild. Rivals are taken from one queue in
 * list order, so none lands in two guilds, and the list must be long enough because Dequeue throws
 * when it is empty.
 */
using Protocol;

namespace GameServer;

/// <summary>The guilds that the rivals have when a server first needs them.</summary>
internal static class RivalGuildSeed
{
    private const int Count = 36;
    private const int HighestLevel = 12;

    // In the order of the emblems.
    private static readonly string[] Bearers =
    [
        .. "Arrows Towers Stags Owls Foxes Oaks Suns Moons Anchors Roses Bees Swans".Split(' '),
    ];

    /// <summary>
    /// Thirteen epithets against twelve bearers: as the lengths share no factor, the pairs shift
    /// each round. With twelve emblems, guild 0 is Amber Arrows and guild 12 is Last Arrows.
    /// </summary>
    private static readonly string[] Epithets =
    [
        .. "Amber Silver Wandering Sleepy Northern Crimson Merry Hollow Gilded Misty Stubborn Velvet Last".Split(' '),
    ];

    private static readonly string[] Descriptions =
    [
        "Easy-going archers. Check in daily.",
        "Beginners welcome. Ask us anything!",
        "Small castles, big plans.",
        "We roll on while we sleep.",
        "Donate when you can. No pressure.",
        "Aiming for the top ten, one arrow at a time.",
        "Tea first, bosses second.",
    ];

    private static readonly string[] Notices =
    [
        "Welcome, newcomers! Every guild level opens a new skill, so please check in.",
        "Keep a research running. It goes on while you are away.",
        "Thank you all for the donations. The next level is in sight.",
        "Spend your guild coins: the shop restocks every day.",
        "Good luck in this week's world raid, everyone!",
    ];

    public static void Found(Statements db, GuildStore store, IReadOnlyList<Rival> rivals)
    {
        // The fixed seed repeats the same draws on each run, so adding or moving a draw changes
        // what follows it.
        var random = new Random(1);
        var free = new Queue<Rival>(rivals);
        for (var i = 0; i < Count; i++)
        {
            var mark = i % GuildRules.Emblems;
            // Of 36 guilds, 4 are closed, 12 need approval and 20 are open at once.
            var joinType =
                i % 9 == 8 ? JoinType.Closed
                : i % 3 == 1 ? JoinType.Approval
                : JoinType.Immediate;
            var info = new GuildInfo(mark, random.Next(GuildRules.Patterns), joinType, 0, Pick(Descriptions));
            var guild = store.Found($"{Epithets[i % Epithets.Length]} {Bearers[mark]}", info, free.Dequeue().User);
            if (guild == 0) // a player took the name while the rivals were off
                continue;
            // Squaring favours low levels: a draw of 0.5 gives 4, so about half the guilds get 1
            // to 3, and none exceeds 12.
            var level = 1 + (int)(HighestLevel * Math.Pow(random.NextDouble(), 2));
            // Counting starts at 1 because the founder is a member already; the next two become
            // vice masters.
            for (int member = 1, members = level + random.Next(6, 16); member < members; member++)
                store.Admit(free.Dequeue().User, guild, member <= 2 ? GuildRole.ViceMaster : GuildRole.Member);
            db.Do(
                $"""
                UPDATE guilds SET level = {level}, exp = {random.Next(GuildRules.ExpToNextLevel(level) / 2)},
                    notice = {Pick(Notices)}, notice_count = 1
                WHERE number = {guild}
                """
            );
            // At level 4 the members get from 160 to 1440, depending on their user number.
            db.Do(
                $"UPDATE guild_members SET contribution = {level * level * 10} * (1 + user % 9) WHERE guild = {guild}"
            );
        }

        string Pick(string[] texts) => texts[random.Next(texts.Length)];
    }
}
