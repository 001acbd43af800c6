/*
 * Supplies pictures of the castle and growth popups for players of different progress. Plain tabs
 * are reached with Tapped; where a picture depends on the castle's level or on a guide mark, the
 * sample writes that state itself and opens the popup through the inherited Open.
 */
using Game;
using Game.Tests;

namespace Gallery;

internal sealed class CastleSamples : SampleSet
{
    /// <summary>
    /// Short names for the two popups that the samples below share.
    /// </summary>
    private const GameScenePopupIndex Castle = GameScenePopupIndex.CastlePopup;
    private const GameScenePopupIndex Growth = GameScenePopupIndex.GrowthSelectPopup;

    public override IEnumerable<Sample> Samples =>
        [
            Tapped(Castle, "", Players.Midway),
            new(
                "popups/CastlePopup, materials",
                game =>
                {
                    // Set before the popup opens, so that it is built for level 7 from the start.
                    // The expanded sample does the same with level 4.
                    DB_PlayerGameData.Ins.castleLevel.Value = 7;
                    Open(game, Castle);
                    game.Tap("expandButton");
                }
            ),
            Tapped(Castle, ", structure", Players.Midway, "structureTab"),
            Tapped(Castle, ", complete", Players.Veteran),
            Tapped(Castle, ", complete structure", Players.Veteran, "structureTab"),
            Tapped(Castle, ", reinforcement", Players.Veteran, "reinforcementTab"),
            Tapped(Castle, ", skins", Players.Veteran, "skinTab", "skin1/equipButton"),
            Tapped(Growth, "", Players.Veteran, "fightToggle"),
            Tapped(Growth, ", fighting", Players.Veteran, "fightingTab"),
            new(
                "popups/CastlePopup, expanded",
                game =>
                {
                    DB_PlayerGameData.Ins.castleLevel.Value = 4;
                    Open(game, Castle);
                    game.Tap("expandButton");
                }
            ),
            new(
                "popups/CastlePopup, gift",
                game =>
                {
                    // Here the order is reversed: the mark is set while the popup is already open,
                    // so the picture shows how an open popup takes it up.
                    Open(game, Castle);
                    Guide.Mark(GuideMark.CastleGift, true);
                }
            ),
            new("situations/castle with all fittings", _ => { }) { Player = Players.Veteran },
        ];
}
