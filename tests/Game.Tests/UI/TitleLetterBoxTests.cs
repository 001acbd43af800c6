/*
 * Starts a scene whose only content is a camera with the TitleLetterBox script, resizes the window
 * and checks the area that the world is drawn to.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests.UI;

public sealed class TitleLetterBoxTests
{
    /// <summary>
    /// Spare room is halved: 1560 - 1280 leaves 140 on the left, 960 - 720 leaves 120 below.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 0, 0)]
    [InlineData(1560, 720, 140, 0)]
    [InlineData(1280, 960, 0, 120)]
    public void The_title_stays_16_to_9_in_the_middle_of_any_window(int width, int height, int left, int bottom)
    {
        using var content = new ContentFolder(
            """
            == scenes/Title.xml
            <Template><World><Camera script="TitleLetterBox" /></World></Template>
            """
        );
        using var game = content.Start("Title");

        game.Device.Size = new Vector2(width, height);

        var shown = game.Get<World>().Screen;
        Assert.True(Vector2.Distance(new(left, bottom), shown.Min) < 0.5f, $"{shown}");
        Assert.True(Vector2.Distance(new(1280, 720), shown.Size) < 0.5f, $"{shown}");
    }
}
