namespace Game;

public enum GearEvent
{
    /// <summary>Bows, castle parts or their badges have changed. At most once a frame, after their badges.</summary>
    Changed,
}

internal static class GearChanges
{
    /// <summary>The last step of every rule that changes gear: badges, screens and stats follow.</summary>
    public static void Announce(GearSeries series)
    {
        MarkBadges(series);
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
    }

    public static void MarkBadges(GearSeries series)
    {
        if (series.IsBow)
            RedDotService.Instance.MarkWeaponDirty();
        else
            RedDotService.Instance.MarkPartsDirty();
    }
}
