/*
 * Checks the territory buildings: their upgrades, rank rewards, badges and popups, the mine's
 * hourly income, the observatory's stars and the map that leads to them. Each test runs in its own
 * TestGame for a midway player, whose clock is set to Noon so that waiting times can be given as
 * exact seconds. Tests put a building into a state through its cells in Data, move time with
 * SetClock or let it run with Seconds, and then read the result from the logic or from the screen.
 * Stats are refreshed by an event where a test needs a baseline after writing cells directly.
 */
using System.Text.Json;
using Engine;
using Game.Screens;
using Xunit;

namespace Game.Tests.Territory;

public sealed class BuildingTests : IDisposable
{
    /// <summary>
    /// The base for all clock sums here, in seconds.
    /// </summary>
    private const long Noon = 1_800_000_000;

    private readonly TestGame game = new(Players.Midway);

    public BuildingTests()
    {
        game.Frames();
        SetClock(Noon);
    }

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public void Dispose() => game.Dispose();

    [Fact]
    public void All_cores_at_their_highest_bring_the_magic_circuit_to_its_last_rank()
    {
        var circuit = Building.Of(TerritoryBuildingType.MagicCircuit);
        // One rank below the last, so the cores' levels decide whether the final upgrade is open.
        circuit.RankCell.Value = (int)BuildingRank.SS;
        foreach (var core in GearSeries.Parts[0].All)
            core.Level.Value = GearEnhancement.MaxLevel(core);
        Assert.True(circuit.CanUpgrade);
    }

    [Fact]
    public void Every_building_has_its_own_cells_popup_and_badges()
    {
        // Building.All must hold one building per enum value, in the order of the values.
        Assert.Equal(Enum.GetValues<TerritoryBuildingType>(), Building.All.Select(building => building.Type));
        // Two buildings sharing this cell would overwrite each other's running upgrade.
        Assert.Distinct(Building.All.Select(building => building.UpgradeStartCell));
        (Data.tPlayDay.Value, Data.relicSummonLevel.Value, Data.nowQuestNum.Value) = (1, 1, 90);
        foreach (var building in Building.All)
        {
            Assert.Equal($"Territory{building.Type}Popup", $"{building.Popup}");
            // Badge is only the first part of the key; the node for rewards and upgrades ends in
            // _MANAGE.
            var badge = RedDotManager.Instance.GetNode($"{building.Badge}_MANAGE");
            building.RankCell.Value = 7;
            Building.EvaluateBadges();
            Assert.True(badge.IsActive, $"{building.Type} has a reward");
            // Badges are not evaluated again after this, so the claim itself has to put the light
            // out.
            building.ClaimUpTo(BuildingRank.SSS);
            Assert.False(badge.IsActive, $"{building.Type} has nothing left");
        }
    }

    [Fact]
    public void Every_building_opens_from_its_place_on_the_map_and_leads_back_there()
    {
        (Data.tPlayDay.Value, Data.nowQuestNum.Value) = (1, 90);
        game.TapEach("territory");
        foreach (var building in Building.All)
        {
            // Places on the map carry the type's name in camel case, as in spiritHouse for
            // SpiritHouse, and the number of the region picks the bookmark.
            var place = JsonNamingPolicy.CamelCase.ConvertName($"{building.Type}");
            game.TapEach($"bookmark{(int)building.Region}", $"{place}/Box/openButton");
            Assert.Equal(building.Popup, PopupManager.Instance.Top);

            // Closing must uncover the map and not just the popup, as the next round taps a
            // bookmark on it.
            game.Key(Key.Escape);
            game.Seconds(0.5f);
            Assert.Equal(GameScenePopupIndex.TerritoryPopup, PopupManager.Instance.Top);
        }
    }

    [Fact]
    public void The_second_day_announces_the_blacksmith_and_leads_there()
    {
        // Play days count from 0, so 1 is the second day; the event announces the change to the
        // running game.
        Data.tPlayDay.Value = 1;
        GlobalEventModule.EmitEvent(Every.Day);
        game.Seconds(1);
        Assert.Equal(GameScenePopupIndex.ForgeUnlockPopup, PopupManager.Instance.Top);

        game.TapEach("shortcutButton");
        Assert.Equal(GameScenePopupIndex.TerritoryBlacksmithPopup, PopupManager.Instance.Top);
    }

