/*
 * Checks how long progress bars and touch blocks hold back touches. Each test gets its own game,
 * lets time pass and asks Blocks whether anything is hit near a corner of the screen.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests.UI;

public sealed class WaitingTests : IDisposable
{
    private readonly TestGame game = new();
    /// <summary>
    /// Must stay below the game field: initializers run in order, and the controller comes with the
    /// game.
    /// </summary>
    private readonly UI_Controller ui = UI_Controller.Ins;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_bar_ends_by_itself_also_while_the_game_stands_still()
    {
        Time.Scale = 0;
        ui.ShowProgressBar_Server(2);
        game.Seconds(1.9f);
        Assert.True(Blocks());
        game.Seconds(0.2f);
        Assert.False(Blocks());
    }

    /// <summary>
    /// The first bar is dismissed after three frames; the next must still reach the full darkness.
    /// </summary>
    [Fact]
    public void A_bar_looks_the_same_however_early_the_last_one_was_dismissed()
    {
        var sheet = game.Get<Panel>("uiProgressbar_Server/backgroundImage");
        var dark = sheet.Color.A;
        using (ui.ShowProgressBar_Server())
            game.Frames(3);
        ui.ShowProgressBar_Server();
        game.Seconds(0.3f);
        Assert.Equal(dark, sheet.Color.A);
    }

    /// <summary>
    /// The first bar has run out by itself before it is disposed.
    /// </summary>
    [Fact]
    public void The_second_request_of_a_click_does_not_take_the_touches_again()
    {
        using (ui.ShowProgressBar_Server(2))
            game.Seconds(2.1f);
        ui.ShowProgressBar_Server();
        game.Frames(2);
        Assert.False(Blocks());
    }

    /// <summary>
    /// Clearing one block leaves the other, which ends at 1.1 of its 1 second.
    /// </summary>
    [Fact]
    public void Touch_blockers_count_each_for_itself()
    {
        ui.SetTouchBlock(3);
        ui.SetTouchBlockFront(1);
        game.Seconds(0.5f);
        ui.SetTouchBlock(0);
        Assert.True(Blocks());
        game.Seconds(0.6f);
        Assert.False(Blocks());
    }

    private static bool Blocks()
    {
        var hits = new List<Visual>();
        Interface.HitAll(new Vector2(10, 10), hits);
        return hits.Count > 0;
    }
}
