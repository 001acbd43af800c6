using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Libraries.Tests.Settings;

/// <summary>This program started once more, to play a game in a process or on a disk of its own.</summary>
static class Child
{
    const string Order = "TARNWICKELLO_CHILD";

    static string Self =>
        Path.Combine(
            AppContext.BaseDirectory,
            typeof(Child).Assembly.GetName().Name + (OperatingSystem.IsWindows() ? ".exe" : "")
        );

    /// <param name="shell">Runs first, with the folder as $1, and then the program as "$2".</param>
    public static Process Start(string game, string folder, int seed = 0, string? shell = null) =>
        Process.Start(
            new ProcessStartInfo(
                shell is null ? Self : "unshare",
                shell is null ? [] : ["-rm", "sh", "-c", shell, "sh", folder, Self]
            )
            {
                RedirectStandardOutput = true,
                Environment = { [Order] = $"{game} {seed} {folder}" },
            }
        )!;

    // Before the test program's own start.
    [ModuleInitializer]
    internal static void PlayWhenOrdered()
    {
        switch (Environment.GetEnvironmentVariable(Order)?.Split(' ', 3))
        {
            case [nameof(KillTests), var seed, var folder]:
                KillTests.Play(folder, int.Parse(seed));
                break;
            case [nameof(SmallDiskTests), _, var folder]:
                SmallDiskTests.Play(folder);
                Environment.Exit(0);
                break;
        }
    }
}
