using Engine;
using Xunit;
using static Game.Define.MoneyVisualType;

namespace Game.Tests;

public sealed class DungeonRewardTests : IDisposable
{
    private readonly TestGame game = new(Players.Fresh);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Sp_stage_type.Infiltration, 0, HeroStone, 345)]
    [InlineData(Sp_stage_type.Front, 9, Part, 30_000)]
    [InlineData(Sp_stage_type.Front, 0, CastleStone, 5)]
    [InlineData(Sp_stage_type.Front, 500, CastleStone, 12_000)]
    [InlineData(Sp_stage_type.Mine, -2, EnchantStone, 4500)]
    [InlineData(Sp_stage_type.SpiritLand, 4, SpiritSoul, 15)]
    public void The_reward_stat_raises_all_but_spirit_souls(
        Sp_stage_type kind,
        int floor,
        MoneyVisualType item,
        decimal amount
    )
    {
        SetRewardStat(0.5);
        Assert.Equal(amount, Dungeons.Of(kind).Preview(floor).Single(reward => reward.Type == item).Amount);
    }

    [Theory, InlineData(Sp_stage_type.Infiltration), InlineData(Sp_stage_type.Front), InlineData(Sp_stage_type.Mine)]
    [InlineData(Sp_stage_type.Wyvern), InlineData(Sp_stage_type.SpiritLand), InlineData(Sp_stage_type.Bounty)]
    [InlineData(Sp_stage_type.Trial)]
    public void A_sweep_pays_its_preview_or_nothing(Sp_stage_type kind)
    {
        var dungeon = Dungeons.Of(kind);
        Assert.Null(dungeon.Sweep(0, 1));
        new DungeonShare().Veteran(Data);
        SetRewardStat(0.25);
        var preview = dungeon.SweepPreview(0, 3).FindAll(reward => reward.Amount > 0);
        var expected = preview.ConvertAll(reward => Items.Amount(reward.Type) + reward.Amount);

        Assert.Null(dungeon.Sweep(0, 4));
        Assert.NotNull(dungeon.Sweep(0, 3));

        Assert.Equal(0, Items.Amount(dungeon.Key));
        Assert.NotEmpty(preview);
        foreach (var (reward, amount) in preview.Zip(expected))
            Assert.Equal(amount, Items.Amount(reward.Type));
    }

    [Theory, InlineData(48, 0, 0), InlineData(49, 2, 25)]
    public void The_mine_draws_soul_stones_from_its_fiftieth_floor(int floor, int least, int most)
    {
        Data.mineClear.Value = 50;
        Rewards.Pay(new Reward(MinePass, 999));
        var result = Dungeons.Mine.Sweep(floor, 999)!;
        MoneyVisualType[] stones = [SoulStoneShort, SoulStoneLong, SoulStoneMagic, SoulStoneCastle];
        var held = stones.Sum(Items.Amount);
        Assert.InRange(held, least, most);
        Assert.Equal(held, result.Rewards.Skip(2).Sum(reward => reward.Amount));
    }

    [Fact]
    public void A_hunt_pays_by_records_that_never_shrink_and_caps_its_diamonds_for_each_run()
    {
        Rewards.Pay(new Reward(BountyEnter, 3));
        Data.clearStage.Value = 0; // a kill there is worth 10 gold
        Assert.Equal([new(Gold, 37 * 21 * 10), new(Diamond, 500)], Dungeons.Bounty.Finish(new(35, 2))!.Rewards);
        Assert.Equal(2, Dungeons.Bounty.ClearWave);
        var worse = Dungeons.Bounty.Finish(new(21, 2))!;
        Assert.Equal(((23, 37), 7770), (worse.Kills, worse.Rewards[0].Amount));
        Assert.False(Dungeons.Bounty.Finish(new(1000, 100))!.OffersRetry);
        Assert.Equal(new Reward(Diamond, 30_000), Dungeons.Bounty.Sweep(0, 3)!.Rewards[1]);
    }

    [Theory, InlineData(0, 0, 0, 0, 0), InlineData(1, 0, 10.125, 0, 0), InlineData(47, 2, 2238.375, 38, 17)]
    public void A_trial_pays_by_its_kills(int kills, int bossKills, decimal gold, int usual, int better)
    {
        Data.clearStage.Value = 0;
        StatManager.Instance.Stats.GetStat<DropAmountStat>(StatString.GoldAmount).Fever = 3; // while the lobby is open
        Assert.Equal(gold, TrialDungeon.GoldFor(kills));
        Assert.Equal((usual, better), TrialDungeon.DrawsFor(kills, bossKills));
    }

    [Theory, InlineData(380, "30% 15% 10% 5%"), InlineData(400, "45% 15%")]
    public void The_lobby_shows_a_trials_boxes_as_chances_of_a_kill(int clearedStage, string chances)
    {
        Data.clearStage.Value = clearedStage;
        var boxes = Dungeons.Trial.Preview(0).Skip(2);
        Assert.Equal(chances, string.Join(' ', boxes.Select(box => ItemTexts.Draws(box.Amount, box.Chance!.Value))));
    }

    [Fact]
    public void A_trial_grants_its_draws_and_keeps_its_two_records_apart()
    {
        Data.clearStage.Value = 380;
        var first = Dungeons.Trial.Finish(47, 2)!;
        Assert.Equal(38, first.Rewards.Where(box => box.Index == 15).Sum(box => box.Amount));
        Assert.Equal(17, first.Rewards.Where(box => box.Index == 16).Sum(box => box.Amount));
        Assert.True(ArrowData.Bow(Weapon_type.Long_bow, 15)!.Level.Value >= 0);
        Assert.True(ArrowData.Bow(Weapon_type.Long_bow, 17)!.Level.Value < 0);

        Dungeons.Trial.Finish(40, 3);
        Assert.Equal(
            (47, 3, first.Rewards[0].Amount),
            (Data.trialBestKill.Value, Data.trialBestBossKill.Value, Data.trialBestGold.Value)
        );
    }

    [Theory, InlineData(0, 0, 1, false, false), InlineData(2, 2, 3, true, true), InlineData(9, 0, 9, true, true)]
    [InlineData(199, 199, 200, true, false)]
    public void A_win_raises_the_record_and_leads_on(int cleared, int floor, int after, bool retry, bool next)
    {
        Data.frontClear.Value = cleared;
        var result = Dungeons.Front.Win(floor)!;
        Assert.Equal((after, retry, next), (Dungeons.Front.Cleared, result.OffersRetry, result.OffersNextFloor));
    }

    private static void SetRewardStat(double value) =>
        StatManager.Instance.Stats.GetStat(StatString.DungeonReward).Value = value;
}
