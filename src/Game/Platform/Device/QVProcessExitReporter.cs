/*
 * Each start reads the notes the last run left in Prefs, then overwrites them with its own.
 * RecordBootVersion must run before ReportPreviousExits, because it alone fills lastRun, which the
 * report sends once and clears. The exit time is deleted at boot and written only on quitting, so
 * a missing one tells of a run cut short.
 */
using Engine;

namespace Game;

/// <summary>Reports how the last run ended. A run that left no note of its end has crashed or was killed.</summary>
public sealed class QVProcessExitReporter
{
    private const string VersionKey = "PEXIT_LAST_VER";
    private const string BootTimeKey = "PEXIT_LAST_BOOT_TS";
    private const string ExitTimeKey = "PEXIT_LAST_TS";

    private (string Version, long BootTime, long ExitTime)? lastRun;

    public static QVProcessExitReporter Ins => App.Current.Shared<QVProcessExitReporter>();

    private static long Now => Time.Wall.ToUnixTimeMilliseconds();

    public void RecordBootVersion()
    {
        // With no boot time saved there is no earlier run to report, so lastRun stays null.
        if (Prefs.Has(BootTimeKey))
            lastRun = (Prefs.Get(VersionKey, "unknown"), Prefs.Get(BootTimeKey, 0L), Prefs.Get(ExitTimeKey, 0L));
        Prefs.Set(VersionKey, App.Current.Device.Version);
        Prefs.Set(BootTimeKey, Now);
        Prefs.Delete(ExitTimeKey);
        Prefs.Save();
        App.Current.Quitting.Add(() => Prefs.Set(ExitTimeKey, Now));
    }

    /// <summary>Call it after the login.</summary>
    public void ReportPreviousExits()
    {
        if (lastRun is not var (version, bootTime, exitTime))
            return;
        lastRun = null;
        var (reason, name) = exitTime > 0 ? (1, "EXIT_SELF") : (4, "CRASH");
        // Without an exit time the age counts from the boot: booted at 1,000,000 ms, exit 0, now
        // 1,090,000 gives 90 s.
        var secondsAgo = (Now - Math.Max(bootTime, exitTime)) / 1000;
        QVServerAction.Ins.log_process_exit_doing(
            reason,
            $"r={reason}({name}) ago={secondsAgo}s sys={App.Current.Device.MemoryMB}MB v={version}"
        );
        QVAnalytics.Ins.LogEventWithProgress(
            "prev_exit",
            ("reason", reason),
            ("reason_name", name),
            ("exit_ver", version),
            ("ago_sec", secondsAgo)
        );
    }
}
