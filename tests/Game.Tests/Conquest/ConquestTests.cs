/*
 * Checks the conquest mode: rewards and loot, the zooming map, the guide that leads a player
 * through it, and the battles for its nodes. Rewards are tested by calling GiveReward, the map by
 * opening its popup and sending mouse and key input, and battles by starting them and damaging a
 * castle directly. SetConquestNodeCleared marks nodes as won without a battle. The tests read the
 * results from the player data, the stats and the live controls.
 */
using System.Numerics;
using Engine;
using Game.Battle;
using Game.Screens;
using Xunit;

namespace Game.Tests;

public sealed class ConquestTests : IDisposable
{
    /// <summary>
    /// The test framework creates this class anew for each test, so a test begins with a fresh
    /// player and its changes to data and settings are not meant for the next one.
    /// </summary>
    private readonly TestGame game = new(Players.Fresh);

    public ConquestTests() => game.Frames();

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static PlayerStats Stats => StatManager.Instance.Stats;
    private static StageManager Stage => StageManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_node_pays_once_and_raises_the_attack()
    {
        var attack = Stats.GetStat(StatString.AttackPower).MultModifier;
        var diamonds = Data.diamond.Value;

        Assert.True(Conquest.GiveReward(Conquest.Nodes[0]));
        // The second call must refuse and change nothing, so the sums below contain one payment:
        // 200 diamonds, one goblin slave and 0.05 on the attack multiplier.
        Assert.False(Conquest.GiveReward(Conquest.Nodes[0]));

        Assert.Equal((diamonds + 200, 1), (Data.diamond.Value, Items.Amount(MoneyVisualType.GoblinSlave)));
        Assert.Equal(
            (1, 1, 1),
            (Data.conquestAreaCount.Value, Data.conquestFlagCount.Value, Data.conquestRwdGet.Value)
        );
        Assert.Equal(attack + 0.05, Stats.GetStat(StatString.AttackPower).MultModifier, 6);
    }

    [Fact]
    public void Every_node_can_be_paid_and_every_loot_item_found()
    {
        foreach (var node in Conquest.Nodes)
        {
            // Only ruins raise an evolution value. For the other sites held is null and the check
            // below passes.
            var held = node.Site == ConquestSite.Ruin ? Data.zirerEvolution[node.ZirerIndex] : null;
            var before = held?.Value;
            Conquest.GiveReward(node);
            Assert.True(held == null || held.Value > before);
        }

        Assert.Equal(300, Data.conquestAreaCount.Value);
        Assert.All(Conquest.Loot, loot => Assert.True(loot.IsOwned));
        Assert.Equal(2, Stats.Final(StatString.IdleWaveDelay), 4); // six items take a tenth of 5 seconds each
    }

    /// <summary>
    /// The stats count in different units: 50 is shown as +50%, but 0.1 of cooldown as -10%,
    /// because that modifier shortens the time.
    /// </summary>
    [Theory]
    [InlineData(1, StatString.AttackSpeed, 50, "Attack speed +50%")]
    [InlineData(15, StatString.EActiveCool, 0.1, "Companion cooldown -10%")]
    [InlineData(16, StatString.DamageReduce, 5, "Damage reduction +5%")]
    public void Loot_raises_a_stat_in_its_own_unit(int item, StatString stat, double added, string shown)
    {
        var before = Stats.GetStat(stat).Modifier;
        Conquest.GiveReward(Conquest.Nodes.Single(node => node.LootItemNumber == item));

        Assert.Equal(before + added, Stats.GetStat(stat).Modifier, 6);
        // Item numbers start at 1 and the list at 0.
        var effect = Conquest.Loot[item - 1].Effects.Single(effect => effect.Stat == stat);
        Assert.Equal(shown, $"{effect.Name} {effect.Text}");
    }

