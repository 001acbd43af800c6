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
    public void A_player_who_comes_back_on_the_second_day_goes_on_growing()
    {
        var folder = Directory.CreateTempSubdirectory("days-");
        var plan = new Plan(Quests: 0) { Data = Path.Combine(folder.FullName, "game"), Pictures = folder.FullName };
        using var report = new StringWriter();
        try
        {
            Assert.True(new Career(plan with { Days = 1 }, report).Run(), report.ToString());
            Assert.True(new Career(plan with { Days = 2 }, report).Run(), report.ToString());

            var days = new Diary(plan.Data).Days;
            Assert.Equal([1, 2], days.Select(day => day.Day));
            Assert.InRange(days[0].Stage, 41, 69); // the pace of docs/balance.md
            Assert.True(days[1].Stage > days[0].Stage, report.ToString());
            Assert.All(days[1].Income, income => Assert.True(income.Value > 0, income.Key));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    [Fact]
    public void A_short_storm_of_clicks_finds_no_fault()
    {
        using var report = new StringWriter();
        var plan = new Plan(Quests: 0) { StormClicks = 1500, Player = SavedPlayer.Midway };
        Assert.True(new Storm(plan, report).Run(), report.ToString());
    }
}
