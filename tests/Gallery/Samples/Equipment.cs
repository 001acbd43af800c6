using Engine;
using Game.Tests;
using static Game.Define;

namespace Gallery;

internal sealed class EquipmentSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            Veteran("", "item25"),
            new("popups/EquipPopup, parts", game => Tap(game, "partsTab")),
            Veteran(", skill", "item29", "heavyRing"),
            Veteran(", manage", "item22", "manageButton"),
            Veteran(", potential", "manageButton", "potentialButton"),
            Veteran(", warning", "manageButton", "potentialButton", "rerollButton"),
            Veteran(", wanted stats", "manageButton", "potentialButton", "targetsButton", "entries/MaxHp"),
            Veteran(", top merge", "mergeButton"),
        ];

    private static Sample Veteran(string state, params string[] taps) =>
        new("popups/EquipPopup" + state, game => Tap(game, taps)) { Player = Players.Veteran };

    private static void Tap(TestGame game, params string[] paths)
    {
        Open(game, GameScenePopupIndex.EquipPopup);
        foreach (var path in paths)
        {
            game.Tap(path);
            game.Seconds(0.4f);
        }
    }
}
