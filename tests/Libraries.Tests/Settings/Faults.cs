namespace Libraries.Tests.Settings;

/// <summary>The number of runs of the fault tests: seconds by default, minutes with TARNWICKELLO_FAULTS=1.</summary>
internal static class Faults
{
    public static bool Long { get; } = Environment.GetEnvironmentVariable("TARNWICKELLO_FAULTS") == "1";

    public static int Times(int daily, int campaign) => Long ? campaign : daily;
}