    /// <summary>
    /// The rows come in pairs around a limit: the same badge with the quest or the rank one step
    /// too low, and then just high enough.
    /// </summary>
    [Theory]
    [InlineData("TERRITORY_CENTRAL_ARCHIVES_MANAGE", 43, 5, false)]
    [InlineData("TERRITORY_CENTRAL_ARCHIVES_MANAGE", 44, 5, true)]
    [InlineData("TERRITORY_CENTRAL_MINE_POPUP", 44, 0, false)] // its tab opens when it is built
    [InlineData("TERRITORY_CENTRAL_MINE_POPUP", 44, 1, true)]
    [InlineData("TERRITORY_RESEARCH_LAB_MANAGE", 50, 1, false)] // the region opens with the next quest
    [InlineData("TERRITORY_RESEARCH_LAB_MANAGE", 51, 1, true)]
    public void Badges_are_dark_until_what_they_lead_to_can_be_opened(string key, int quest, int rank, bool isLit)
    {
        Data.relicSummonLevel.Value = 1;
        (Data.archivesRank.Value, Data.mineRank.Value, Data.labRank.Value) = (rank, rank, rank);
        // Leaves the lab's rank rewards unclaimed, so that only the locked region can keep its
        // badge dark.
        Data.labRankReward.Value = 0;
        Data.nowQuestNum.Value = quest;
        // The badge is not evaluated by hand here; the running game has to do it within this time.
        game.Seconds(1.1f);
        Assert.Equal(isLit, RedDotManager.Instance.GetNode(key).IsActive);
    }

    [Fact]
    public void A_claim_pays_the_reached_ranks_once()
    {
        var house = Building.Of(TerritoryBuildingType.SpiritHouse);
        house.RankCell.Value = (int)BuildingRank.B;

        // Asking for a rank that is not reached yet pays nothing, not even the reached ranks below
        // it, which the next claim still finds.
        Assert.Empty(house.ClaimUpTo(BuildingRank.A));
        Assert.Equal(
            [new(MoneyVisualType.Diamond, 50), new(MoneyVisualType.ZirerSummonTicket, 30)],
            Rewards.Merge(house.ClaimUpTo(BuildingRank.B))
        );
        // C lies below B and was paid along with it.
        Assert.Empty(house.ClaimUpTo(BuildingRank.C));
        // The cell holds the highest rank paid, and B is 3.
        Assert.Equal(3, Data.spiritHouseRankReward.Value);
    }

    /// <summary>
    /// Each whole minute costs 250 diamonds: 3599 seconds hold 59 minutes, so 59 * 250 = 14,750.
    /// Less than a minute is free, and time already past its end counts as zero rather than as a
    /// negative price.
    /// </summary>
    [Theory, InlineData(3599, 14_750), InlineData(60, 250), InlineData(59, 0), InlineData(-500, 0)]
    public void Finishing_at_once_costs_the_whole_minutes_that_are_left(int secondsLeft, int price)
    {
        Assert.True(Mine.Building.StartUpgrade());
        // The upgrade takes 18,000 seconds, so this leaves exactly secondsLeft of it.
        SetClock(Noon + 18_000 - secondsLeft);
        // One diamond short must be refused. Where the price is 0 there is no such case, and a
        // call would already finish the upgrade.
        Data.diamond.Value = Math.Max(price - 1, 0);
        if (price > 0)
            Assert.False(Mine.Building.FinishInstantly());

        Data.diamond.Value = price + 20_000;
        Assert.True(Mine.Building.FinishInstantly());
        // Nothing is left to finish, so the second call neither succeeds nor takes diamonds, as
        // the balance below confirms.
        Assert.False(Mine.Building.FinishInstantly());
        Assert.Equal((20_000, BuildingRank.A), (Data.diamond.Value, Mine.Building.Rank));
    }

