/*
 * Tests the treasure goblin from its arrival to its payment: when it comes, how long it stays,
 * what a claim pays and what makes it wait or leave. Claims, a number in the player data, selects
 * the row to be paid and decides whether the goblin comes at all, so tests set it first. Wait then
 * runs the battle clock to just before or after a limit, and OpenOffer taps the goblin once it is
 * there. Money is checked through Items or through the rewards that GoblinRewards returns.
 */
using Engine;
using Game.Battle;
using Game.Tests.Platform;
using Xunit;
using static Game.Define.MoneyVisualType;

namespace Game.Tests.Battle;

public sealed class GoblinTests : IDisposable
{
    private readonly Arena arena = new();

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static DB_PrefInt Claims => Data.treasureGoblinCount;
    private static bool IsShown => Scenes.Object("treasureGoblin") != null;

    public void Dispose() => arena.Dispose();

    // On the second stage a kill is worth 41 gold and 37 experience.
    [Theory]
    [InlineData(0, false, 1, "Gold 4100")]
    [InlineData(-2, true, 1, "Gold 4100, Exp 1850, Diamond 100, Dice 10")]
    [InlineData(1, true, 2, "Gold 24600, Dice 15, EnchantStone 82")]
    [InlineData(6, true, 7, "Gold 61500, Diamond 300, Dice 50, BountyEnter 1")]
    [InlineData(7, true, 7, "")]
    public void Each_claim_of_a_day_pays_its_row(int claims, bool withExtras, int claimsAfter, string paid)
    {
        Data.nowStage.Value = 1;
        Claims.Value = claims;
        var given = GoblinRewards.Pay(withExtras);
        Assert.Equal(paid, string.Join(", ", given.Select(reward => $"{reward.Type} {reward.Amount}")));
        Assert.Equal(claimsAfter, Claims.Value);
    }

    [Fact]
    public void It_pays_a_late_player_a_share_of_the_day_wherever_he_farms()
    {
        // With stage 999 cleared, the pay is 0.2 % of a day's income and no longer depends on the
        // stage being played, so stages 900 and 1 must give equal offers.
        Data.clearStage.Value = 999;
        Claims.Value = 1;
        (Reward Gold, decimal Stones) Offer(int stage)
        {
            Data.nowStage.Value = stage;
            return (GoblinRewards.FreeGold, GoblinRewards.Extras().Single(extra => extra.Type == EnchantStone).Amount);
        }
        Assert.Equal((new Reward(Gold, Income.OfDay(Gold, 0.002m)), Income.OfDay(EnchantStone, 0.002m)), Offer(900));
        Assert.Equal(Offer(900), Offer(1));
    }

    /// <summary>
    /// Seven minutes are 420 seconds, so the checks lie at 419 and 421. At -1 and at 7 nothing
    /// comes. With the trap set, the goblin is not shown, but the claim is counted at once: 2
    /// becomes 3.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, false, -1), InlineData(7, 0, false, 7), InlineData(2, 0, true, 2), InlineData(2, 1, false, 3)]
    public void After_seven_minutes_it_comes_or_is_caught_by_the_trap(int claims, int trap, bool comes, int claimsAfter)
    {
        Claims.Value = claims;
        Data.skipTreasureGoblin.Value = trap;
        Wait(419);
        Assert.Equal((false, claims), (IsShown, Claims.Value));
        Wait(2);
        Assert.Equal((comes, claimsAfter), (IsShown, Claims.Value));
    }

    [Fact]
    public void Its_quest_brings_the_first_one_at_once_whose_one_button_pays_everything()
    {
        arena.Game.StartQuest(27);
        arena.Game.Seconds(0.5f);
        OpenOffer();
        var diamonds = Items.Amount(Diamond);
        arena.Game.Key(Key.Enter);
        arena.Game.Seconds(1);
        Assert.Equal((diamonds + 100, 1, false), (Items.Amount(Diamond), Claims.Value, IsShown));
        Assert.True(QuestManager.Instance.GetComplete());
    }

