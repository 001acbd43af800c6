/*
 * Checks that a second camera shake, begun while the first is running, still brings the camera
 * back to its rest position rather than to the displaced one it started from.
 */
using System.Numerics;
using Engine;
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

public sealed class ShakeTests
{
    [Fact]
    public void The_camera_comes_back_to_where_the_first_shake_found_it()
    {
        using var game = new TestGame();
        var camera = new SceneObject("field").Add<World>().Camera.Object;
        var rest = camera.LocalPosition = new Vector2(3, 4);
        var shake = new SceneObject("shake").Add<ShakeManager>();

        shake.ShakeCameraLarge();
        Assert.InRange(MostAway(6), 0.2f, 0.75f);
        shake.ShakeCameraSmall();
        Assert.InRange(MostAway(11), 0.05f, 0.25f);
        // The small shake still runs 11 frames after its start and is over two frames later, so
        // its length is pinned to 12 or 13 frames.
        Assert.True(shake.IsShaking);
        game.Frames(2);

        Assert.False(shake.IsShaking);
        Assert.Equal(rest, camera.LocalPosition);

        // Advances the game while it measures, so the order and frame counts of the calls are part
        // of the test.
        float MostAway(int frames) =>
            Enumerable
                .Range(0, frames)
                .Max(_ =>
                {
                    game.Frames();
                    return Vector2.Distance(rest, camera.LocalPosition);
                });
    }
}