    [Fact]
    public void An_upgrade_that_was_started_by_mouse_ends_behind_closed_popups_and_strengthens_the_archer()
    {
        var attack = StatManager.Instance.Stats.GetStat(StatString.AttackPower);
        // Refreshes the stats so that the baseline holds the current ranks.
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        var before = attack.MultModifier;
        game.TapEach("territory", "mine");
        // The position is kept instead of the button, so the second tap hits whatever lies there
        // after the first.
        var button = game.Get<Box>("upgradeButton").ScreenCentre();
        game.Tap(button);
        game.Tap(button); // as a double click does: it must not ask for diamonds
        game.Seconds(0.5f);
        Assert.Equal("TerritoryMinePopup", PopupManager.Instance.GetCurrentPopup()?.Name);
        Assert.False(Mine.Building.StartUpgrade());
        PopupManager.Instance.RequestHidePopupAll();

        // Ten seconds short of the end: the rank must still be B, and the 12 seconds that follow
        // carry the clock past it.
        SetClock(Noon + 17_990);
        Assert.Equal(BuildingRank.B, Mine.Building.Rank);
        game.Seconds(12);

        Assert.Equal((BuildingRank.A, false), (Mine.Building.Rank, Mine.Building.HasUpgrade));
        Assert.Equal(0.01, attack.MultModifier - before, 6);
    }

    /// <summary>
    /// The stage cell counts from 0 and the gauge from 1, so 53 reads as 54/55 and 54 meets the
    /// mission. The popup stays open throughout, so it has to notice the change itself.
    /// </summary>
    [Fact]
    public void The_upgrade_button_comes_on_when_the_mission_is_met_behind_the_popup()
    {
        (Data.observatoryRank.Value, Data.clearStage.Value) = (1, 53);
        game.Open(GameScenePopupIndex.TerritoryObservatoryPopup);
        var button = game.Get<PushButton>("upgradeButton");
        Assert.Equal((true, "54/55"), (button.IsOff, game.Get<Label>("missionPanel/progress/gauge/text").Text));

        Data.clearStage.Value = 54;
        game.Seconds(1);

        Assert.Equal((false, "55/55"), (button.IsOff, game.Get<Label>("missionPanel/progress/gauge/text").Text));
    }

    /// <summary>
    /// Ranks 1 to 3 earn 20, 40 and 60 diamonds an hour, rounded down: 5340 seconds at rank 2 give
    /// 59.33, paid as 59. Storage stops rank 1 at 40 however long it waits. A mine that is not
    /// built, or a last claim that lies in the future, pays nothing. Half an hour at rank 1 already
    /// pays 10 but does not light the badge yet.
    /// </summary>
    [Theory]
    [InlineData(1, 1800, 10, false), InlineData(1, 3600, 20, true), InlineData(1, 18_000, 40, true)]
    [InlineData(2, 5340, 59, true), InlineData(3, 12_600, 210, true), InlineData(7, 1_000_000_000, 1800, true)]
    [InlineData(0, 9000, 0, false), InlineData(3, -9000, 0, false)]
    public void The_mine_pays_by_the_hour_up_to_its_storage(int rank, int seconds, int diamonds, bool hasBadge)
    {
        (Data.mineRank.Value, Data.lastMineClaimTimeUtc.Value, Data.diamond.Value) = (rank, Noon - seconds, 0);
        Assert.Equal(hasBadge, Mine.HasRewardForRedDot);

        Mine.Claim();
        // The first claim restarts the count, so the second adds nothing.
        Mine.Claim();

        Assert.Equal(diamonds, Data.diamond.Value);
    }

    [Fact]
    public void A_locked_region_is_neither_entered_nor_skipped()
    {
        game.TapEach("territory");
        var bookmarks = game.Get<UITabGroup>("bookmarks");
        (Data.nowQuestNum.Value, Data.tPlayDay.Value) = (76, 0);

        game.TapEach("leftArrow");
        Assert.Equal("bookmark0", bookmarks.Current!.Object.Name);
        // Region 2 is still locked at quest 76, so neither the second arrow nor the bookmark
        // itself gets past region 1.
        game.TapEach("rightArrow", "rightArrow", "bookmark2");
        Assert.Equal("bookmark1", bookmarks.Current!.Object.Name);

        Data.nowQuestNum.Value = 77;
        game.TapEach("rightArrow");
        Assert.Equal("bookmark2", bookmarks.Current!.Object.Name);

        // Region 3 waits for the play day and not for a quest.
        Data.tPlayDay.Value = 1;
        GlobalEventModule.EmitEvent(Every.Day);
        game.TapEach("bookmark3");
        Assert.Equal("bookmark3", bookmarks.Current!.Object.Name);
    }

