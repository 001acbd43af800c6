namespace Game.Screens;

public static class EventCountdown
{
    /// <summary>Counts down to an event's end as the settings write it. Without a readable end it is hidden.</summary>
    public static void ShowEnd(this Countdown countdown, string endTimeKst)
    {
        countdown.Object.SetActive(EventEndTimeUtil.TryGetEndUtcEpoch(endTimeKst, out var end));
        countdown.Show(() => EventEndTimeUtil.SecondsUntil(end), Durations.LeftInWords);
    }
}
