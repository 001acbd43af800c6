using Engine;
using Xunit;

namespace Game.Tests.MiniGames;

public sealed class GoblinPegsTests : IDisposable
{
    private readonly TestGame game = new(Players.Midway);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_press_that_began_during_a_shot_does_not_fire_the_next()
    {
        var player = new GoblinPegsPlayer();
        player.Open(game);
        player.Start();
        var pegs = (GoblinPegs)player.Screen.Current;
        var target = player.Screen.Field.World.ToScreen(pegs.Pegs[0].Position);
        game.Tap(target);

        game.Press(target);
        game.Until(() => pegs.CanAim, limit: 30);
        var left = pegs.ArrowsLeft;
        game.Lift(target);
        game.Frames(2);

        Assert.Equal((true, left), (pegs.CanAim, pegs.ArrowsLeft));
    }
}
