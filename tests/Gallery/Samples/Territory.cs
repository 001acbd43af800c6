/*
 * Lists the gallery's samples of the territory popups, each made from a popup, a name suffix, an
 * options action and the controls to tap. The actions are delegates joined with +, so they are
 * applied from left to right: the player preset first, then SecondDayOnline. Both of this class's
 * own actions only hang work on BeforeFirstScene, so the player's data is touched when a sample's
 * game starts and not while the list is built.
 */
using Engine;
using Game;
using Game.Tests;
using static Game.Define.GameScenePopupIndex;

namespace Gallery;

internal sealed class TerritorySamples : SampleSet
{
    /// <summary>
    /// The range includes both its ends, so a popup whose enum value lies between the archives and
    /// the observatory gets a plain sample without an entry of its own. Where a tap leads on to
    /// another popup, the name is replaced, so that the sample is filed under the popup it ends on.
    /// </summary>
    public override IEnumerable<Sample> Samples =>
        [
            Tapped(TerritoryPopup, "", Midway),
            Tapped(TerritoryPopup, ", research", Veteran, "bookmark1"),
            Tapped(TerritoryPopup, ", military", Veteran, "bookmark2"),
            Tapped(TerritoryPopup, ", commercial", Veteran, "bookmark3"),
            .. Enum.GetValues<GameScenePopupIndex>()
                .Where(popup => popup is >= TerritoryArchivesPopup and <= TerritoryObservatoryPopup)
                .Select(popup => Tapped(popup, "", Midway)),
            Tapped(TerritoryMinePopup, ", upgrading", Midway, "upgradeButton"),
            Tapped(TerritoryMinePopup, ", highest rank", Veteran),
            Tapped(TerritoryMinePopup, "", Midway, "mineTab") with
            {
                Name = $"popups/{MineCollectionPopup}",
            },
            Tapped(TerritoryMinePopup, "", Midway, "upgradeButton", "instantButton") with
            {
                Name = $"popups/{InstantCompletePopup}",
            },
            Tapped(TerritoryObservatoryPopup, ", not built", Midway + WithoutObservatory),
            Tapped(TerritoryObservatoryPopup, ", stars", Midway, "starTab"),
            Tapped(TerritoryCommandCenterPopup, ", loot", Veteran, "lootTab"),
        ];

    private static Action<AppOptions> Midway => Players.Midway + SecondDayOnline;
    private static Action<AppOptions> Veteran => Players.Veteran + SecondDayOnline;

    /// <summary>
    /// Joined after Midway, so its handler is added last and its zeros overwrite the ranks set by
    /// the handlers before it.
    /// </summary>
    private static Action<AppOptions> WithoutObservatory =>
        options =>
            options.BeforeFirstScene += () =>
                DB_PlayerGameData.Ins.observatoryRank.Value = DB_PlayerGameData.Ins.observatoryRankReward.Value = 0;

    /// <summary>Upgrades and daily limits need the server's time, and the commercial region a second day.</summary>
    internal static Action<AppOptions> SecondDayOnline =>
        options =>
            options.BeforeFirstScene += () =>
            {
                // Only a day below 1 is raised: 0 becomes 1, while a later day of an advanced
                // player stays as it is.
                DB_PlayerGameData.Ins.tPlayDay.Value = Math.Max(DB_PlayerGameData.Ins.tPlayDay.Value, 1);
                QVTime.Ins.ResetTimeFrom(QVTime.Ins.GetServerEpochTime());
                QVTime.Ins.restDay_ServerSec = 20_000;
            };
}
