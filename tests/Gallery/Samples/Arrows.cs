/*
 * Supplies pictures of skills, equipment and relics. The popups share a helper that starts with
 * the Midway player, and samples that need more progress replace the player afterwards. The relic
 * offer has to prepare the player's data before it taps the cube.
 */
using Engine;
using Game;
using Game.Tests;
using static Game.Define.GameScenePopupIndex;

namespace Gallery;

internal sealed class ArrowSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            Popup(SkillPopup, "", "grid/skill22"),
            Popup(SkillPopup, ", long texts", "grid/skill25") with
            {
                Player = Players.Veteran,
            },
            Popup(SkillPopup, ", long description", "grid/skill49"),
            Popup(SkillPopup, ", slots", "equipButton"),
            Popup(SkillPopup, ", copies", "copiesButton"),
            Popup(EquipPopup, ", sub-arrows", "subArrowTab", "arrow2"),
            Popup(EquipPopup, ", synergy", "subArrowTab", "tierInfoButton") with
            {
                Player = Players.Veteran,
            },
            Popup(EquipPopup, ", armor", "armorTab") with
            {
                Player = Players.Veteran,
            },
            new("relics/Cube", game => game.Seconds(1)),
            new("relics/Offer", OpenCube),
        ];

    private static void OpenCube(TestGame game)
    {
        var data = DB_PlayerGameData.Ins;
        game.Seconds(0.5f);
        (data.relicSave[0].Value, data.relicSave[1].Value, data.relicSave[2].Value) = (7, 34, 18);
        // Relic 7 was just put into the first place of relicSave; its count is now raised to the
        // maximum in its table row, before the tap that opens the cube.
        data.relicCount[7].Value = Relics.Table[7].maxCount;
        game.Tap("relicCube");
        // Together with the sample's default of 1.5 seconds, the picture falls 2.7 seconds after
        // the tap.
        game.Seconds(1.2f);
    }

    private static Sample Popup(GameScenePopupIndex popup, string state, params string[] taps) =>
        Tapped(popup, state, Players.Midway, taps);
}
