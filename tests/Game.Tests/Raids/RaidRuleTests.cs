/*
 * Checks the rules of the two raids, world and trial, in a game with no test server: when seasons
 * settle, how damage turns into tiers and tokens, and what ranks and shops give. xUnit builds a
 * new instance for each case, so a case begins with a fresh player and ends by disposing its game.
 * The tests set values on the global player data, call a rule or tap through its popup, and read
 * the outcome from that data or from labels on screen.
 */
using System.Globalization;
using Engine;
using Xunit;

namespace Game.Tests;

public sealed class RaidRuleTests : IDisposable
{
    private readonly TestGame game = new(Players.Fresh);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Weeks turn at midnight from Sunday to Monday, and settling lasts from 23:50 until 00:30
    /// around the turn. A trial season spans two weeks, so the first turn listed settles the world
    /// raid alone. Ten minutes before its own end the trial has 600 seconds left; at 00:29 the
    /// count already runs to the next end, 14 days less 29 minutes, which is 1,207,860.
    /// </summary>
    [Theory]
    [InlineData("2023-11-26 12:00", 0, false, false, 1_252_800)]
    [InlineData("2023-12-03 23:49", 0, false, false, 605_460)]
    [InlineData("2023-12-03 23:50", 0, true, false, 605_400)]
    [InlineData("2023-12-04 00:29", 1, true, false, 603_060)]
    [InlineData("2023-12-10 23:50", 1, true, true, 600)]
    [InlineData("2023-12-11 00:29", 2, true, true, 1_207_860)]
    [InlineData("2023-12-11 00:30", 2, false, false, 1_207_800)]
    public void Seasons_settle_around_their_turn(string when, int week, bool world, bool trial, long trialLeft)
    {
        var time = DateTime.Parse(when, CultureInfo.InvariantCulture);

        Assert.Equal(week, RaidCalendar.WeekOf(time));
        Assert.Equal(world, RaidMode.World.Calendar.IsSettling(time));
        Assert.Equal(trial, RaidMode.Trial.Calendar.IsSettling(time));
        Assert.Equal(trialLeft, RaidMode.Trial.Calendar.SecondsLeft(time));
    }

    [Fact]
    public void One_hit_may_cross_several_tiers_up_to_the_last()
    {
        var (first, second, third) = (RaidScore.RowOf(1).Hp, RaidScore.RowOf(2).Hp, RaidScore.RowOf(3).Hp);
        var score = new RaidScore();

        score.Add(BigNumber.FromDouble(first - 1));
        Assert.Equal(1, score.Tier);
        // The one point held back above completes tier 1, so this hit fills tier 2 and a quarter
        // of tier 3.
        score.Add(BigNumber.FromDouble(1 + second + third / 4));
        Assert.Equal((3, 0.25f), (score.Tier, score.Progress));
        Assert.Equal(3, RaidScore.TierOf(score.TotalDamage.ToFloat()));
        // More damage than the ladder can take: the tier stops at 30 with a full bar.
        score.Add(new BigNumber(1, 400));
        Assert.Equal((30, 1f), (score.Tier, score.Progress));
    }

    [Theory]
    [InlineData(0, -1, 0)]
    [InlineData(1, -1, 100)]
    [InlineData(7.7f, 1, 140 + 170)] // 50 million: tier 4
    [InlineData(30, 27, 16_000 + 20_000)]
    public void The_ladder_pays_every_reached_tier_once(float score, int lastPaid, int tokens)
    {
        // A score is the power of ten of the damage, and rungs count from 0, with -1 for none
        // paid. A score of 7.7 reaches rungs 0 to 3; as rung 1 was the last paid, rungs 2 and 3
        // give 140 and 170.
        var raid = RaidMode.World;
        (raid.Score.Value, raid.LastPaidRung.Value) = (score, lastPaid);

        raid.ClaimTiers();

        Assert.Empty(raid.ClaimTiers());
        Assert.Equal(tokens, Data.courageToken.Value);
    }

