/*
 * Drives the character popup the way a player does and checks the saved data and the labels
 * afterwards. Each test starts a TestGame from a prepared player, adjusts fields through Data, and
 * uses Open to show the popup and tap a path of controls in order. Data looks up the current
 * singleton at each use, so a game has to be started before it is touched. The tabs covered are
 * gold upgrades, job trials, points and perks, costumes and abilities.
 */
using Engine;
using Game.Battle;
using Game.Screens;
using Xunit;

namespace Game.Tests.Growth;

public class CharacterPopupTests
{
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    [Fact]
    public void Holding_a_gold_row_buys_until_the_gold_runs_out()
    {
        using var game = new TestGame(Players.Fresh);
        // Quest 19 lies just after the first gold quest, 18, which would choose ten levels at a
        // time. Here the levels have to be bought singly.
        Data.nowQuestNum.Value = 19;
        Open(game, "goldTab");
        // The first three levels cost 3, 4 and 5, so one gold is left over, too little for a
        // fourth.
        Data.gold.Value = 3 + 4 + 5 + 1;
        game.Frames();

        var button = game.Get<Box>("AttackPower/buy");
        // A press without a lift keeps the button held, and the two seconds are long enough for
        // the repeated purchases to use up the gold.
        game.Press(button.ScreenCentre());
        game.Seconds(2);
        Assert.Equal((3, 1), (Data.goldAtk.Value, Data.gold.Value));
        Assert.True(button.Object.Get<PushButton>()!.IsOff);

        game.Lift(button.ScreenCentre());
        Assert.False(Engine.Sound.Get("SFX/Refused")!.IsLoaded); // nothing was asked for in vain
        game.Tap(button);
        Assert.True(Engine.Sound.Get("SFX/Refused")!.IsLoaded);
    }

    /// <summary>
    /// Attack has finished its tier at 1000 and waits for the other two main stats. Health at 500
    /// is behind in both rows; defense is behind at 999 but no longer at 1000.
    /// </summary>
    [Theory, InlineData(999, true), InlineData(1000, false)]
    public void A_closed_line_names_only_the_stats_that_are_behind(int defense, bool isNamed)
    {
        using var game = new TestGame(Players.Midway);
        (Data.goldAtk.Value, Data.goldDef.Value, Data.goldHp.Value) = (1000, defense, 500);
        Open(game, "goldTab");
        var condition = game.Get<UpgradeGold>("AttackPower").Object.Find("condition")!.Get<Label>()!.Text;
        Assert.Contains(GameManager.GetStatName(StatString.MaxHp), condition);
        Assert.Equal(isNamed, condition.Contains(GameManager.GetStatName(StatString.Defense)));
    }

    [Fact]
    public void The_shown_value_follows_a_purchase_and_the_battle_power_answers_over_the_popup()
    {
        using var game = new TestGame(Players.Midway);
        // The purchase leads to level 2205. The first 1000 levels are worth 1 each and the next
        // 1205 are worth 2, so the value is 1000 + 2410 = 3410, shown as 3.41A.
        Data.goldAtk.Value = 2204;
        Open(game, "goldTab", "AttackPower/buy");
        Assert.Equal("3.41A", game.Get<UpgradeGold>("AttackPower").Object.Find("now")!.Get<Label>()!.Text);
        var note = game.Get<Group>("belowPopup/panel").Object;
        Assert.True(note.Active);
        // The note about battle power has to be drawn on a canvas above the popup's, or the popup
        // would cover it.
        Assert.True(note.InParents<Canvas>()!.Order > game.Get<Canvas>("popupCanvas").Order);
    }

    [Fact]
    public void The_first_gold_quest_chooses_ten_levels_and_is_claimed_when_the_player_closes_the_window()
    {
        using var game = new TestGame(Players.Fresh);
        Data.gold.Value = 100;
        game.Frames();
        game.StartQuest(18);
        Guide.Clear(); // the mask on the dock, which this test does not use
        Open(game, "goldTab", "AttackPower/buy");
        game.Seconds(1);
        // Ten levels are bought and the quest's goal is met, yet its number stays at 18 while the
        // window is open. The tap on the control that the guide points at closes the window, and
        // only then does the quest move on to 19.
        Assert.Equal((10, 18, true), (Data.goldAtk.Value, Data.nowQuestNum.Value, PopupManager.IsAnyOpen));
        game.Tap(GuidePing.Instance.ShownAt!);
        game.Seconds(1);
        Assert.Equal((19, false), (Data.nowQuestNum.Value, PopupManager.IsAnyOpen));
    }

    [Fact]
    public void The_first_gold_quest_leaves_another_choice_alone()
    {
        using var game = new TestGame(Players.Fresh);
        Data.gold.Value = 10; // too little for ten levels, so that no mask holds the player
        game.Frames();
        game.StartQuest(18);
        Guide.Clear();
        // The tap on amount0 picks single levels after the popup has opened, and the quest's own
        // choice of ten must not override it.
        Open(game, "goldTab", "amount0", "AttackPower/buy");
        Assert.Equal(1, Data.goldAtk.Value);
    }