    [Fact]
    public void Each_companion_shows_once_and_strolls_near_its_path_or_stands()
    {
        foreach (var (number, cell) in Data.zirerEvolution.Index())
            cell.Value = number is 0 or 5 or 9 ? 0 : -1;
        game.TapEach("territory");
        List<MapWalker> walkers = [];
        game.Get<RegionView>().Object.InChildren(walkers, activeOnly: true);
        var shown = walkers.Select(walker => (walker.Companion!.Value, walker.Stands));
        // Sorted because the order of the walkers does not matter; a companion shown twice would
        // still make the lists differ.
        Assert.Equal([(0, false), (5, true), (9, false)], shown.Order());

        var feet = walkers.First(walker => !walker.Stands).Object.Get<Box>()!;
        List<float> places = [];
        // One sample a second for a minute: the range proves that it stays near its path, the
        // spread of over 300 that it really walks.
        for (var second = 0; second < 60; second++)
        {
            game.Seconds(1);
            places.Add(feet.Place.X);
        }
        Assert.All(places, x => Assert.InRange(x, 355, 930));
        Assert.True(places.Max() - places.Min() > 300);
    }

    /// <summary>
    /// The price climbs by 12 at first, but level 10 costs 306 and not 148 + 10 * 12 = 268, so it
    /// is no straight line.
    /// </summary>
    [Theory, InlineData(0, 148), InlineData(1, 160), InlineData(2, 172), InlineData(10, 306)]
    public void A_star_takes_its_price(int level, int price)
    {
        (Data.observatoryLevel.Value, Data.jobStone.Value) = (level, price - 1);
        Assert.False(Observatory.LevelUp());
        // One stone more is enough only if the refused attempt took none.
        Data.jobStone.Value++;
        Assert.True(Observatory.LevelUp());
        Assert.Equal((level + 1, 0), (Observatory.Level, Data.jobStone.Value));
    }

    [Fact]
    public void The_stars_show_what_they_add_to_the_fight()
    {
        var rate = StatManager.Instance.Stats.GetStat(StatString.CriticalP);
        (Data.observatoryLevel.Value, Data.jobStone.Value) = (4, 10_000);
        // The level was written straight to its cell, so the stats are refreshed before the
        // baseline is read.
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        game.TapEach("territory", "bookmark1", "observatory", "starTab");
        var before = rate.Modifier;

        game.TapEach("raiseButton");

        // The step from level 4 to 5 adds 0.1, which the label shows as a percentage.
        Assert.Equal(0.1, rate.Modifier - before, 4);
        Assert.Equal("+10%", game.Get<Label>("criticalRate/values/value").Text);
    }

    /// <summary>
    /// With the castle already at its highest level, the goal must stop there too, or the last
    /// upgrade could never be reached.
    /// </summary>
    [Fact]
    public void The_extractor_asks_for_no_higher_castle_than_there_is()
    {
        Data.extractorRank.Value = (int)BuildingRank.SS;
        Data.castleLevel.Value = CastleDatabase.MaxLevel;
        var extractor = Building.Of(TerritoryBuildingType.Extractor);
        Assert.Equal(
            (CastleDatabase.MaxLevel, CastleDatabase.MaxLevel),
            (extractor.MissionCount, extractor.MissionGoal)
        );
    }

    [Theory, InlineData(16, 20), InlineData(398, 400)]
    public void Holding_the_star_button_stops_at_the_end_of_a_tier(int level, int end)
    {
        (Data.observatoryLevel.Value, Data.jobStone.Value) = (level, long.MaxValue / 2);
        game.TapEach("territory", "bookmark1", "observatory", "starTab");

        // The button is held down, not tapped, for the three seconds that follow.
        game.Press(game.Get<Box>("raiseButton").ScreenCentre());
        game.Seconds(3);

        Assert.Equal(end, Observatory.Level);
    }

    /// <summary>
    /// Time runs on from the given second. The two frames let the game act on the new time before
    /// the test goes on.
    /// </summary>
    private void SetClock(long now)
    {
        QVTime.Ins.ResetTimeFrom(now);
        game.Frames(2);
    }
}
