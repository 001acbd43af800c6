using System.Text.Json.Nodes;
using Protocol;

namespace Game;

/// <summary>
/// The server counts days, weeks, seasons and months. When a count has grown, the player's limits of that period start
/// over, once, however far it grew. What goes by the date itself begins only with a new week, since a clock that is behind
/// begins none. Which cells just start over is said where they are declared; here is what needs a rule.
/// </summary>
public static class PeriodicRefresh
{
    private const int Rotations = 6;

    /// <summary>Up to which a new day refills each dungeon's keys.</summary>
    public const int DailyKeys = 3;

    private static readonly (string Key, string ErrorCode)[] RequiredCounts =
    [
        ("reDay", "RD"),
        ("reWeek1", "RW"),
        ("reWeek2", "RW"),
        ("reMonth", "RM"),
    ];

    public static void UpdateDailyWeeklyMonthlyRefresh(JsonObject counts)
    {
        foreach (var (key, errorCode) in RequiredCounts)
        {
            if (counts[key] == null)
            {
                GameEnd.ShowError("null_data", errorCode);
                return;
            }
        }
        var data = DB_PlayerGameData.Ins;
        SetCountdowns(counts);
        if (data.weekCount.Value == 0)
            data.weekCount.Value = data.reWeek1.Value;
        var isFirstDay = data.reDay.Value == 0;
        var isNewDay = TurnsOver(data.reDay, counts["reDay"]);
        data.goblinRushDay.Value = data.reDay.Value;
        if (isNewDay)
            UpdateDailyQuest(isFirstDay);
        var lastCount = data.weekCount.Value;
        var isNewWeek = TurnsOver(data.weekCount, counts["weekCnt"] ?? counts["reWeek1"]); // older servers have one
        if (isNewWeek)
        {
            UpdateWeeklyQuest_1();
            ServerListener.Tell(static listener => listener.WeekBegan());
        }
        if (isNewDay)
        {
            // Of the date and the count of weeks, a clock that was wrong has made at most one jump too far.
            var week = counts["reWeek1"].Int();
            var weeks = Math.Min(week - data.reWeek1.Value, data.weekCount.Value - lastCount);
            var hasSeasonBegun = data.BeginRaidWeek(week, weeks);
            RefreshRotation(data, counts["reWeek2"].Int() % Rotations, hasSeasonBegun);
        }
        var isNewSeason = TurnsOver(data.reWeek2, counts["reWeek2"]);
        var isNewMonth = TurnsOver(data.reMonth, counts["reMonth"]);
        if (isNewMonth)
            UpdateMonthlyQuest();
        if (isNewDay || isNewWeek || isNewSeason || isNewMonth)
            DB_Pref.FlushPrefs();
        Announce(Every.Day, isNewDay);
        Announce(Every.Week, isNewWeek);
        Announce(Every.Month, isNewMonth);
    }

    /// <param name="isFirstDay">A new account's counts already stand on its first day.</param>
    public static void UpdateDailyQuest(bool isFirstDay = false)
    {
        var data = DB_PlayerGameData.Ins;
        data.ResetCells(Every.Day);
        if (!isFirstDay)
            data.tPlayDay.Value++;
        RefillEntryKeys();
        ServerListener.Tell(listener => listener.DayBegan(isFirstDay));
    }

    public static void UpdateWeeklyQuest_1() => DB_PlayerGameData.Ins.ResetCells(Every.Week);

    public static void UpdateMonthlyQuest() => DB_PlayerGameData.Ins.ResetCells(Every.Month);

    private static void Announce(Every period, bool hasBegun)
    {
        if (hasBegun)
            GlobalEventModule.EmitEvent(period);
    }

    private static bool TurnsOver(DB_PrefInt last, JsonNode? count)
    {
        var now = count.Int();
        var before = last.Value;
        // A count that is one less comes from a late answer; a larger drop means that the server's clock was corrected.
        if (now > before || now < before - 1)
            last.Value = now;
        return now > before;
    }

    // After a round of seasons the number is the same again, and a wrong clock changes it within a season.
    private static void RefreshRotation(DB_PlayerGameData data, int rotation, bool isNewSeason)
    {
        var isOther = isNewSeason || data.currentEventRotationNum.Value != rotation;
        if (QVGameSetting.Ins.i_exchange_zirer_num == 0 && isOther)
        {
            data.currentEventRotationNum.Value = rotation;
            if (isNewSeason)
                data.ResetCells(Every.Rotation);
            GlobalEventModule.EmitEvent(Every.Rotation);
        }
    }

    private static void SetCountdowns(JsonObject counts)
    {
        var time = QVTime.Ins;
        time.restDay_ServerSec = counts["restDay"].Int();
        time.restWeek1_ServerSec = counts["restWeek1"].Int();
        time.restWeek2_ServerSec = counts["restWeek2"].Int();
        time.restMonth_ServerSec = counts["restMonth"].Int();
    }

    private static void RefillEntryKeys()
    {
        foreach (var key in InventorySections.EntryKeys.Select(type => Items.Of(type)!))
        {
            if (key.Amount < DailyKeys)
                key.TryApply(DailyKeys - key.Amount, MoneyApplyMode.Add);
        }
    }
}
