/*
 * Checks what the extractor pays for time away, how its collection popup closes, and the rapid
 * collections sold for diamonds. xUnit builds a new instance for each test, so each one starts
 * from its own mid-game player after one second of play. The tests write straight into the cells
 * of DB_PlayerGameData.Ins and then either call Extractor or work the popups. Where a screen shows
 * an amount, Shown reads it before the payment, and the test compares the player's items with that
 * sum afterwards.
 */
using Engine;
using Game.Battle;
using Game.Screens;
using Xunit;
using static Game.Define.MoneyVisualType;

namespace Game.Tests.Territory;

public sealed class ExtractorTests : IDisposable
{
    private readonly TestGame game = new(Players.Midway);

    public ExtractorTests() => game.Seconds(1);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// At 100 kills a minute, 300 seconds make 500 kills, of which rank 1 pays 80 %, so 400; one
    /// second less pays nothing. Ten hours at rank 1 are cut to six: 360 minutes * 100 * 0.8 =
    /// 28,800. Rank 7 pays all ten hours in full: 600 * 100 = 60,000.
    /// </summary>
    [
        Theory,
        InlineData(1, 299, 0),
        InlineData(1, 300, 400),
        InlineData(1, 36_000, 28_800),
        InlineData(7, 36_000, 60_000)
    ]
    public void Gold_is_that_of_the_estimated_kills_at_the_ranks_yield(int rank, int seconds, int killsPaid)
    {
        (Data.extractorRank.Value, Data.killCountStage.Value) = (rank, 100);
        Extractor.AddTimeAway(seconds);
        var gold = Extractor.RollOffline().Where(reward => reward.Type == Gold).Sum(reward => reward.Amount);
        // The rounding is named because Math.Round would otherwise take halves to the even
        // neighbour.
        Assert.Equal(Math.Round(killsPaid * Drops.GetEffectiveGoldPerKill(false), MidpointRounding.AwayFromZero), gold);
    }

    [Fact]
    public void Materials_follow_the_monsters_of_the_measured_stage()
    {
        // The kinds of material are expected from stage 0, where the rate was measured, while the
        // amounts below scale with Stages.Now.
        Data.killCountMeasuredStage.Value = 0;
        var materials = OfflineRewards
            .Roll(100_000, 100)
            .Where(drop => drop.Type is >= MaterialHelmet and <= MaterialBoots)
            .ToList();
        var expected = StageData
            .Of(0)
            .Mix.Select(kind => KillDrops.MaterialOf(MonsterResearch.Bestiary.GetMonsterTypeByID(kind.Number)));
        // Only the expected side is made distinct, so the roll must return one merged entry for
        // each material. Both sides are sorted because the order of the roll doesn't matter.
        Assert.Equal(expected.Distinct().Order(), materials.Select(drop => (MoneyVisualType?)drop.Type).Order());
        // A drop is worth 5 * (stage + 1) pieces, so the division gives the number of drops. Among
        // 100,000 kills a chance of p percent gives p * 1000 of them, within 5.
        var drops = (float)(materials.Sum(drop => drop.Amount) / (5 * (Stages.Now + 1)));
        Assert.Equal(Drops.GetEffectiveDropPercent(20) * 1000, drops, 5f);
    }

    [Fact]
    public void Any_way_of_closing_pays_what_was_shown_and_lets_the_rate_be_measured_again()
    {
        Extractor.AddTimeAway(20_000);
        game.Seconds(1);
        Assert.False(ExtractorKillMeasureService.Instance.IsMeasuring);
        // Read while the collection is still open: what the player holds plus what the grid
        // promises.
        var dice = Items.Amount(Dice) + Shown("earned", Dice);

        // Nothing is claimed by button here; closing the popups has to pay by itself and clear the
        // pending seconds.
        PopupManager.Instance.RequestHidePopupAll();
        Assert.Equal((dice, 0), (Items.Amount(Dice), Data.extractorPendingOfflineSec.Value));
        game.Seconds(1);
        Assert.Equal((true, false), (ExtractorKillMeasureService.Instance.IsMeasuring, PopupManager.IsAnyOpen));
    }

    [Fact]
    public void An_open_collection_pays_new_time_away_without_opening_again()
    {
        game.Open(GameScenePopupIndex.TerritoryExtractorCollectionPopup);
        Extractor.AddTimeAway(20_000);
        // Remembered before the popup closes, so that a second opening caused by the time added
        // meanwhile would show as a different value.
        var opened = PopupManager.Instance.LastOpening;
        PopupManager.Instance.HidePopup(GameScenePopupIndex.TerritoryExtractorCollectionPopup);
        game.Seconds(2);
        Assert.Equal((opened, 0), (PopupManager.Instance.LastOpening, Data.extractorPendingOfflineSec.Value));
    }

