/*
 * Draws sprites with different tints, flashes and blending and checks them in two ways: one pixel
 * against the colours in a shared table, then a whole scene on the graphics card against the
 * picture that Game.Picture gives. The second test also checks that drawing allocates nothing, and
 * it is skipped where OffscreenGl cannot open a context.
 */
using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests.Drawing;

[Collection(nameof(OffscreenGl))]
public sealed class LookTests : Worlds.WorldFixture
{
    /// <summary>
    /// The colours follow from #805020 on blue. A tint multiplies: 0x80 * 0.5 = 0x40. A flash of
    /// 0.4 goes 40% of the way to the tint: 128 + 0.4 * 127 = 179 = 0xb3. Half alpha mixes with the
    /// blue: 32 / 2 + 255 / 2 = 143 = 0x8f. Additive sums and stops at 255.
    /// </summary>
    public static TheoryData<string, Look, string> Looks =>
        new()
        {
            { "plain", new Look(Color.White), "#805020" },
            { "tinted", new Look(new Color(0.5f, 1, 0)), "#405000" },
            { "hit", new Look(Color.White, Flash: 1), "#ffffff" },
            { "silhouette", new Look(new Color(0.2f, 0, 0.2f), Flash: 1), "#330033" },
            { "half flashed", new Look(Color.White, Flash: 0.4f), "#b39679" },
            { "faded", new Look(new Color(1, 1, 1, 0.5f)), "#40288f" },
            { "light", new Look(Color.White, Additive: true), "#8050ff" },
            { "gone", new Look(Color.White, Dissolve: 1), "#0000ff" },
        };

    [Theory]
    [MemberData(nameof(Looks))]
    public void Effects_encoded_in_texture_coordinates_give_their_colours(string name, Look look, string expected)
    {
        // Made first, this box lies behind the other and is what shows through when that one is
        // faded or dissolved.
        Box(SKColors.Blue);
        var view = Box(new SKColor(0x80, 0x50, 0x20));
        view.Color = look.Color;
        view.Flash = look.Flash;
        view.Dissolve = look.Dissolve;
        view.Additive = look.Additive;
        // A sprite of one colour looks the same mirrored, so turning its texture coordinates round
        // must not disturb the effects they carry.
        view.FlipX = true;
        var wanted = SKColor.Parse(expected);
        var seen = ColorAt(Vector2.Zero);
        Assert.True(Pictures.Distance(wanted, seen) <= 3, $"{name}: {seen} is not {wanted}");
    }

    [Fact]
    public void The_graphics_card_draws_what_tests_see_and_leaves_no_garbage()
    {
        using var gl = OffscreenGl.Open();
        Assert.SkipWhen(gl == null, "This machine has no GL.");
        var i = 0;
        var ball = Pictures.Draw(
            64,
            64,
            c =>
            {
                using var paint = new SKPaint { Color = SKColors.Orange, IsAntialias = true };
                c.DrawCircle(32, 32, 28, paint);
            }
        );
        foreach (var row in Looks)
        {
            for (var x = -5; x <= 5; x++)
            {
                // The eight looks fill the heights from -3.5 to 3.5, one row each.
                var view = Put<SpriteView>(new Vector2(x, i - 3.5f));
                var look = row.Data.Item2;
                view.Sprite = ball;
                view.Color = look.Color;
                view.Flash = look.Flash;
                view.Additive = look.Additive;
                view.Object.LocalAngle = x * 20;
            }
            i++;
        }
        var sparks = Put<Particles>();
        sparks.Loop = true;
        sparks.Warm = true;
        sparks.Rate = 60;
        sparks.Speed = new Vector2(2);
        sparks.Width = new Vector2(0.3f);
        sparks.Trails = true;
        sparks.Play();
        Put<Line>().Points = [new Vector2(-6, -3), new Vector2(0, 3), new Vector2(6, -3)];
        var scenery = Put<Backdrop>(new Vector2(0.3f, -2));
        scenery.Sprite = ball;
        scenery.Endless = true;
        scenery.Slope = 0.05f;
        scenery.Order = -1;
        World.Camera.Clear = Color.Parse("#293548");
        Game.Frames();

        using var surface = SKSurface.Create(gl!.Skia, true, new SKImageInfo(1280, 720));
        foreach (var bloom in new[] { false, true })
        {
            World.Camera.Bloom = bloom;
            using var raster = Game.Picture();
            for (var n = 0; n < 3; n++) // backdrops at rest are drawn from their cache
                Game.App.Draw(surface.Canvas);
            using var snapshot = surface.Snapshot();
            using var image = snapshot.ToRasterImage();
            using var card = SKBitmap.FromImage(image);
            // Zip pairs pixels by index, so both pictures need the same size. Two renderers do not
            // round alike: up to 12 per channel is let pass, and of 1280 by 720 pixels fewer than
            // 4608 may differ by more.
            var off = raster.Pixels.Zip(card.Pixels).Count(p => Pictures.Distance(p.First, p.Second) > 12);
            Assert.True(off < raster.Width * raster.Height / 200, $"{off} pixels differ");

            Assert.Equal(0, Garbage.Of(() => Game.App.Draw(surface.Canvas)));
        }
    }
}