    [Fact]
    public void The_soul_stone_is_offered_until_it_is_chosen_and_then_never_again()
    {
        // The last node brings the offer. It is left unanswered on the first opening and must
        // appear again on the second; after the choice, the third opening shows the map alone,
        // hence one popup.
        Conquest.GiveReward(Conquest.Nodes[^1]);
        OpenMap();
        PopupManager.Instance.RequestHidePopupAll();
        OpenMap();
        game.TapEach("SoulStoneMagic/choose", "okButton");
        game.Seconds(1);
        PopupManager.Instance.RequestHidePopupAll();
        OpenMap();

        Assert.Equal((3, 1), (Data.conquest3SoulStone.Value, Items.Amount(MoneyVisualType.SoulStoneMagic)));
        Assert.Equal(1, PopupManager.Instance.GetPopupCount());
    }

    [Fact]
    public void The_chart_zooms_around_the_mouse_and_never_uncovers_its_window()
    {
        OpenMap();
        var chart = game.Get<Box>("contentToZoom");
        var mouse = new Vector2(700, 300);
        // The spot of the chart under the mouse is remembered and must still be there after
        // zooming, give or take one unit.
        var point = chart.FromScreen(mouse);

        game.Wheel(mouse, 20);
        Assert.Equal(0.8f, game.Get<ConquestMapZoom>().Zoom, 3);
        Assert.True(Vector2.Distance(point, chart.FromScreen(mouse)) < 1);

        game.Drag(new Vector2(900, 500), new Vector2(700, 400));
        // Taken at the moment of release. The chart must slide on by more than 50 in the direction
        // of the drag.
        var released = chart.Place;
        game.Seconds(0.5f);
        Assert.True(chart.Place.X < released.X - 50);

        // Zoomed out to 0.32, the chart has no room to move: a drag of 600 by 300 must leave its
        // place at zero.
        game.Wheel(mouse, -50);
        game.Drag(new Vector2(300, 300), new Vector2(900, 600));
        Assert.Equal((0.32f, Vector2.Zero), (chart.Object.LocalScale.X, chart.Place));
    }

    [Fact]
    public void A_chart_that_still_slides_stops_when_one_of_its_nodes_is_pressed()
    {
        Conquest.GiveReward(Conquest.Nodes[0]);
        OpenMap();
        var chart = game.Get<Box>("contentToZoom");
        // A short, quick drag leaves the chart sliding when the node is pressed two frames later.
        // The place is read after the press and must be the same half a second on.
        game.Drag(new Vector2(900, 500), new Vector2(860, 480), 0.05f);
        game.Frames(2);
        game.Tap("node1/button");
        var place = chart.Place;
        game.Seconds(0.5f);
        Assert.Equal((true, place), (game.Get<Box>("nodeInfo").IsLive, chart.Place));
    }

    [Fact]
    public void A_click_beside_an_open_node_opens_another_or_closes_it()
    {
        Conquest.GiveReward(Conquest.Nodes[0]);
        OpenMap();
        game.TapEach("node1/button");
        // The same spot is tapped twice, by position and not by control. The first tap leaves the
        // node info open, the second closes it.
        foreach (var opened in (string?[])["2", null])
        {
            game.Tap(game.Get<Box>("node2/button").ScreenCentre());
            game.Seconds(0.5f);
            Assert.Equal(opened, game.Get<Box>("nodeInfo").IsLive ? "2" : null);
        }
    }

    [Fact]
    public void Closing_a_node_by_key_opens_none_that_lies_under_the_mouse()
    {
        Conquest.GiveReward(Conquest.Nodes[0]);
        OpenMap();
        game.TapEach("node1/button");
        // The mouse rests on node 2 while the keys close node 1. The Enter that closes it must not
        // also count as a click on what lies below.
        game.App.Shared<InputQueue>().Move(game.Get<Box>("node2/button").ScreenCentre());
        game.Key(Key.Tab);
        game.Key(Key.Enter);
        game.Seconds(0.5f);
        Assert.False(game.Get<Box>("nodeInfo").IsLive);
    }

