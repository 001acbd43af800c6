using Engine;
using Game;
using Game.Tests;
using static Game.Define;

namespace Gallery;

internal sealed class CastleSamples : SampleSet
{
    private const GameScenePopupIndex Castle = GameScenePopupIndex.CastlePopup;
    private const GameScenePopupIndex Growth = GameScenePopupIndex.GrowthSelectPopup;

    public override IEnumerable<Sample> Samples =>
        [
            Of(Castle, "", Players.Midway),
            new(
                "popups/CastlePopup, materials",
                game =>
                {
                    DB_PlayerGameData.Ins.castleLevel.Value = 7;
                    Open(game, Castle);
                    game.Tap("expandButton");
                }
            ),
            Of(Castle, ", structure", Players.Midway, "structureTab"),
            Of(Castle, ", complete", Players.Veteran),
            Of(Castle, ", complete structure", Players.Veteran, "structureTab"),
            Of(Castle, ", reinforcement", Players.Veteran, "reinforcementTab"),
            Of(Castle, ", skins", Players.Veteran, "skinTab", "skin1/equipButton"),
            Of(Growth, "", Players.Veteran, "fightToggle"),
            Of(Growth, ", fighting", Players.Veteran, "fightingTab"),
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
                    Open(game, Castle);
                    Guide.Mark(GuideMark.CastleGift, true);
                }
            ),
            new("situations/castle with all fittings", _ => { }) { Player = Players.Veteran },
        ];

    private static Sample Of(
        GameScenePopupIndex popup,
        string state,
        Action<AppOptions> player,
        params string[] taps
    ) =>
        new(
            $"popups/{popup}{state}",
            game =>
            {
                Open(game, popup);
                foreach (var path in taps)
                {
                    game.Tap(path);
                    game.Seconds(0.4f);
                }
            }
        )
        {
            Player = player,
        };
}
