using Engine;

namespace Game.Screens;

internal static class RaidTexts
{
    public static string Score(float stored) => BigNumber.FromFloat(stored).ToString();

    /// <summary>Counts down to the season's end, and says so while it is being settled.</summary>
    public static void ShowSeason(this Countdown countdown, RaidMode raid) =>
        countdown.Show(
            () => raid.Calendar.SecondsLeft(QVTime.Ins.Now),
            left => raid.Calendar.IsSettling(QVTime.Ins.Now) ? Texts.Get("WorldRaidSettling") : Durations.Left(left)
        );
}