    [Fact]
    public void A_won_trial_promotes_once_and_shows_the_new_job()
    {
        using var game = new TestGame(Players.Veteran);
        Data.jobTier.Value = 1;
        // The costume is taken away first, so that owning it at the end can only come from the
        // promotion.
        Data.costumeHave[2].Value = 0;
        Open(game, "jobTab", "challengeButton");
        game.Key(Key.Enter); // it would end a running fight
        Assert.False(JobTrialPanel.IsChallengeInProgress);
        game.TapEach("confirmTrial");
        Assert.True(JobTrialPanel.IsChallengeInProgress);
        // The tier rises while the challenge still counts as in progress, so the test waits for
        // both moments separately. The exact tier of 2 at the end shows that winning promoted only
        // once.
        game.Until(() => Jobs.Tier > 1, limit: 40);
        Assert.True(JobTrialPanel.IsChallengeInProgress);
        game.Until(() => !JobTrialPanel.IsChallengeInProgress);
        game.Seconds(1);

        Assert.Equal((2, true), (Jobs.Tier, Costumes.IsOwned(2)));
        Assert.Equal("From Ranger to Hunter", game.Get<Label>("Dialog/change").Text);
        game.TapEach("promotionDone");
        Assert.False(Scenes.Find<CharacterPopup>()!.Promotion.Object.Active);
    }

    [Fact]
    public void A_trial_that_is_given_up_changes_nothing_and_can_be_tried_again()
    {
        using var game = new TestGame(Players.Veteran);
        Data.jobTier.Value = 1;
        Open(game, "jobTab", "challengeButton", "confirmTrial");
        StageManager.Instance.GiveUp();
        // Gives the game time to leave the trial and show the popup's button again before the tier
        // is read.
        game.Seconds(3);
        Assert.Equal(1, Jobs.Tier);
        game.TapEach("challengeButton", "confirmTrial");
        Assert.True(JobTrialPanel.IsChallengeInProgress);
    }

    /// <summary>
    /// Follows the guide blindly: it taps whatever control is pointed at and notes the name until
    /// the guide returns to the job tab.
    /// </summary>
    [Fact]
    public void After_a_lost_trial_the_guide_leads_to_attack_until_the_battle_power_has_grown()
    {
        using var game = new TestGame(Players.Fresh);
        (Data.jobTier.Value, Data.goldAtkSpeed.Value, Data.gold.Value) = (1, 100, 1e9m);
        game.StartQuest(84);
        Assert.True(StageManager.Instance.Enter(new JobChallenge()));
        StageManager.Instance.GiveUp();
        game.Seconds(3);
        var power = Data.powerPoint.Value;
        List<string> way = [];
        // An empty list does not match the pattern, so at least one control is tapped.
        while (way is not [.., "jobTab"])
        {
            way.Add(game.TapGuidedControl().Object.Name);
            game.Seconds(1);
        }
        // Repeated purchases collapse into one entry through Distinct, and SkipLast drops the
        // closing jobTab. What remains is the order in which the controls were first pointed at.
        Assert.Equal(["goldTab", "amount3", "buy"], way.Distinct().SkipLast(1));
        // The guide may send the player back to the trial only when the battle power is at least a
        // quarter higher than after the defeat.
        Assert.True(Data.powerPoint.Value >= 1.25 * power);
    }

    [Fact]
    public void A_perk_goes_into_the_chosen_slot_and_out_again()
    {
        using var game = new TestGame(Players.Midway);
        Open(game, "pointsTab", "perkSlot0", "perk1", "equipButton", "Dialog/Row/slot1");
        // Slot 0 held perk 2 from the start; perk 1 went into slot 1. Pressing equip on a perk
        // that is already worn takes it out, which leaves -1 for an empty slot.
        Assert.Equal([2, 1], Perks.Slots.Select(slot => slot.Value));
        game.TapEach("perk2", "equipButton", "perk3", "equipButton", "Dialog/Row/slot0"); // the last one is locked
        Assert.Equal([-1, 1], Perks.Slots.Select(slot => slot.Value));
    }

    [Fact]
    public void All_points_are_taken_back_only_after_a_yes()
    {
        using var game = new TestGame(Players.Midway);
        var spent = Data.GetAllStatLevel();
        Open(game, "pointsTab", "resetButton", "answers/cancel");
        Assert.Equal(spent, Data.GetAllStatLevel());
        game.TapEach("resetButton", "answers/ok");
        Assert.Equal(0, Data.GetAllStatLevel());
    }

    [Fact]
    public void Only_an_owned_costume_is_worn_and_a_second_press_takes_it_off()
    {
        using var game = new TestGame(Players.Midway);
        // Costume 7 is not owned, so the press changes nothing and the archer goes on wearing 3.
        Open(game, "costumesTab", "cell7", "wearButton");
        Assert.Equal(3, ArcherLook.Clothes);
        game.TapEach("cell1", "wearButton");
        Assert.Equal(1, ArcherLook.Clothes);
        game.TapEach("wearButton");
        Assert.Equal(-1, Data.costumeNum.Value);
        Assert.True(game.Find<ItemCell>($"cell{Jobs.Tier}").IsEquipped); // the clothes of the job
    }

    [Fact]
    public void A_reroll_draws_the_unlocked_lines_of_the_preset_in_force()
    {
        using var game = new TestGame(Players.Midway);
        Open(game, "abilitiesTab", "presets/presetTab1", "rerollButton");
        Assert.Equal(3, Data.playerPresetAbilityList[1].Count(Potentials.IsRolled));
        // The three unlocked lines took nine draws from the second preset's seed and none from the
        // first's, so the presets draw independently.
        Assert.Equal((0, 9), (Data.playerAbility1Seed.Count.Value, Data.playerAbility2Seed.Count.Value));
    }

    /// <summary>
    /// Lets two frames pass so that the game has settled, shows the popup and then taps the given
    /// controls in order. Later names can therefore refer to controls that an earlier tap brings
    /// up.
    /// </summary>
    private static void Open(TestGame game, params string[] taps)
    {
        game.Frames(2);
        game.Open(GameScenePopupIndex.CharacterPopup);
        game.TapEach(taps);
    }
}
