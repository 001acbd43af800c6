/*
 * Checks that SkeletonColorChange colours both skeletons and sprites, and turns them white again
 * on reset.
 */
using Engine;
using Xunit;

namespace Game.Tests.Foundation;

public sealed class EffectTests
{
    [Fact]
    public void A_tint_reaches_a_unit_whether_it_is_a_figure_or_a_picture()
    {
        using var game = new TestGame();
        var unit = new SceneObject("unit");
        var figure = new SceneObject("figure", unit).Add<Skeleton>();
        var picture = new SceneObject("picture", unit).Add<SpriteView>();
        // The tint sits on the parent while both views are on child objects, so it has to look
        // below its own object.
        var tint = unit.Add<SkeletonColorChange>();

        tint.SetColor(Color.Parse("red"));
        Assert.Equal((Color.Parse("red"), Color.Parse("red")), (figure.Color, picture.Color));
        tint.ResetColor();
        Assert.Equal((Color.White, Color.White), (figure.Color, picture.Color));
    }
}
