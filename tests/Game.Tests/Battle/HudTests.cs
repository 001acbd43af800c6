/*
 * Plays the whole game through its buttons and checks the battle's overlay: the expanding menu,
 * the diamond counter and the words on all active labels. Each test builds its own game from a
 * prepared player, lets it settle for a while, acts, and waits again before it reads positions or
 * texts.
 */
using Engine;
using Game.Battle;
using Game.Screens;
using Xunit;

namespace Game.Tests.Battle;

public sealed class HudTests
{
    [Fact]
    public void The_menu_covers_the_battle_and_moves_the_quest_out_of_its_way()
    {
        using var game = new TestGame(Players.Midway);
        game.Seconds(1);
        var (menu, quest) = (MainMenu.Instance, game.Get<QuestPanel>());
        var high = quest.Object.Position.Y;
        game.Tap("menu/expandMenuButton");
        game.Seconds(0.5f);
        Assert.True(menu.IsExpand);
        Assert.InRange(high - quest.Object.Position.Y, 121, 123);
        // Tap throws when something covers the button, which shows that the open menu keeps
        // touches from the battle.
        Assert.Throws<InvalidOperationException>(() => game.Tap("challengeModeButton"));

        game.Tap(new System.Numerics.Vector2(600, 400)); // anywhere on the dimmed field
        game.Seconds(0.5f);
        Assert.False(menu.IsExpand);
        Assert.Equal(high, quest.Object.Position.Y, 0.5f);
    }

    [Fact]
    public void Diamonds_of_a_first_clear_reach_their_counter()
    {
        using var game = new TestGame(Players.Fresh);
        game.Seconds(1);
        var diamonds = game.Get<Label>("diamonds/amount");
        Assert.Equal("0", diamonds.Text);
        game.Tap("challengeModeButton");
        // The elite has to be on the field before the stage is cleared; the four seconds after it
        // give the diamonds time to reach the counter.
        game.Until(() => Monsters.Living.Exists(enemy => enemy.monsterEntity.monster_Rank == Monster_rank.Elite));
        SpawnManager.ClearAllStageMonsters();
        game.Seconds(4);
        Assert.Equal("30", diamonds.Text);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_change_of_language_reaches_every_word(bool isInDungeon)
    {
        // Both runs end in German. A label that misses the change keeps its English word in the
        // second run, and the arrays differ.
        Assert.Equal(Words(atStart: "German"), Words(atStart: "English"));

        string[] Words(string atStart)
        {
            using var game = new TestGame(options =>
            {
                Players.Midway(options);
                // Added with += so that whatever the player's setup has hooked in stays in place.
                options.BeforeFirstScene += () => Texts.Language = atStart;
            });
            if (isInDungeon)
                DungeonBattle.Enter(Dungeons.Infiltration, 0);
            game.Seconds(isInDungeon ? 5 : 1);
            Texts.Language = "German";
            game.Frames();
            List<Label> labels = [];
            game.Get<Canvas>("hud").Object.InChildren(labels, activeOnly: true);
            return [.. labels.Select(label => label.Text)];
        }
    }
}
