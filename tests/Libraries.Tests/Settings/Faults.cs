namespace Libraries.Tests.Settings;

/// <summary>How often the fault tests try: seconds in a daily run, minutes with TARNWICKELLO_FAULTS=1.</summary>
static class Faults
{
    public static bool Long { get; } = Environment.GetEnvironmentVariable("TARNWICKELLO_FAULTS") == "1";

    public static int Times(int daily, int campaign) => Long ? campaign : daily;
}
