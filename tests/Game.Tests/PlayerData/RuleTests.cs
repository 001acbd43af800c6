using Protocol;
using Xunit;

namespace Game.Tests.PlayerData;

public sealed class RuleTests : IDisposable
{
    private readonly OneDevice device = new();
    private readonly Engine.TestGame game;
    private readonly DB_PlayerGameData data;

    public RuleTests()
    {
        game = device.Start();
        data = DB_PlayerGameData.Ins;
        data.InitData();
    }

    public void Dispose()
    {
        game.Dispose();
        device.Dispose();
    }

    [Theory]
    [InlineData(3, 0, 0, 0)]
    [InlineData(16, 4, 2, 0)]
    [InlineData(23, 5, 4, 7)]
    [InlineData(24, 6, 6, 8)]
    [InlineData(29, 7, 6, 13)]
    [InlineData(45, 3, 0, 0)]
    public void An_items_number_tells_its_rank_and_abilities(int number, int rank, int abilities, int place)
    {
        Assert.Equal(
            (rank, abilities, place),
            (
                DB_PlayerGameData.GetEquipRare(number),
                DB_PlayerGameData.GetEquipAbilityMax(rank),
                DB_PlayerGameData.GetEquipSort(number)
            )
        );
        if (abilities > 0)
            Assert.Equal(abilities, data.Weapon_Ability(Weapon_type.Long_bow, number)!.Length);
    }

    [Theory]
    [InlineData(2015, Weapon_type.Long_bow, 15)]
    [InlineData(3007, Weapon_type.Magic_bow, 7)]
    [InlineData(0, Weapon_type.Short_bow, 1)]
    [InlineData(5000, Weapon_type.Short_bow, 1)]
    public void The_bow_in_use_is_a_code(int code, Weapon_type bow, int number)
    {
        data.weapon.Value = code;

        Assert.Equal((bow, number), data.GetWeapon());
    }

    [Theory]
    [InlineData(7, "wrRecordN1", Board.WorldRaidOdd, "trRaidN1", Board.TrialRaidOdd)]
    [InlineData(8, "wrRecordN2", Board.WorldRaidEven, "trRaidN2", Board.TrialRaidEven)]
    [InlineData(-3, "wrRecordN1", Board.WorldRaidOdd, "trRaidN2", Board.TrialRaidEven)]
    public void The_week_tells_which_raid_score_counts(
        int week,
        string world,
        Board worldRanking,
        string trial,
        Board trialRanking
    )
    {
        data.reWeek1.Value = week;

        Assert.Equal(
            (world, worldRanking),
            (data.GetWorldRaidCurrentScore().GetKeyName(), data.GetWorldRaidCurrentRankingType())
        );
        Assert.Equal(
            (trial, trialRanking),
            (data.GetTrialRaidCurrentScore().GetKeyName(), data.GetTrialRaidCurrentRankingType())
        );
    }

    [Fact]
    public void A_new_summon_season_starts_counting_anew()
    {
        var counts = data.zirerPickupCount;
        counts[2].Value = 30;
        Assert.False(data.CheckPickupSeasonReset());
        Assert.False(NewSeason("12,17")); // the first one ever seen: the count may belong to it
        Assert.Equal(30, counts[2].Value);

        Assert.True(NewSeason("12,18"));
        Assert.Equal(0, counts[2].Value);
        Assert.False(data.CheckPickupSeasonReset());

        bool NewSeason(string zirer)
        {
            QVGameSetting.Ins.s_zirer_pickup_number[2] = zirer;
            return data.CheckPickupSeasonReset();
        }
    }

    [Fact]
    public void Graded_stones_become_one_kind()
    {
        data.forgeStone[0].Value = 2;
        data.forgeStone[2].Value = 1;

        data.MigrateGradedStonesToUnified();
        data.MigrateGradedStonesToUnified();

        Assert.Equal((27, 27L, 0), (data.castleStone.Value, data.pendingStoneConvertCastle, data.forgeStone[2].Value));
    }

    [Theory]
    [InlineData(0, 3)]
    [InlineData(5, 5)]
    public void Vip_players_wear_their_frame(int worn, int wornAfter)
    {
        data.vipTier.Value = 3;
        data.equippedProfileFrameKey.Value = worn;

        data.MigrateVipProfileFrame();

        Assert.Equal(wornAfter, data.equippedProfileFrameKey.Value);
        Assert.Equal([0, 1, 2, 3], Enumerable.Range(0, 70).Where(data.HasProfileFrame));
    }

    [Fact]
    public void Cleared_areas_of_all_maps_are_counted()
    {
        data.SetConquestNodeCleared(0, 99);
        data.SetConquestNodeCleared(1, 63);
        data.SetConquestNodeCleared(1, 64);
        data.SetConquestNodeCleared(2, 99);

        Assert.Equal((4, 4), (data.GetConquestClearCount(), data.conquestAreaCount.Value));
        Assert.True(
            data.IsConquestNodeCleared(1, 63) && data.IsConquestNodeCleared(1, 64) && !data.IsConquestNodeCleared(1, 65)
        );
    }
}
