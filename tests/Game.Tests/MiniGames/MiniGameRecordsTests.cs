/*
 * Settles ready-made scores one after another on a single save, so each result depends on those
 * before it. Finished stands for a game that already has its score.
 */
using Engine;
using Xunit;

namespace Game.Tests.MiniGames;

public sealed class MiniGameRecordsTests
{
    [Fact]
    public void The_days_reward_waits_for_a_score_and_returns_on_the_next_day()
    {
        using var game = new TestGame(Players.Midway);
        var info = MiniGameInfo.Of(GameScenePopupIndex.GoblinBlastPopup);
        var kill = Drops.CalGoldByNowStage();

        Assert.Equal(new MiniGameResult(0, false, 0, 0), MiniGameRecords.Settle(info, new Finished(0)));
        // A record adds 1000 points, and gold is the points divided by 2500: 1500 gives 0.6 kills,
        // 100 gives 0.04. The third value is the distance to the former best, either way.
        Assert.Equal(new MiniGameResult(1500, true, 500, 0.6m * kill), MiniGameRecords.Settle(info, new Finished(500)));
        Assert.Equal(new MiniGameResult(500, false, 0, 0), MiniGameRecords.Settle(info, new Finished(500)));
        Assert.Equal(new MiniGameResult(1600, true, 100, 0), MiniGameRecords.Settle(info, new Finished(600)));
        // One frame of a whole day brings the daily reward back.
        game.Frames(1, step: 24 * 3600);
        Assert.Equal(
            new MiniGameResult(100, false, 500, 0.04m * kill),
            MiniGameRecords.Settle(info, new Finished(100))
        );
    }

    private sealed class Finished : MiniGame
    {
        public Finished(int score) => Score = score;

        public override void Step(float seconds) => IsOver = true;
    }
}
