using Game;
using Game.Battle;
using static Game.Define;

namespace Gallery;

internal sealed class StageSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            new("popups/StageSelectPopup", game => Open(game, GameScenePopupIndex.StageSelectPopup)),
            new(
                "situations/defeat",
                _ =>
                {
                    Stages.MoveTo(40);
                    GlobalEventModule.EmitEvent(StageEvent.Defeated);
                }
            ),
        ];
}