    [Fact]
    public void A_chart_fades_out_where_it_was_seen_and_comes_back_to_its_place()
    {
        OpenMap();
        var (chart, window) = (game.Get<Box>("page0"), game.Get<Box>("chart"));
        // The place is measured within the window, so any jump of the chart at the start of its
        // fade or on its return would show.
        var seen = chart.In(window);

        game.Tap("mapTab1");
        game.Frames(2);
        // Two frames after the change of tab the old chart is still live, because it is fading.
        Assert.Equal((true, seen), (chart.IsLive, chart.In(window)));

        game.Seconds(1);
        game.Tap("mapTab0");
        game.Seconds(1);
        Assert.Equal((true, seen), (chart.IsLive, chart.In(window)));
    }

    [Fact]
    public void A_closed_map_has_no_tab_and_the_first_open_one_is_shown()
    {
        OpenMap();
        PopupManager.Instance.RequestHidePopupAll();
        // The setting is changed while the map is closed and takes effect when it opens again.
        QVGameSetting.Ins.i_conquest_map_open[0] = 0;
        OpenMap();

        Assert.Equal([false, true, true], Shown("mapTab"));
        Assert.Equal([false, true, false], Shown("page"));

        bool[] Shown(string name) => [.. Enumerable.Range(0, 3).Select(i => game.Get<Box>($"{name}{i}").IsLive)];
    }

    [Fact]
    public void The_first_map_with_something_left_to_win_is_shown()
    {
        // All of the first map is marked as won, so the second has the first node left.
        foreach (var node in Conquest.NodesOf(0))
            Data.SetConquestNodeCleared(0, node.Node);
        OpenMap();
        Assert.True(game.Get<Box>("page1").IsLive);
    }

    [Fact]
    public void The_guide_can_open_the_first_node_by_itself()
    {
        // With this setting one tap leads into the battle, where the guide otherwise has the
        // player tap the node and then the challenge.
        QVGameSetting.Ins.i_guide_conqust_1 = 1;
        game.StartQuest(QuestTable.Build(QVGameSetting.Ins).First(quest => quest.Step == Tutorial.ClearOccupation).Id);
        OpenMap();

        TapWhereTheGuidePoints();

        Assert.IsType<ConquestBattle>(Stage.Special);
    }

    [Fact]
    public void Only_the_first_node_opens_before_it_is_won()
    {
        OpenMap();
        // Node 1 stays shut as long as node 0 is not won.
        game.Tap("page0/node1/button");
        Assert.False(game.Get<ConquestNodePanel>().IsLive);

        game.Tap("page0/node0/button");
        Assert.True(game.Get<ConquestNodePanel>().IsLive);
    }

    /// <summary>
    /// With nodes 0 and 2 won the guide must choose 1, the first gap, and not the node after the
    /// last win.
    /// </summary>
    [Theory]
    [InlineData(Tutorial.ClearOccupation, new int[0], 0, true)]
    [InlineData(Tutorial.AcheiveOccupation, new[] { 0 }, 1, true)]
    [InlineData(Tutorial.AcheiveOccupation2, new[] { 0, 2 }, 1, false)]
    public void The_guide_leads_to_the_first_open_node(Tutorial step, int[] cleared, int next, bool claimsItself)
    {
        Array.ForEach(cleared, node => Data.SetConquestNodeCleared(0, node));
        var quest = QuestTable.Build(QVGameSetting.Ins).First(quest => quest.Step == step).Id;
        game.StartQuest(quest);
        OpenMap();

        // The first tap opens the node and the second starts the battle.
        TapWhereTheGuidePoints();
        TapWhereTheGuidePoints();
        game.Until(() => !Stage.IsFading);
        // Far more damage than a castle has health. The three seconds cover its collapse and the
        // arrival of the result.
        EnemyCastle().monsterEntity.TakeDamage(1e30, DamageKind.Plain);
        game.Seconds(3);
        game.Tap("closeResult");
        game.Seconds(1);
        // The quest has not moved on while the map is open. Only closing the map may do that, and
        // only for the steps that claim themselves.
        Assert.Equal((true, quest), (Conquest.Nodes[next].IsCleared, Data.nowQuestNum.Value));
        game.Tap("ConquestPopup/closeButton");
        game.Seconds(1);
        Assert.Equal(claimsItself ? quest + 1 : quest, Data.nowQuestNum.Value);
    }

