/*
 * Checks particle systems by advancing a headless game through simulated time and then reading
 * events, state flags or the pixels of a rendered picture. Most tests place a system with the
 * fixture's Put and count lit pixels in a small square around the spot where a particle should be.
 * The fixture maps 100 pixels to a unit, so a square of 0.6 units holds 3600 pixels. Two tests
 * start games of their own, one to compare pictures and one to load a template.
 */
using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests.Worlds;

public sealed class ParticlesTests : WorldFixture
{
    [Fact]
    public void Arrivals_and_the_end_come_in_time_though_nobody_looks()
    {
        // No picture is taken in this test, so the events must come from the passing of time
        // alone. With a life of 1 second, the burst of 3 arrives at 1.0 and the burst of 2, thrown
        // at 0.5, arrives at 1.5. The checks at 0.9, 1.1 and 1.6 seconds lie on either side of
        // those moments.
        var icons = Put<Particles>();
        icons.Target = new SceneObject("counter");
        icons.Bursts = [new Burst(3), new Burst(2, 0.5f)];
        icons.Life = new Vector2(1);
        var log = "";
        icons.ParticleArrived.Add(() => log += ".");
        icons.AllEnded.Add(() => log += "!");
        icons.Play();
        Game.Seconds(0.9f);
        Assert.Equal("", log);
        Game.Seconds(0.2f);
        Assert.Equal("...", log);
        Game.Seconds(0.5f);
        Assert.Equal(".....!", log);
        Assert.False(icons.HasParticles);
        // A second run must repeat the whole sequence, including the end mark, so Play has to
        // start the bursts afresh.
        icons.Play();
        Game.Seconds(2);
        Assert.Equal(".....!.....!", log);
    }

    [Fact]
    public void Icons_fly_to_a_counter_that_stands_in_another_space()
    {
        var above = new SceneObject("above").Add<World>();
        // The counter at (103, 2) lies 3 right and 2 along from this camera. The icon must
        // therefore end near (3, 2) in the fixture's world, whose camera stands at the origin, and
        // not near (103, 2).
        above.Camera.Object.Position = new Vector2(100, 0);
        var icons = Put<Particles>(new Vector2(-4, -2));
        icons.Width = new Vector2(0.4f);
        icons.Target = new SceneObject("counter", above.Object);
        icons.Target.Position = new Vector2(103, 2);
        icons.Emit(1);
        // Stops just short of arrival, while the icon is still there to be seen close to its
        // target.
        Game.Seconds(0.99f);
        Assert.True(LitPixels(new Rect(2.6f, 1.6f, 0.8f, 0.8f)) > 100);
    }

    [Fact]
    public void A_stopped_system_throws_a_burst_anywhere()
    {
        var hit = Put<Particles>(new Vector2(-4, 0));
        hit.Width = new Vector2(0.5f);
        hit.Life = new Vector2(0.5f);
        // The place is given in world coordinates, not as an offset from the emitter at (-4, 0):
        // the square around (2, 1) is lit and the one around the emitter stays black.
        hit.Emit(1, new Vector2(2, 1));
        Game.Frames();
        Assert.True(LitPixels(new Rect(1.7f, 0.7f, 0.6f, 0.6f)) > 100);
        Assert.Equal(0, LitPixels(new Rect(-5, -1, 2, 2)));
        Assert.False(hit.IsPlaying);
        Assert.True(hit.HasParticles);
        Game.Seconds(0.5f);
        Assert.Equal(0, LitPixels(new Rect(1, 0, 2, 2)));

        hit.Speed = new Vector2(4);
        hit.Heading = 0;
        hit.Spread = 0;
        // At speed 4 the particle covers 1 unit in 0.25 seconds. Mirroring turns heading 0 round,
        // so it is looked for at x = -1 instead of 1.
        hit.Emit(1, Vector2.Zero, mirrored: true);
        Game.Seconds(0.25f);
        Assert.True(LitPixels(new Rect(-1.3f, -0.3f, 0.6f, 0.6f)) > 100);
    }

    [Fact]
    public void Playing_and_stopping_include_the_systems_beneath()
    {
        var outer = Put<Particles>();
        var inner = Put<Particles>(under: outer.Object);
        inner.Loop = true;
        inner.Rate = 100;
        outer.Play();
        Game.Seconds(3);
        // The outer system has run out by now, yet its HasParticles stays true because it also
        // counts those of the looping system beneath it.
        Assert.False(outer.IsPlaying);
        Assert.True(inner.IsPlaying && outer.HasParticles);
        // A plain Stop ends emission but lets living particles finish, so some remain after 0.5
        // seconds and none after 1.1. With clear set they vanish at once.
        outer.Stop();
        Game.Seconds(0.5f);
        Assert.True(!inner.IsPlaying && outer.HasParticles);
        Game.Seconds(0.6f);
        Assert.False(outer.HasParticles);
        outer.Play();
        Game.Seconds(0.1f);
        outer.Stop(clear: true);
        Assert.False(outer.HasParticles);
    }

    [Fact]
    public void The_picture_does_not_depend_on_who_looked_before()
    {
        // Compares the last pictures pixel by pixel. A small colour distance is allowed, but a
        // particle in another place would exceed it.
        Assert.All(
            Rain(watched: false).Zip(Rain(watched: true)),
            p => Assert.True(Pictures.Distance(p.First, p.Second) < 3)
        );

        static SKColor[] Rain(bool watched)
        {
            using var game = new TestGame();
            game.Device.Size = new Vector2(320, 180);
            var rain = new SceneObject("rain", new SceneObject("world").Add<World>().Object).Add<Particles>();
            rain.Loop = true;
            rain.Rate = 40;
            rain.Speed = new Vector2(1, 3);
            rain.Width = new Vector2(0.1f, 0.4f);
            rain.Bursts = [new Burst(5, 0.3f)];
            rain.Play();
            for (var i = 0; i < 150; i++)
            {
                game.Frames();
                if (watched)
                    game.Picture().Dispose();
            }
            using var picture = game.Picture();
            // Two black pictures would also match each other, so each run must prove that it drew
            // something.
            Assert.Contains(picture.Pixels, p => p != SKColors.Black);
            return picture.Pixels;
        }
    }

    [Fact]
    public void Templates_write_it_with_attributes()
    {
        using var content = new ContentFolder(
            """
            == templates/scenes/Sparks.xml
            <World>
              <Particles auto="true" outlet="ring" area="2 1" bursts="5 3@0.5" life="0.5 1"
                         colors="white #ffb34700" sizes="1 0.2" heading="90" noise="true" />
            </World>
            """
        );
        using var game = content.Start("Sparks");
        var sparks = game.Get<Particles>();
        Assert.Equal([new Burst(5), new Burst(3, 0.5f)], sparks.Bursts);
        Assert.Equal(5, sparks.BurstCount);
        Assert.Equal(
            (Outlet.Ring, new Vector2(2, 1), 2, 0.2f),
            (sparks.Outlet, sparks.Area, sparks.Colors.Length, sparks.Sizes[1])
        );
        // Nothing calls Play here, so particles can only come from the auto attribute.
        Assert.True(sparks.HasParticles);
    }
}
