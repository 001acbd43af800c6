using Engine;
using Xunit;

namespace Game.Tests.Equipment;

public class ArmorTests
{
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    [Theory]
    [InlineData(2, 0, 0, 0, 5, 5.05f, 10)]
    [InlineData(2, 0, 0, 20, 6, 13.2f, 10)] // the level outlasts the advance
    [InlineData(0, 0, 0, 99, 6, 6.16f, 10)] // a level above the caps
    [InlineData(3, 2, 9, 0, 10.648f, 10.776f, 300)] // a step beyond its tier
    [InlineData(4, 7, 4, 8000, 1_783_448f, null, 62_500_000)]
    public void A_piece_grows_by_level_and_step(int n, int tier, int step, int level, float now, float? next, int cost)
    {
        using var game = new TestGame(Players.Fresh);
        Data.armorEquipTier[n].Value = tier;
        Data.armorEquipStarForce[n].Value = step;
        Data.armorEquipLevel[n].Value = level;
        var piece = ArmorPiece.All[n];
        Assert.Equal(now, piece.Value, now * 0.0001f);
        Assert.Equal(next ?? -1, piece.NextValue ?? -1, 0.001f);
        Assert.Equal(cost, piece.Step.AdvanceCost.Amount);
    }

    [Theory]
    [InlineData(0, 10), InlineData(9, 4510), InlineData(10, 12_110), InlineData(7999, 2_559_680_000_010)]
    public void Every_tenth_level_costs_double(int level, long cost) =>
        Assert.Equal(cost, ArmorPiece.GetEnhanceCost(level));

    [Fact]
    public void The_set_bonus_follows_the_least_advanced_piece()
    {
        using var game = new TestGame(Players.Fresh);
        foreach (var tier in Data.armorEquipTier)
            tier.Value = 7;
        Data.armorEquipTier[3].Value = 3;
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        Assert.Equal(0.07, StatManager.Instance.Stats.GetStat(StatString.Defense).MultModifier, 0.0001);
    }
}
