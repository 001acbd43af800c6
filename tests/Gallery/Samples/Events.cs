/*
 * Stages the event popup's tabs, the attendance popup and the buff popup. The samples first write
 * the player data or game settings that a state depends on, then open the popup, so that it finds
 * them in place. OpenEgg does this for the hatching states, which differ only in the time left.
 */
using Engine;
using Game;
using Game.Tests;
using static Game.Define.GameScenePopupIndex;
using static Game.EventTabType;

namespace Gallery;

internal sealed class EventSamples : SampleSet
{
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public override IEnumerable<Sample> Samples =>
        [
            new("popups/EventPopup", game => Open(game, EventPopup)),
            new("popups/EventPopup, path", game => Open(game, new EventPopupArgs(AdventurePathTab))),
            new("popups/EventPopup, conquest", game => Open(game, new EventPopupArgs(ConquestEventTab))),
            new("popups/EventPopup, egg", game => Open(game, new EventPopupArgs(HatchEventTab))),
            new("popups/EventPopup, egg hatching", game => OpenEgg(game, secondsLeft: 20_000)),
            new("popups/EventPopup, egg ready", game => OpenEgg(game, secondsLeft: 0)),
            new(
                "popups/EventPopup, egg opens",
                game =>
                {
                    OpenEgg(game, secondsLeft: 0);
                    game.Tap("hatchButton");
                    // A tenth of a second after the tap, the egg is still on its way open.
                    game.Seconds(0.1f);
                }
            ),
            new("popups/EventPopup, no eggs left", game => Open(game, new EventPopupArgs(HatchEventTab)))
            {
                Player = Players.Veteran,
            },
            new(
                "popups/EventPopup, holiday",
                game =>
                {
                    QVGameSetting.Ins.i_attendance_chuseok_open = 1;
                    // The end lies nine days ahead of the wall clock, so the event is still
                    // running whenever the gallery is made. The setting is text, hence the fixed
                    // pattern.
                    QVGameSetting.Ins.s_attendance_chuseok_end_time = $"{Time.Wall.AddDays(9):yyyy-MM-dd HH:mm:ss}";
                    Open(game, new EventPopupArgs(ChuseokAttendanceTab));
                }
            ),
            new("popups/Attendance28DPopup", game => Open(game, Attendance28DPopup)),
            new(
                "popups/BuffPopup",
                game =>
                {
                    // Puts the start of the buff 200 seconds into the past, so the popup shows one
                    // that is already running.
                    Data.atkBuffStartTime.Value = (int)QVTime.Ins.GetServerUtcEpochTime() - 200;
                    Data.hpBuffAdCount.Value = 3;
                    Open(game, BuffPopup);
                }
            ),
        ];

    private static void OpenEgg(TestGame game, int secondsLeft)
    {
        // Stores a moment, not a duration: 20,000 puts hatching about five and a half hours ahead,
        // and 0 makes the egg due at once.
        Data.eventHatchTime.Value = QVTime.GetEpochTime() + secondsLeft;
        Open(game, new EventPopupArgs(HatchEventTab));
    }
}
