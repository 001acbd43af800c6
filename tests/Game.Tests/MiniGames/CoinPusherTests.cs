/*
 * Plays the coin pusher with seeded random numbers and checks where a coin falls, how many are
 * taken, when the game ends and where coins may lie. The tests move the model by small steps,
 * directly or through PlayOn, and read the places from its shelf.
 */
using System.Numerics;
using Xunit;
using static Game.Tests.MiniGames.ModelSteps;

namespace Game.Tests.MiniGames;

public sealed class CoinPusherTests
{
    [Theory, InlineData(-9, -3.6f), InlineData(-2, -2), InlineData(0, 0), InlineData(9, 2.2f)]
    public void The_pusher_takes_15_coins_and_ends_four_seconds_after_the_last(float click, float x)
    {
        var game = new CoinPusher(new Random(6));
        Assert.True(game.Drop(click));
        Assert.False(game.Drop(click));
        // Index 18 must be the coin just dropped, so the test relies on 18 coins lying there
        // before. A click at -9 is held to -3.6 and one at 9 to 2.2.
        Assert.Equal(new Vector2(x, 3.2f), game.Shelf.PlaceOf(game.Shelf.Coins[18]));

        while (game.DropsLeft > 0)
        {
            game.Step(Frame);
            game.Drop(click);
        }
        game.PlayOn(seconds: 3.9f);
        Assert.False(game.IsOver || game.Drop(click));
        game.PlayOn(seconds: 0.2f);
        var score = game.Score;
        for (var i = 0; i < 600; i++)
            game.Step(Frame);

        Assert.True(game.IsOver && score > 0);
        Assert.Equal(score, game.Score);
    }

    [Theory, InlineData(-3.6f), InlineData(-2.8f)]
    public void No_coin_gets_into_the_pusher_or_behind_it(float x)
    {
        var game = new CoinPusher(new Random(7));

        game.PlayOn(each: DropAndLook);

        void DropAndLook()
        {
            game.Drop(x);
            // The corner is the pusher's centre plus half its size, so a coin that is smaller on
            // both axes would lie inside or behind.
            var corner = game.Shelf.PusherPosition + new Vector2(CoinShelf.PusherSize / 2);
            Assert.DoesNotContain(
                game.Shelf.Coins.Select(game.Shelf.PlaceOf),
                at => at.X < corner.X && at.Y < corner.Y
            );
        }
    }
}
