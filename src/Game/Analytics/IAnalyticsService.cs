namespace Game;

/// <summary>Where analytics go. An implementation deals with its own failures: none may reach the game.</summary>
public interface IAnalyticsService
{
    void Send(AnalyticsKind kind, string name, ReadOnlySpan<(string Key, object Value)> parameters);
}

public enum AnalyticsKind
{
    Event,
    User,
    CrashReport,
    Consent,
    Attribution,
}
