/*
 * Shows MissionPopup with its boxes open, on two further tabs, and with one box pressed. Saved
 * values that the popup displays are written before it opens, while presses and taps need it open
 * already.
 */
using Game;
using Game.Tests;
using static Game.Define.GameScenePopupIndex;

namespace Gallery;

internal sealed class MissionSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            new(
                "popups/MissionPopup, all boxes open",
                game =>
                {
                    DB_PlayerGameData.Ins.dailyProgressNum.Value = PointBoxes.FullPoints;
                    DB_PlayerGameData.Ins.dailyGetBox.Value = PointBoxes.Count;
                    Open(game, MissionPopup);
                }
            ),
            Tapped(MissionPopup, ", weekly", Players.Midway, "tab1"),
            new(
                "popups/MissionPopup with a box held",
                game =>
                {
                    Open(game, MissionPopup);
                    // Press takes a point on the screen, so the position of the box is first
                    // converted out of its own Space.
                    var box = game.Get<Game.Screens.PointPath>().Object.Find("box3")!;
                    game.Press(box.Space!.ToScreen(box.Position));
                }
            ),
            Tapped(MissionPopup, ", repeat", Players.Veteran, "tab2"),
        ];
}
