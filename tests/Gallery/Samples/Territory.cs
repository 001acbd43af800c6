using Engine;
using Game;
using Game.Tests;
using static Game.Define;
using static Game.Define.GameScenePopupIndex;

namespace Gallery;

internal sealed class TerritorySamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            Of(TerritoryPopup, "", Players.Midway),
            Of(TerritoryPopup, ", research", Players.Veteran, "bookmark1"),
            Of(TerritoryPopup, ", military", Players.Veteran, "bookmark2"),
            Of(TerritoryPopup, ", commercial", Players.Veteran, "bookmark3"),
            Of(TerritoryMinePopup, "", Players.Midway),
            Of(TerritoryMinePopup, ", upgrading", Players.Midway, "upgradeButton"),
            Of(TerritoryMinePopup, ", highest rank", Players.Veteran),
            Of(TerritoryMinePopup, "", Players.Midway, "mineTab") with
            {
                Name = $"popups/{MineCollectionPopup}",
            },
            Of(TerritoryMinePopup, "", Players.Midway, "upgradeButton", "instantButton") with
            {
                Name = $"popups/{InstantCompletePopup}",
            },
            Of(TerritoryObservatoryPopup, ", stars", Players.Midway, "starTab"),
            Of(TerritoryCommandCenterPopup, ", loot", Players.Veteran, "lootTab"),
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
                DB_PlayerGameData.Ins.tPlayDay.Value = Math.Max(DB_PlayerGameData.Ins.tPlayDay.Value, 1);
                QVTime.Ins.ResetTimeFrom(QVTime.Ins.GetServerEpochTime());
                Open(game, popup);
                foreach (var path in taps)
                {
                    game.Tap(path);
                    game.Seconds(0.6f);
                }
            }
        )
        {
            Player = player,
        };
}