    [Fact]
    public void Messages_make_way_for_its_offer_and_gains_wait()
    {
        var toasts = BaseSimpleToastManager.Instance;
        Claims.Value = -2;
        toasts.SetToast("Saved", localize: false);
        OpenOffer();
        Assert.True(toasts.IsShowing);
        var (toast, window) = (arena.Game.Get<BaseSimpleToast>(), arena.Game.Get<Box>("rewardPopup/window/Dialog"));
        // Y grows upwards, so the lowest edge of the message must lie above the top edge of the
        // window.
        Assert.True(toast.Object.Get<Box>()!.In(window).Min.Y > window.Rect.Max.Y);

        toasts.ClearForNextFight();
        // Gains reported while the offer is open are held back, not dropped: they appear after
        // Escape closes it.
        toasts.ShowGains(new Reward(Gold, 10));
        arena.Game.Seconds(1);
        Assert.False(toasts.IsShowing);
        arena.Game.Key(Key.Escape);
        arena.Game.Seconds(1);
        Assert.True(toasts.IsShowing);
    }

    [Fact]
    public void Its_time_stands_still_while_the_offer_is_open_and_then_runs_on()
    {
        OpenOrdinaryOffer();
        Wait(60);
        arena.Game.Key(Key.Escape);
        // The goblin came about a second before the offer was opened, so some 29 seconds of its
        // time have run by now, and the 60 with the offer open don't count. Three more seconds
        // exceed its stay, and leaving unclaimed costs no claim.
        Wait(28);
        Assert.True(IsShown);
        Wait(3);
        Assert.Equal((false, 0), (IsShown, Claims.Value));
    }

    [Fact]
    public void It_waits_while_the_guide_talks_or_leads_through_a_window_but_not_for_other_windows()
    {
        Claims.Value = 0;
        Wait(421);
        Data.nowQuestNum.Value = 54; // its talk opens the profile
        QuestManager.Instance.FirstStart();
        // Twice 60 seconds would outlast its stay, so the goblin survives just because its clock
        // stops during the talk and under the profile that the guide opened. The mail window
        // doesn't stop it, and 31 seconds are enough to see it leave.
        Wait(60);
        arena.Game.ReadTalk();
        Wait(60);
        Assert.Equal((true, GameScenePopupIndex.ProfilePopup), (IsShown, PopupManager.Instance.Top));
        PopupManager.Instance.RequestHidePopupAll();
        arena.Game.Open(GameScenePopupIndex.MailPopup);
        Wait(31);
        Assert.False(IsShown);
    }

    [Fact]
    public void A_failed_advertisement_leaves_the_free_gold_which_is_paid_once()
    {
        QVAds.Ins.Init(new InstantAds(areSeen: false));
        OpenOrdinaryOffer();
        var gold = Items.Amount(Gold);
        arena.Game.Tap("receiveAdButton");
        arena.Game.Seconds(3);
        Assert.Equal(0, Claims.Value);
        arena.Game.Tap("receiveNormalButton");
        // Claims again directly, without the button; the gold may still have risen by 1000 once
        // and the count by one.
        arena.Game.Get<TreasureGoblin>().ClaimFree();
        Assert.Equal((gold + 1000, 1), (Items.Amount(Gold), Claims.Value));
    }

    [Fact]
    public void A_special_battle_sends_it_away_with_its_offer()
    {
        OpenOrdinaryOffer();
        StageManager.Instance.Enter(new JobChallenge());
        arena.Game.Frames();
        Assert.Equal((false, false), (IsShown, arena.Game.Get<GoblinRewardPopup>().Object.ActiveSelf));
    }

    /// <summary>
    /// Uses steps of 0.1 seconds, ten frames to the second, so that waits of several minutes stay
    /// quick: 421 seconds take 4210 frames.
    /// </summary>
    private void Wait(int seconds) => arena.Game.Frames(seconds * 10, step: 0.1f);

    /// <summary>
    /// With the count at 0 the goblin comes after 420 seconds, so it has been there for about one
    /// second when it is tapped.
    /// </summary>
    private void OpenOrdinaryOffer()
    {
        Claims.Value = 0;
        Wait(421);
        OpenOffer();
    }

    /// <summary>
    /// Expects the goblin to be on its way or already shown, as it doesn't wait for the seven
    /// minutes itself.
    /// </summary>
    private void OpenOffer()
    {
        arena.Game.Seconds(0.2f);
        arena.Game.Tap("goblinBody");
        arena.Game.Seconds(0.4f);
    }
}