    [Fact]
    public void Rewards_in_view_follow_the_season()
    {
        RaidMode.World.Score.Value = 9;
        game.Open(GameScenePopupIndex.RaidPopup);
        game.TapEach("rewardsButton");
        Assert.Equal("1C", game.Find<Label>("rewardPage/score").Text);

        Data.reWeek1.Value++;
        // The page stays open, so the event itself has to bring the new season's score into view.
        GlobalEventModule.EmitEvent(Every.Week);

        Assert.Equal("0", game.Find<Label>("rewardPage/score").Text);
    }

    [Theory]
    [InlineData(0, null, null)]
    [InlineData(5, 8000, 17)]
    [InlineData(6, 7000, 16)]
    [InlineData(300, 3000, null)]
    [InlineData(50_000, 2500, null)]
    public void A_rank_finds_its_bracket(int rank, int? diamonds, int? frame)
    {
        var rewards = RaidMode.Trial.Data.BracketOf(rank)?.Rewards;

        Assert.Equal(diamonds, rewards?[0].Amount);
        // The frame is the fifth reward and counts only with an amount of exactly 1, so rank 300
        // has diamonds but no frame. Rank 0 has no bracket, which makes both values null.
        Assert.Equal(frame, rewards?.ElementAtOrDefault(4) is { Amount: 1 } last ? last.Index : null);
    }

    [Theory, InlineData(100, 20), InlineData(1000, 180)]
    public void Castle_stones_grow_with_a_days_income(int clearedStages, int amount)
    {
        Data.clearStage.Value = clearedStages - 1;
        var stones = RaidMode.World.Data.Shop.Single(item => item.Reward.Type == MoneyVisualType.CastleStone);
        Assert.Equal(amount, stones.GoodsIn(RaidMode.World).Reward.Amount);
    }

    [Fact]
    public void Everything_in_the_shops_is_sold_up_to_its_limit_and_no_further()
    {
        foreach (var raid in (RaidMode[])[RaidMode.World, RaidMode.Trial])
        foreach (var item in raid.Data.Shop.Where(item => item.Reward.Type != MoneyVisualType.SelectSoulStone))
        {
            Data.courageToken.Value = Data.overcomeToken.Value = 100_000;
            var limit = item.GoodsIn(raid).Limit;

            item.Buy(raid, limit, () => { });
            item.Buy(raid, 1, () => Assert.Fail("It was sold out."));

            // The balance also shows that the refused extra purchase took nothing.
            Assert.Equal(100_000 - limit * item.Price, Items.Amount(raid.Data.Token));
        }
        Assert.Equal(1, Data.castleSkinHave[11].Value);
    }

    [Fact]
    public void A_soul_stone_of_choice_costs_nothing_until_it_is_chosen()
    {
        Data.overcomeToken.Value = 2000;
        PopupManager.Instance.ShowPopup(GameScenePopupIndex.TrialRaidShopPopup);
        OfferChoice();
        string[] heldAndPrice = ["ItemCounter/amount", "card1/buyButton/amount"];
        Assert.Equal(
            ["2,000", "1,500"],
            heldAndPrice.Select(path => game.Find<Label>($"TrialRaidShopPopup/{path}").Text)
        );
        game.Key(Key.Escape);
        Assert.Equal(2000, Data.overcomeToken.Value);

        OfferChoice();
        game.TapEach("SoulStoneLong/choose", "okButton");
        Assert.Equal((500, 1), (Data.overcomeToken.Value, Items.Amount(MoneyVisualType.SoulStoneLong)));
        Assert.True(game.Get<OfferCard>("card1/card").IsSoldOut);
        BaseItemToast.Instance.Close();
        game.Seconds(1);
        game.Tap("card1/card/soldOut");
        var toast = BaseSimpleToastManager.Instance.Object.InChildren<Label>(activeOnly: true);
        Assert.Equal(Texts.Get("SoldOut"), toast?.Text);

        void OfferChoice()
        {
            game.Seconds(1);
            game.Tap("card1/card/buyButton");
            game.Seconds(1);
            game.Tap("confirmButton");
            game.Seconds(1);
        }
    }
}
