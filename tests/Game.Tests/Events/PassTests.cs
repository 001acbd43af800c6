/*
 * Checks the reward passes: their tables, their counters, claiming, the daily restart and the pass
 * popup. The tests write counters straight into Data, then claim through PassService or by tapping
 * the popup, and read the outcome from the pass, the item amounts and the red dots. Step numbers
 * in control names and in ClaimUpTo start at zero, whereas FreeClaimed and PremiumClaimed are
 * counts.
 */
using Game.Screens;
using Xunit;
using static Game.Define.MoneyVisualType;
using static Game.PassType;

namespace Game.Tests;

public sealed class PassTests : EventTestBase
{
    [Fact]
    public void Every_pass_has_steps_whose_rewards_can_all_be_given()
    {
        foreach (var pass in Enum.GetValues<PassType>().Select(PassService.Get))
        {
            Assert.Equal(pass.PremiumOwned, pass.Product.Cell);
            Assert.NotEmpty(pass.Steps);
            Assert.All(pass.Steps, step => Assert.InRange(step.Premium.Length, 1, 2));
            foreach (var reward in pass.Steps.SelectMany(step => step.Premium.Append(step.Free)))
                Assert.NotEmpty(Rewards.Pay(reward));
            var jobTickets = pass.Steps.Where(step =>
                step.Free.Type is >= SkillSummonTicket1_Ranger and <= SkillSummonTicket7_Grandmaster
            );
            Assert.All(jobTickets, step => Assert.Equal(0, step.Free.Amount % 10)); // a summon takes ten, and no more come
        }
    }

    [Fact]
    public void Real_kills_and_summons_reach_a_step_and_light_its_badge()
    {
        // Both counters stand one short of a step. The running game has to add the missing kill
        // itself, while the missing summon is added by hand.
        Data.dailyKillCount.Value = 199;
        Data.coreSummonAllExp.Value = 49;
        Assert.False(IsLit(RedDotKey.PASS_DAILY) || IsLit(RedDotKey.PASS_CORE_SUMMON));

        game.Until(() => IsLit(RedDotKey.PASS_DAILY), 30);
        Data.coreSummonAllExp.Value++;
        Assert.True(IsLit(RedDotKey.PASS_CORE_SUMMON));
        Assert.Equal(0, PassService.Get(ChuseokPass).CurrentValue);
    }

    [Fact]
    public void A_tap_claims_all_steps_up_to_its_own_and_premium_pays_those_that_were_passed()
    {
        Data.weaponSummonAllExp.Value = 300;
        var pass = PassService.Get(WeaponSummonPass);
        var tickets = Items.Amount(WeaponSummonTicket);
        game.Open(new PassPopupArgs(WeaponSummonPass));

        // Tapping step 2 also claims steps 0 and 1, hence a FreeClaimed of 3.
        Tap("step2/free/claimButton");
        Assert.Equal((tickets + 20, 3, 0), (Items.Amount(WeaponSummonTicket), pass.FreeClaimed, pass.PremiumClaimed));
        Assert.Empty(pass.ClaimUpTo(2));
        // Step 3 is reached and unclaimed, as the later claim shows, but step 4 is not. Asking for
        // an unreached step claims nothing, not even the reached one before it.
        Assert.Empty(pass.ClaimUpTo(4));

        CloseBand();
        Data.weaponSummonPassIsPremium.Value = 1;
        Tap("claimAllButton");
        // Premium starts from its own count of 0, so steps 0 to 3 are paid in that track although
        // three of them were claimed before it was bought.
        Assert.Equal((tickets + 140, 4, 4), (Items.Amount(WeaponSummonTicket), pass.FreeClaimed, pass.PremiumClaimed));
        Assert.False(IsLit(RedDotKey.PASS_WEAPON_SUMMON));
    }

    [Fact]
    public void A_new_day_restarts_the_open_daily_pass_and_keeps_its_premium()
    {
        (Data.dailyKillCount.Value, Data.dailyPassIsPremium.Value) = (9000, 1);
        PassService.Get(DailyPass).ClaimAll();
        game.Open(new PassPopupArgs(DailyPass));
        Assert.Null(game.Get<PassStepList>().Featured);

        PeriodicRefresh.UpdateDailyQuest();
        game.Seconds(1);
        var pass = PassService.Get(DailyPass);
        // The claim counts return to zero, but the bought premium outlives the day.
        Assert.Equal((0, 0, true), (pass.FreeClaimed, pass.PremiumClaimed, pass.IsPremium));
        Assert.NotNull(game.Get<PassStepList>().Featured);
        Assert.Equal(4, PassService.Get(KillPass).FreeClaimed);
    }

    [Fact]
    public void The_preview_leads_from_one_big_reward_to_the_next_and_goes_at_the_end()
    {
        game.Open(new PassPopupArgs(SkillSummonPass));
        var list = game.Get<PassStepList>();
        List<int> pinned = [];
        // The limit of 9 ends the loop should Featured never become null; the test then fails on
        // the list instead of hanging.
        while (list.Featured is { } step && pinned.Count < 9)
        {
            pinned.Add(step);
            Tap("previewButton");
        }
        Assert.Equal([9, 14, 19, 24], pinned);
    }

    [Fact]
    public void The_festivals_costume_leads_to_its_pass_whose_tab_goes_when_the_festival_ends()
    {
        QVGameSetting.Ins.i_pass_chuseok_open = 1;
        game.Open(GameScenePopupIndex.CharacterPopup);
        foreach (var control in (string[])["costumesTab", "cell13", "passButton"])
            Tap(control);
        var head = game.Get<Engine.Box>("head7").Object;
        Assert.True(head.Active);

        QVGameSetting.Ins.i_pass_chuseok_open = 0;
        // The popup is already open, so the changed setting is announced to it by this event.
        GlobalEventModule.EmitEvent(DataChanged.OnGameSettingChanged);
        Assert.False(head.Active);
    }

    [Theory]
    [InlineData(-5, 0, 0)]
    [InlineData(2000, -3, 1)]
    [InlineData(long.MaxValue, 29, 1)]
    [InlineData(long.MaxValue, 99, 0)]
    public void Counters_and_claims_out_of_range_are_clamped(long kills, int claimed, int open)
    {
        (Data.allKillCount.Value, Data.killPassFreeReceived.Value) = (kills, claimed);
        // With 29 claimed and the highest possible count one entry is left, and with 99 none. A
        // claimed count of -3 still yields one entry, so steps below zero are not paid.
        Assert.Equal(open, PassService.Get(KillPass).ClaimAll().Count);
    }
}