    [Fact]
    public void The_claimed_rewards_stay_in_sight_while_the_collection_closes()
    {
        Extractor.AddTimeAway(20_000);
        game.Open(GameScenePopupIndex.TerritoryExtractorCollectionPopup);
        var nothing = game.Get<ExtractorCollectionPopup>().Object.Find("nothingYet")!;
        PopupManager.Instance.HidePopup(GameScenePopupIndex.TerritoryExtractorCollectionPopup);
        // Only a few frames, to look while the popup is still closing: the time is already paid,
        // yet the text for an empty collection must not replace the rewards.
        game.Frames(3);
        Assert.Equal((0, false), (Data.extractorPendingOfflineSec.Value, nothing.ActiveSelf));
    }

    [Fact]
    public void Hunting_a_monster_on_the_farmed_stage_keeps_its_measured_rate()
    {
        // The stage where the first monster of the previous chapter first appears, so the shortcut
        // below leads to the stage the player is already on.
        var stage = new ResearchChapter(Stages.CurrentChapter - 1).Monsters.First().FirstAppearStage;
        StageManager.Instance.MoveToStage(stage);
        game.Seconds(3);
        (Data.killCountStage.Value, Data.killCountMeasuredStage.Value) = (400, stage);
        // The rate of 400 was set only after the move and three seconds of fighting, so neither of
        // them can have changed the number that the shortcut must leave alone.
        game.Open(GameScenePopupIndex.TerritoryArchivesPopup);
        game.Tap("monsterTab");
        game.Seconds(0.5f);

        game.Tap("monster0/shortcutButton");
        game.Seconds(3);
        Assert.Equal((false, stage, 400), (PopupManager.IsAnyOpen, Stages.Now, Data.killCountStage.Value));
    }

    [Fact]
    public void Five_rapid_collections_a_day_at_rising_prices()
    {
        (Data.tPlayDay.Value, Data.diamond.Value) = (1, 100_000);
        game.Open(GameScenePopupIndex.TerritoryExtractorPopup);
        game.TapEach("collectTab", "rapidButton");
        var gold = Shown("preview", Gold);
        Data.killCountStage.Value *= 2;
        Assert.Equal(2, Shown("preview", Gold) / gold, precision: 3); // the offer follows the kill rate

        // Read again because doubling the kill rate has changed the offer.
        var dice = Items.Amount(Dice) + Shown("preview", Dice);
        game.Tap("buyButton");
        // The first collection of the day costs 3,000 of the 100,000 diamonds.
        Assert.Equal((dice, 97_000), (Items.Amount(Dice), Data.diamond.Value));

        // Count runs the purchase six times. One was bought by button, so four more succeed and
        // the last two are refused.
        Assert.Equal(4, Enumerable.Range(0, 6).Count(_ => Extractor.BuyRapid(Extractor.RollRapid())));
        // The four cost 61,000 together, more than four times the first price, and the refused
        // ones take nothing.
        Assert.Equal(36_000, Data.diamond.Value);
        game.Seconds(0.5f);
        Assert.False(game.Get<RapidCollectionPanel>().IsLive); // clicks that put the rewards away would buy the next one
    }

    [Fact]
    public void A_rapid_collection_can_be_bought_as_soon_as_the_battle_has_paid_the_missing_diamonds()
    {
        (Data.tPlayDay.Value, Data.diamond.Value) = (1, 2990);
        game.Open(GameScenePopupIndex.TerritoryExtractorPopup);
        game.TapEach("collectTab", "rapidButton");
        var dice = Items.Amount(Dice) + Shown("preview", Dice);
        // The panel is already open with 2,990 diamonds, ten short of the first price, and must
        // accept the tap without being opened again.
        Rewards.Pay(new Reward(Diamond, 10));
        game.Tap("buyButton");
        Assert.Equal((dice, 0), (Items.Amount(Dice), Data.diamond.Value));
    }

    /// <summary>
    /// Gives the amount on the slot of one item in the named grid. Single throws if the item is
    /// missing or fills two slots, so a wrong grid fails the test instead of counting as zero.
    /// </summary>
    private decimal Shown(string grid, MoneyVisualType item) =>
        game.Get<RewardRow>(grid)
            .Object.Children.Select(slot => slot.Get<ItemSlot>()!.Shown)
            .Single(shown => shown.Type == item)
            .Amount;
}
