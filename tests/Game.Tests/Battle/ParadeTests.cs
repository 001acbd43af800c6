/*
 * Runs the parade, in which a director opens chapters and calls bosses while the stage holds the
 * monsters, and checks it together with the menu, quest, diamonds and damage meter. One long test
 * plays all chapters and counts events and leftovers; the short ones tap buttons and wait for the
 * effect. Each starts its own game from GameStart.Prepare.
 */
using Engine;
using Game.Battle;
using Game.Battle.Parade;
using Game.Boot;
using Xunit;

namespace Game.Tests.Battle;

public sealed class ParadeTests
{
    /// <summary>Drawings, figures, skins, animations and sounds of all chapters are asked for here by their names.</summary>
    [Fact]
    public void Every_chapter_plays_through_with_all_it_needs_and_leaves_nothing_behind()
    {
        using var game = new TestGame(GameStart.Prepare);
        var (director, stage) = (game.Get<Director>(), game.Get<Stage>());
        var (chapters, bosses, beaten, crowd) = (0, 0, 0, 0);
        director.Opened.Add(_ => chapters++);
        director.Ended.Add(() => bosses++);
        stage.Beaten.Add(_ => beaten++);
        // About a minute goes to each chapter: in 605 seconds ten bosses end and the eleventh
        // chapter has just opened.
        for (var second = 0; second < 605; second++)
        {
            game.Seconds(1);
            crowd = Math.Max(crowd, stage.Monsters.Count);
            // Two moments of each minute are also drawn, so that drawing is part of the test. In
            // other seconds the value is null, which "using" accepts.
            using var picture = second % 60 is 30 or 45 ? game.Picture() : null;
        }
        Assert.Equal((11, 10), (chapters, bosses));
        Assert.InRange(beaten, 300, 2000);
        Assert.InRange(crowd, 5, 30);
        // A single warning at any time in the run fails the test.
        Assert.DoesNotContain(game.Log, l => l.Level == LogLevel.Warn);

        var (things, shots) = (new List<Component>(), new List<Shot>());
        Scenes.FindAll(things);
        Scenes.FindAll(shots);
        // After ten minutes these counts would be far higher if objects of past chapters piled up.
        Assert.InRange(shots.Count, 0, 60);
        Assert.InRange(things.Count, 0, 2500);
    }

    [Fact]
    public void The_menu_covers_the_battle_and_moves_the_quest_out_of_its_way()
    {
        using var game = new TestGame(GameStart.Prepare);
        game.Seconds(1);
        var (menu, quest) = (MainMenu.Instance, game.Get<QuestPanel>());
        var high = quest.Object.Position.Y;
        game.Tap("menu/expandMenuButton");
        game.Seconds(0.5f);
        Assert.True(menu.IsExpand);
        Assert.InRange(high - quest.Object.Position.Y, 121, 123);
        Assert.Throws<InvalidOperationException>(() => game.Tap("challengeModeButton"));

        game.Tap(new System.Numerics.Vector2(600, 400)); // anywhere on the dimmed field
        game.Seconds(0.5f);
        Assert.False(menu.IsExpand);
        Assert.Equal(high, quest.Object.Position.Y, 0.5f);
    }

    [Fact]
    public void Diamonds_of_a_claimed_quest_reach_their_counter()
    {
        using var game = new TestGame(GameStart.Prepare);
        game.Seconds(1);
        var (quest, diamonds) = (game.Get<QuestPanel>(), game.Get<Label>("diamonds/amount"));
        Assert.Equal("0", diamonds.Text);
        quest.Claimed.Raise(); // a stone
        quest.Claimed.Raise(); // diamonds
        game.Seconds(2);
        // The first claim must not touch this counter; the 10 comes from the second alone.
        Assert.Equal("10", diamonds.Text);
    }

    [Fact]
    public void A_challenge_calls_the_boss_and_giving_up_sends_it_away()
    {
        using var game = new TestGame(GameStart.Prepare);
        game.Seconds(1);
        var (director, quest) = (game.Get<Director>(), game.Get<QuestPanel>());
        game.Tap("challengeModeButton");
        game.Until(() => director.Boss != null);
        Assert.True(quest.IsFolded);
        game.Seconds(1);
        game.Tap("giveupBtn");
        // The director gives up the boss at once, while its figure still has the next six seconds
        // to leave the stage.
        Assert.Null(director.Boss);
        game.Seconds(6);
        Assert.DoesNotContain(game.Get<Stage>().Monsters, m => m is Game.Battle.Parade.Boss);
        Assert.False(quest.IsFolded);
        // Tap throws if the button cannot be reached, so this proves that a new challenge can be
        // started.
        game.Tap("challengeModeButton");
    }

    [Fact]
    public void The_damage_meter_ranks_who_dealt_most_until_it_is_stopped()
    {
        using var game = new TestGame(GameStart.Prepare);
        game.Tap("closeObj");
        game.Seconds(8);
        var first = game.Get<Label>("row0/amount");
        Assert.Equal("Arrows", game.Get<Label>("row0/text").Text);
        game.Tap("pause");
        // The text is read half a second after the pause, so that a last update of the row does
        // not count as a change.
        game.Seconds(0.5f);
        var stopped = first.Text;
        game.Seconds(3);
        Assert.Equal(stopped, first.Text);
    }
}
