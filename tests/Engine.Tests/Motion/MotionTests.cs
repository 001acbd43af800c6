/*
 * Checks the Motion component and the shorthand tweens of interface objects by running a game for
 * exact times and reading the values reached. Both kinds of animation act on the same scene
 * objects, so the second test also shows one taking over from the other.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests.Motion;

public class MotionTests
{
    [Fact]
    public void An_authored_motion_replays_with_its_object_and_can_be_stopped_and_continued()
    {
        using var game = new TestGame();
        var thing = new SceneObject("thing") { LocalPosition = new Vector2(3, 5) };
        thing.SetActive(false);
        // Written in full, since this namespace itself ends in Motion.
        var motion = thing.Add<Engine.Motion>();
        motion.Kind = MotionKind.Move;
        motion.From = [0, -20];
        motion.To = [0, 0];
        motion.Seconds = 1;
        motion.Ease = Ease.Linear;
        motion.Auto = true;
        var finished = 0;
        motion.Finished.Add(() => finished++);

        for (var round = 1; round <= 2; round++)
        {
            thing.SetActive(true);
            // From and To are offsets from the object's own place: 5 - 20 gives -15, and half of
            // the linear way gives -5. The second round must start from the same place as the
            // first.
            Assert.Equal(new Vector2(3, -15), thing.LocalPosition);
            game.Seconds(0.5f);
            motion.Stop();
            game.Seconds(1);
            Assert.Equal(-5, thing.LocalPosition.Y, 3);
            motion.Play();
            game.Seconds(0.5f);
            Assert.Equal((5f, false, round), (thing.LocalPosition.Y, motion.IsPlaying, finished));
            thing.SetActive(false);
        }
        motion.Rewind();
        Assert.Equal(-15, thing.LocalPosition.Y);
    }

    [Fact]
    public void Shorthands_tween_interface_objects()
    {
        using var game = new TestGame();
        var thing = new SceneObject("thing", new SceneObject("canvas").Add<Canvas>().Object);
        var box = thing.Add<Box>();
        var group = thing.Add<Group>();
        var slider = thing.Add<Slider>();
        box.SlideTo(new Vector2(10, 20), 0.5f, from: Vector2.Zero);
        group.FadeTo(0, 0.5f);
        slider.GlideTo(0.5f, 0.5f);
        var fade = thing.Add<Engine.Motion>();
        fade.Kind = MotionKind.Fade;
        fade.From = [0];
        fade.To = [0.7f];
        // At the check after 0.5 seconds the delay is not yet over. Restart counts it anew, and
        // the fade ends within the following second.
        fade.Delay = 0.6f;
        game.Seconds(0.5f);
        Assert.Equal((new Vector2(10, 20), 0f, 0.5f), (box.Place, group.Alpha, slider.Value));
        fade.Restart();
        game.Seconds(1);
        Assert.Equal(0.7f, group.Alpha);
    }
}
