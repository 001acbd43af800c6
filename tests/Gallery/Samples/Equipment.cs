using Game.Tests;
using static Game.Define;

namespace Gallery;

internal sealed class EquipmentSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            Veteran("", "item25"),
            Tapped(GameScenePopupIndex.EquipPopup, ", parts", Players.Midway, "partsTab"),
            Veteran(", skill", "item29", "heavyRing"),
            Veteran(", manage", "item22", "manageButton"),
            Veteran(", potential", "manageButton", "potentialButton"),
            Veteran(", warning", "manageButton", "potentialButton", "rerollButton"),
            Veteran(", wanted stats", "manageButton", "potentialButton", "targetsButton", "entries/MaxHp"),
            Veteran(", top merge", "mergeButton"),
        ];

    private static Sample Veteran(string state, params string[] taps) =>
        Tapped(GameScenePopupIndex.EquipPopup, state, Players.Veteran, taps);
}
