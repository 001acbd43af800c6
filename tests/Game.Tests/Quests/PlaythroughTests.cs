using Autoplay;
using Xunit;

namespace Game.Tests;

public sealed class PlaythroughTests
{
    [Fact]
    public void A_new_player_gets_through_the_guided_quests_by_mouse()
    {
        using var report = new StringWriter();
        Assert.True(new Playthrough(new Plan(QuestTable.FixedCount), report).Run(), report.ToString());
    }

    [Fact]
    public void A_short_storm_of_clicks_finds_no_fault()
    {
        using var report = new StringWriter();
        var plan = new Plan(Quests: 0) { StormClicks = 1500, Player = SavedPlayer.Midway };
        Assert.True(new Storm(plan, report).Run(), report.ToString());
    }
}
