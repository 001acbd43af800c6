using Xunit;
using static Game.Tests.MiniGames.ModelSteps;

namespace Game.Tests.MiniGames;

public sealed class ZirerAdventureTests
{
    // The first stage has 7 monsters of 40 health and 6 gold, and a boss of 240 and 48.
    [Theory, InlineData(0, 20, 90), InlineData(2, 12, 90), InlineData(3, 20, 133)]
    public void Cheers_charge_the_ultimate_and_a_stage_pays_its_gold(int companion, int cheers, int gold)
    {
        var game = new ZirerAdventure();
        game.Choose(companion);

        for (var i = 0; i < cheers; i++)
        {
            Assert.False(game.TryUltimate());
            game.Cheer();
        }
        while (!game.Enemy.IsBoss)
            game.Step(Frame);
        Assert.Equal(240, game.Health);
        Assert.True(game.TryUltimate());

        Assert.Equal((gold, 8, 2, 2), (game.Score, game.Kills, game.Enemy.Stage, game.Level));
        Assert.Equal(4 / 12f, game.LevelProgress);
        Assert.Equal(53.6f, game.Health, tolerance: 0.001f);
        var hits = 0;
        game.Hit.Add(_ => hits++);
        game.PlayOn(seconds: 6.2f);
        Assert.InRange(hits, 26, 28); // 25 in the five fast seconds, then 2
    }
}
