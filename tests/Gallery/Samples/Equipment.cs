/*
 * Stages the equipment popup in its various states. Most entries open it and tap through a list of
 * named objects in order, with Veteran fixing the popup and the player for the late-game ones; the
 * first sample grants an item before it opens the popup itself.
 */
using Game;
using Game.Tests;

namespace Gallery;

internal sealed class EquipmentSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            new(
                "popups/EquipPopup",
                game =>
                {
                    // The 25 granted here is also the number in the tapped "item25", so the two
                    // change together.
                    GameManager.GrantItemByType(MoneyVisualType.Short_bow, 3, 25);
                    Open(game, GameScenePopupIndex.EquipPopup);
                    game.TapEach("item25");
                }
            )
            {
                Player = Players.Veteran,
            },
            Tapped(GameScenePopupIndex.EquipPopup, ", parts", Players.Midway, "partsTab"),
            Veteran(", skill", "item29", "heavyRing"),
            Veteran(", manage", "item20", "manageButton"),
            Veteran(", potential", "manageButton", "potentialButton"),
            Veteran(", warning", "manageButton", "potentialButton", "rerollButton"),
            Veteran(", wanted stats", "manageButton", "potentialButton", "targetsButton", "entries/MaxHp"),
            Veteran(", top merge", "mergeButton"),
        ];

    private static Sample Veteran(string state, params string[] taps) =>
        Tapped(GameScenePopupIndex.EquipPopup, state, Players.Veteran, taps);
}