    [Fact]
    public void The_guide_leads_back_from_another_map()
    {
        Data.SetConquestNodeCleared(0, 0);
        game.StartQuest(70);
        OpenMap();
        game.Tap("mapTab1");
        TapWhereTheGuidePoints();
        game.Seconds(1);
        // Compares the last three parts of the control's path. Node 0 is won, so the guide must
        // return to the first page and point at node 1.
        Assert.Equal("page0/node1/button", string.Join('/', Steps.GuidedControl!.Object.ToString().Split('/')[^3..]));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_guide_leads_on_after_a_lost_battle_but_holds_nobody_to_it(bool falls)
    {
        game.StartQuest(20);
        for (var tap = 0; tap < 3; tap++) // menu, node and challenge
            TapWhereTheGuidePoints();
        game.Until(() => !Stage.IsFading);
        if (falls)
        {
            Battlefield.Instance.castle.Entity.TakeDamage(1e30, DamageKind.Plain);
            game.Seconds(3);
            // The guide must not point anywhere while the defeat window is open.
            Assert.Null(Steps.GuidedControl);
            game.Key(Key.Escape); // closes the "Defeat" window
        }
        else
        {
            game.Tap("giveupBtn");
        }
        game.Seconds(1);
        for (var tap = 0; tap < 2; tap++)
        {
            // After the first attempt the guide still points but no longer masks the screen, so
            // the player is free to do something else.
            Assert.False(GuideMaskController.Instance.IsShowing);
            TapWhereTheGuidePoints();
        }
        Assert.IsType<ConquestBattle>(Stage.Special);
    }

    [Fact]
    public void The_guide_goes_on_after_a_no_to_leaving_the_fight_for_a_conquest()
    {
        game.StartQuest(80);
        // The player is challenging stage 149, so starting a conquest first asks whether to leave
        // that fight.
        Data.nowStage.Value = Data.clearStage.Value = 149;
        Stages.MoveTo(149);
        Stage.ChallengeMode();
        OpenMap();
        TapWhereTheGuidePoints();
        TapWhereTheGuidePoints();
        // After the refusal the guide has to point at the challenge again: one more tap brings the
        // question back, and this time it is accepted.
        game.TapEach("answers/cancel");
        TapWhereTheGuidePoints();
        game.TapEach("answers/ok");
        Assert.IsType<ConquestBattle>(Stage.Special);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void With_no_area_left_to_win_the_missions_are_done_at_once_and_on_every_new_day(bool isNewDay)
    {
        // All nodes but the first are only marked, so that GiveReward for the first is what leaves
        // nothing to win.
        foreach (var node in Conquest.Nodes.Skip(1))
            Data.SetConquestNodeCleared(node.Map, node.Node);
        Conquest.GiveReward(Conquest.Nodes[0]);
        if (isNewDay)
        {
            // Resetting the daily values and sending the event stands for midnight. The missions
            // must then be claimable again without another win.
            Data.ResetCells(Every.Day);
            GlobalEventModule.EmitEvent(Every.Day);
        }
        Assert.True(Missions.Daily.CanClaim((int)DailyQuest.ClearConquest));
        Assert.True(Missions.Weekly.CanClaim((int)WeeklyQuest.ClearConquest));
    }

    [Fact]
    public void The_enemy_castle_fires_and_sends_four_monsters_and_then_three_every_ten_seconds()
    {
        MeetEnemyCastle();
        Assert.Equal(1 + 4, Monsters.Living.Count);
        // The castle has 126 * 70 = 8820 health, and the line above counts it as one of the five
        // living enemies.
        Assert.Equal(126 * 70, EnemyCastle().monsterEntity.Stats.MaxHp);
        Assert.True(Stats.hp < Stats.MaxHp);

        // Keeps the own castle standing for the whole wait. With the 1.5 seconds already spent, 19
        // more make 20.5, enough for the waves at 10 and 20 seconds: 1 + 4 + 3 + 3 = 11.
        Battlefield.Instance.castle.Entity.Invincibility = true;
        game.Seconds(19);
        Assert.Equal(1 + 4 + 3 + 3, Monsters.Living.Count);
    }

    [Fact]
    public void Ten_quick_hits_make_the_enemy_castle_flash_once()
    {
        MeetEnemyCastle();
        var (castle, flashes) = (EnemyCastle(), 0);
        for (var hit = 0; hit < 10; hit++)
        {
            // Only a rise of the value counts as a new flash. The hits come two frames apart, so
            // those after the first must find the flash still running and not restart it.
            var before = castle.Figure.Flash;
            castle.monsterEntity.TakeDamage(1, DamageKind.Plain);
            flashes += castle.Figure.Flash > before ? 1 : 0;
            game.Frames(2);
        }
        Assert.Equal(1, flashes);
    }

    [Fact]
    public void A_fall_while_the_enemy_castle_collapses_keeps_the_win()
    {
        ConquestBattle.Start(Conquest.Nodes[0]);
        game.Until(() => !Stage.IsFading);
        EnemyCastle().monsterEntity.TakeDamage(1e30, DamageKind.Plain);
        // The defeat comes while the enemy castle is already collapsing, so it must neither take
        // back the win nor leave the own castle dead.
        Stage.FailAndRestart();
        game.Seconds(3);

        Assert.True(Conquest.Nodes[0].IsCleared);
        Assert.True(game.Get<ModalPanel>("ConquestPopup/result").IsLive);
        Assert.False(Battlefield.Instance.castle.Entity.IsDeath);
    }

    [Fact]
    public void An_enemy_castle_that_falls_after_the_own_one_is_not_won()
    {
        ConquestBattle.Start(Conquest.Nodes[0]);
        game.Until(() => !Stage.IsFading);
        // The reverse order: the battle is already lost when the enemy castle falls, so the node
        // stays unconquered.
        Battlefield.Instance.castle.Entity.TakeDamage(1e30, DamageKind.Plain);
        EnemyCastle().monsterEntity.TakeDamage(1e30, DamageKind.Plain);
        game.Seconds(3);

        Assert.False(Conquest.Nodes[0].IsCleared);
    }

    [Fact]
    public void The_open_map_shows_a_win_behind_it_at_once_and_holds_nobody_to_the_node()
    {
        game.StartQuest(20);
        for (var tap = 0; tap < 3; tap++) // menu, node and challenge
            TapWhereTheGuidePoints();
        game.Until(() => !Stage.IsFading);
        // The map is opened over the running battle and the next tap opens the node. The win
        // behind it must then reach the progress, the banner and the button within two frames,
        // without reopening anything.
        OpenMap();
        TapWhereTheGuidePoints();
        EnemyCastle().monsterEntity.TakeDamage(1e30, DamageKind.Plain);
        game.Frames(2);
        Assert.Equal("1 / 100", game.Get<Label>("progress/text").Text);
        Assert.True(game.Get<Box>("node0/button/body/marker/banner").IsLive);
        Assert.Equal("Conquered", game.Get<ConquestNodePanel>().ChallengeButton.Words.Text);
        game.TapEach("closeInfo", "ConquestPopup/closeButton");
    }

    /// <summary>In a fight for the first node, where the archer doesn't shoot.</summary>
    private void MeetEnemyCastle()
    {
        ConquestBattle.Start(Conquest.Nodes[0]);
        game.Until(() => !Stage.IsFading);
        // With no shots from the archer, the number of enemies and the castle's flashes depend on
        // the test alone.
        Battlefield.Instance.player.ForceStopAttack();
        game.Seconds(1.5f);
    }

    /// <summary>
    /// Single throws when there is no such castle, so the battle must have begun; callers wait for
    /// the fade to end first.
    /// </summary>
    private static Enemy EnemyCastle() => Monsters.Living.Single(enemy => enemy is ConquestMonsterCastle);

    private void OpenMap() => game.Open(GameScenePopupIndex.ConquestPopup);

    private void TapWhereTheGuidePoints()
    {
        // Gives the guide a second to settle on its next control. If it points at nothing by then,
        // there is no control to tap and the test fails here.
        game.Seconds(1);
        game.Tap(Steps.GuidedControl!);
    }
}
