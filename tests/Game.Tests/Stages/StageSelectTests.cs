/*
 * Checks three sides of choosing a stage: whether the monsters' names fit their cards, which gear
 * boxes the popup lists, and which materials the monsters drop. The first two tests open
 * StageSelectPopup in a TestGame and read its objects, while the last asks KillDrops directly.
 */
using Engine;
using Game.Screens;
using Xunit;

namespace Game.Tests;

public sealed class StageSelectTests
{
    [Fact]
    public void Every_monsters_name_fits_its_card_in_every_language()
    {
        const int Landscapes = 10;
        using var game = new TestGame(Players.Veteran);
        game.Open(GameScenePopupIndex.StageSelectPopup);
        var cards = new List<MonsterCard>();
        Scenes.FindAll(cards);
        foreach (var (number, language) in Texts.Languages.Index())
        {
            Texts.Language = language;
            for (var i = 0; i < Landscapes; i++)
            {
                // Even languages walk down ten landscapes and odd ones walk back up, so the list
                // is not pushed on past its end. The cards were collected once before the loop and
                // are read again after each tap.
                game.Tap(number % 2 == 0 ? "downChapter" : "upChapter");
                Assert.All(cards, card => Assert.False(NameOf(card).Overflows, NameOf(card).Text));
            }
        }

        static Label NameOf(MonsterCard card) => card.Object.Find("monsterName")!.Get<Label>()!;
    }

    [Theory, InlineData(149, "D3 D4"), InlineData(150, "D4 C1"), InlineData(750, "A4 S1")]
    public void A_stage_shows_the_boxes_of_the_gear_that_drops_there(int stage, string expected)
    {
        using var game = new TestGame(Players.Veteran);
        DB_PlayerGameData.Ins.nowStage.Value = stage;
        game.Open(GameScenePopupIndex.StageSelectPopup);
        List<ItemSlot> drops = [];
        game.Get<StageSelectPopup>().Object.InChildren(drops);
        // Only slots whose type name ends in _RandomWeapon count; grade D with 3 stars then reads
        // D3.
        var bows = drops.Where(slot => $"{slot.Shown.Type}".EndsWith("_RandomWeapon"));
        Assert.Equal(expected, string.Join(' ', bows.Select(slot => slot.Cell.Grade + slot.Cell.Stars)));
    }

    [Theory, InlineData(5, "Glove"), InlineData(12, "Glove Armor Cape"), InlineData(9, "Helmet Armor Glove Cape Boots")]
    public void Monsters_drop_the_material_of_their_type_and_a_stage_boss_drops_all(int stage, string expected)
    {
        using var game = new TestGame();
        // Cuts the leading word off the enum name, so MaterialGlove becomes Glove.
        var materials = KillDrops.MaterialsAt(stage).Select(material => $"{material}"["Material".Length..]);
        Assert.Equal(expected, string.Join(' ', materials));
    }
}
