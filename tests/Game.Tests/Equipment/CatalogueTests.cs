using Engine;
using Xunit;
using static Game.Define;

namespace Game.Tests.Equipment;

public class CatalogueTests
{
    [
        Theory,
        InlineData(2001, 0, 30),
        InlineData(1025, 6, 24),
        InlineData(3030, 7, 89),
        InlineData(1031, -1, -1),
        InlineData(999, -1, -1)
    ]
    public void A_bow_id_gives_rarity_and_order(int id, int rarity, int order) =>
        Assert.Equal((rarity, order), (Inventory.GetWeaponRare(id), Inventory.GetWeaponOrder(id)));

    [Fact]
    public void Every_item_and_companion_has_its_picture()
    {
        using var game = new TestGame();
        Assert.All(ArrowData.AllGear, gear => Assert.NotNull(Sprites.Get(gear.Picture)));
        Assert.All(ArrowData.skillArrowItemDatas, skill => Assert.NotNull(Sprites.Get(skill.skillImg)));
        Assert.All(Enumerable.Range(0, 180), number => Assert.NotNull(ZirerImageDataSO.GetGachaSprite(number)));
    }

    [Fact]
    public void A_random_companion_comes_from_the_released_ones()
    {
        using var game = new TestGame();
        QVGameSetting.Ins.s_zirer_disappear_number = string.Join(", ", Enumerable.Range(0, 36));
        QVGameSetting.Ins.s_zirer_normal_number = " 7, , x, 40";
        Assert.Equal(37, Zirers.GiveRandomZirer2(ZirerRank.S, 3));
        Assert.Equal(2, DB_PlayerGameData.Ins.GetZirerCount(37));
    }
}
