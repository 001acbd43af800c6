using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Libraries.Tests.Settings;

/// <summary>Starts this test program again as a child process that writes to a store.</summary>
internal static class ChildProcess
{
    private const string CommandVariable = "TARNWICKELLO_CHILD";

    private static string Self =>
        Path.Combine(
            AppContext.BaseDirectory,
            typeof(ChildProcess).Assembly.GetName().Name + (OperatingSystem.IsWindows() ? ".exe" : "")
        );

    /// <param name="shell">Runs first, with the folder as $1, and then the program as "$2".</param>
    public static Process Start(string game, string folder, int seed = 0, string? shell = null) =>
        Process.Start(
            new ProcessStartInfo(
                shell == null ? Self : "unshare",
                shell == null ? [] : ["-rm", "sh", "-c", shell, "sh", folder, Self]
            )
            {
                RedirectStandardOutput = true,
                Environment = { [CommandVariable] = $"{game} {seed} {folder}" },
            }
        )!;

    // Runs before the test runner's entry point.
    [ModuleInitializer]
    internal static void RunIfChild()
    {
        switch (Environment.GetEnvironmentVariable(CommandVariable)?.Split(' ', 3))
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
