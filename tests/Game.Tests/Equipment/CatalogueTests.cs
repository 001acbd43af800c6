using Engine;
using Game.Battle;
using Xunit;

namespace Game.Tests.Equipment;

public class CatalogueTests
{
    [
        Theory,
        InlineData(2001, 0, 30),
        InlineData(1025, 6, 24),
        InlineData(3030, 7, 89),
        InlineData(1031, null, null),
        InlineData(999, null, null)
    ]
    public void A_bow_id_gives_rarity_and_order(int id, int? rarity, int? order) =>
        Assert.Equal((rarity, order), (Inventory.Bow(id)?.Rarity, Inventory.Bow(id)?.Order));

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
        Assert.Equal(37, Zirers.DrawReleased(ZirerRank.S));
    }

    [Fact]
    public void No_two_things_share_a_name_in_any_language()
    {
        using var game = new TestGame();
        foreach (var language in Texts.Languages)
        {
            Texts.Language = language;
            string[] names =
            [
                .. ArrowData.AllGear.Select(gear => Texts.Get(gear.NameTerm)),
                .. ArrowData.skillArrowItemDatas.Select(skill => Texts.Get(skill.NameTerm)),
                .. Enumerable.Range(0, 36).Select(species => Zirers.ZirerName(species * 5)),
                .. Enumerable.Range(0, 36).Select(Zirers.ZirerNick),
            ];
            Assert.DoesNotContain("", names);
            Assert.Distinct(names);
        }
    }

    [Fact]
    public void No_two_rows_of_a_table_share_a_number()
    {
        using var game = new TestGame();
        var recipes = Assets.Get<SkillRecipes>();
        Assert.Distinct(recipes.arrows.Select(skill => skill.number));
        Assert.Distinct(recipes.bows.Select(skill => skill.number));
        Assert.Distinct(MailItemDatabase.Ins.Entries.Select(mail => mail.Id));
        Assert.Distinct(ShopProduct.All.Select(product => product.Id));
    }

    [Fact]
    public void No_level_of_gear_or_stat_points_shows_a_rounding_error()
    {
        using var game = new TestGame();
        var bonuses =
            from gear in ArrowData.AllGear
            from level in Enumerable.Range(0, GearEnhancement.MaxLevel(gear) + 1)
            from bonus in (LevelBonus[])[gear.Equipped, gear.Owned]
            select NumberText.Percent(bonus.At(level));
        var points =
            from node in Assets.Table<StatDataInfo>()
            from level in Enumerable.Range(1, node.MaxLevel)
            select node.Describe(level);
        Assert.All(bonuses.Concat(points), text => Assert.Matches(@"^\d{1,3}(,\d{3})*(\.\d\d?)?%?$", text));
    }

    [Theory]
    [InlineData(23, 4, 3f, 4, null)]
    [InlineData(24, 2, 3.5f, 5, 12)]
    [InlineData(29, 4, 1f, 0, 17)]
    public void A_magic_bow_has_the_heavy_attack_and_skill_of_its_place(
        int number,
        int stars,
        float power,
        int bounces,
        int? skill
    )
    {
        var bow = ArrowData.Bow(Weapon_type.Magic_bow, number)!;
        Assert.Equal(new WeaponPowerArrowData(power, bounces), ArrowData.HeavyAttack(bow));
        Assert.Equal((stars, skill), (bow.Stars, ArrowData.WeaponSkill(bow)?.num));
    }

    [Fact]
    public void The_party_multiplies_battle_power_by_rank_and_awakening()
    {
        using var game = new TestGame();
        var data = DB_PlayerGameData.Ins;
        for (var number = 0; number < 5; number++)
            data.zirerSlotA[number].Value = number;
        data.zirerAwakeLv[0].Value = 10;
        Assert.Equal(2.64, Zirers.GetEquipZirerPowerFactor(), 9);
    }
}
