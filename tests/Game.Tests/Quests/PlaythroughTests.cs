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
}
