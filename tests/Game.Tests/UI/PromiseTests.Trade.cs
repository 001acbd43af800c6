/*
 * Builds the rows for claims and purchases. Claims presses a claim button and expects the item in
 * the slot to grow by the amount shown; Costs presses a buy button and expects the diamonds to
 * fall by the price shown. Both return a Promise that the shared test runs, reading the screen
 * first.
 */
using Engine;
using static Game.Define.MoneyVisualType;
using Popup = Game.Define.GameScenePopupIndex;

namespace Game.Tests.UI;

// What a claim pays, and what a purchase takes.
public sealed partial class PromiseTests
{
    private static Promise[] TradePromises =>
        [
            Claims("the calendar", Popup.Attendance28DPopup, "day0", () => Open(AttendanceKind.Monthly)),
            Claims(
                "the newcomer's book",
                new EventPopupArgs(EventTabType.AttendanceTab),
                "day",
                () => Open(AttendanceKind.Newcomer)
            ),
            Claims(
                "the adventure path",
                new EventPopupArgs(EventTabType.AdventurePathTab),
                "step4",
                () => Data.pathRewardCount.Value = 4
            ),
            Claims(
                "the loyalty rewards",
                new EventPopupArgs(EventTabType.CumulativePaymentTab),
                "reward0",
                () => (Data.cumulativePayMileageCount.Value, Data.cumulativePayRewards.Value) = (50, 0)
            ),
            Claims(
                "an area of the conquest event",
                new EventPopupArgs(EventTabType.ConquestEventTab),
                "area0",
                () => Array.ForEach(Data.conquestEventGetReward, taken => taken.Value = 0)
            ),
            Claims(
                "time attack",
                Popup.TimeAttackPopup,
                "TimeAttackPopup",
                () => (Data.timeAttackMissionIndex.Value, Data.clearStage.Value) = (0, 50)
            ),
            Costs(
                "dice",
                Popup.ShopPopup,
                "normalTab",
                "normalShelf/card5/buyButton",
                "ShopPopup/dialog/confirmButton"
            ),
            Costs("a roll of the refinery", Popup.TerritoryRefineryPopup, "refineTab", "refineButton"),
            Costs("a rapid collection", Popup.TerritoryExtractorCollectionPopup, "rapidButton", "rapid/buyButton"),
        ];

    /// <summary>
    /// The tuple holds the stored counters themselves, so setting Value changes the save data. None
    /// claimed and one opened leaves exactly the first day to claim.
    /// </summary>
    private static void Open(AttendanceKind book)
    {
        var (claimed, opened) =
            book == AttendanceKind.Monthly
                ? (Data.attendance28DCount, Data.attendance28DAvailableCount)
                : (Data.attendance1DayCount, Data.attendance1AvailableCount);
        (claimed.Value, opened.Value) = (0, 1);
    }

    /// <summary>The button shows what its press takes, or the press of the confirmation behind it.</summary>
    private static Promise Costs(string name, PopupArgs popup, string tab, string button, string? confirmation = null)
    {
        // The purse is counted as negative, so spending shows up as a gain: from -1000 to -700 is
        // +300, equal to a price of 300. Both kinds of diamonds are added up, so it does not
        // matter which one pays.
        return new(
            $"The price of {name} is what it costs",
            game =>
            {
                game.Open(popup);
                game.TapEach(tab);
                return Read(game, $"{button}/amount");
            },
            game =>
            {
                game.Tap(game.Find<Box>(button));
                // Gives the confirmation time to appear before its button is looked up.
                game.Seconds(0.5f);
                if (confirmation != null)
                    game.Tap(game.Find<Box>(confirmation));
            },
            () => -(double)(Items.Amount(Diamond) + Items.Amount(UnlightDiamond))
        );
    }

    /// <summary>The slot shows what the button pays.</summary>
    private static Promise Claims(string name, PopupArgs popup, string row, Action reach)
    {
        // Shared by the functions below: reading the screen fills it in and measuring uses it.
        // Measuring first would count the default item.
        MoneyVisualType item = default;
        return new(
            $"A claim in {name} pays",
            game =>
            {
                // The progress has to be in place before the popup opens and builds its rows.
                reach();
                game.Open(popup);
                // The type comes from the slot itself, so a row of the table need not name its
                // item.
                item = game.Find<Box>(row).Object.InChildren<ItemSlot>()!.Shown.Type;
                return Read(game, $"{row}/amount");
            },
            game => game.Tap(game.Find<Box>($"{row}/claimButton")),
            () => (double)Items.Amount(item)
        );
    }
}
