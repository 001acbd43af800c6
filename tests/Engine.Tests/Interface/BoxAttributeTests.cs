/*
 * Reads layout attributes from a scene template and compares the column's rectangle, measured from
 * the lower left of a 1280 by 720 canvas, with the expected one.
 */
using Xunit;

namespace Engine.Tests;

public class BoxAttributeTests
{
    /// <summary>
    /// Margins run left, top, right, bottom: '24 90 24 10' leaves 720 - 90 - 10 = 620 of the
    /// height. Numbers after a place move right and up: 1280 - 52 + 8 = 1236. A size of 0 takes
    /// that of the content.
    /// </summary>
    [Theory]
    [InlineData("", "590 350 100 20")]
    [InlineData("size='fill'", "0 0 1280 720")]
    [InlineData("size='fill' margin='24 90 24 10'", "24 10 1232 620")]
    [InlineData("size='fill 96' at='top'", "0 624 1280 96")]
    [InlineData("at='top' size='fill 96' margin='8'", "8 616 1264 96")]
    [InlineData("size='104 52' at='bottom right' margin='0 0 16 24'", "1160 24 104 52")]
    [InlineData("size='52' at='top right 8 4'", "1236 672 52 52")]
    [InlineData("size='50% 0' at='left'", "0 350 640 20")]
    public void A_template_places_its_boxes(string attributes, string expected)
    {
        using var content = new ContentFolder(
            $"""
            == scenes/Test.xml
            <Template>
                <Canvas name="canvas">
                    <Column name="box" {attributes}><Box size="100 20" /></Column>
                </Canvas>
            </Template>
            """
        );
        using var game = content.Start("Test");
        var box = game.Get<Box>("canvas/box");
        var rect = box.In(game.Get<Box>("Test/canvas"));
        Assert.Equal(expected, FormattableString.Invariant($"{rect.X} {rect.Y} {rect.Width} {rect.Height}"));
    }
}
