/*
 * Starts a child process on a 300 KB file system and lets it play rounds in which the disk is full
 * or read-only by turns. In each round a store opens, takes changes while the disk is in that
 * state, gets a healthy disk back, and has 0.25 seconds to bring its journal up to date before it
 * is abandoned. The next round's check finds any loss, and the child prints its closing line only
 * if no check failed.
 */
using System.Diagnostics;
using Xunit;

namespace Libraries.Tests.Settings;

/// <summary>Uses a small private in-memory file system, which is made full, read-only and healthy again.</summary>
public class SmallDiskTests(ITestOutputHelper output)
{
    private const int Rounds = 300;

    [Fact]
    public void A_full_or_read_only_disk_costs_nothing()
    {
        Assert.SkipUnless(Faults.Long && OperatingSystem.IsLinux(), "Part of the long campaign, on Linux.");
        var folder = Directory.CreateTempSubdirectory().FullName;

        using var game = ChildProcess.Start(
            nameof(SmallDiskTests),
            folder,
            shell: "mount -t tmpfs -o size=300k none \"$1\" && exec \"$2\""
        );

        // Reads until the child closes its output, so this also waits for the whole run.
        var end = game.StandardOutput.ReadToEnd();
        output.WriteLine(end);
        Assert.Contains("none lost", end);
        Directory.Delete(folder);
    }

    /// <summary>The child process on that file system.</summary>
    internal static void Play(string folder)
    {
        var chance = new Random(1);
        var checker = new StoreChecker(chance);
        var filler = Path.Combine(folder, "filler");
        var reports = 0;
        for (var round = 0; round < Rounds; round++)
        {
            // Even rounds fill the disk after opening; odd rounds are read-only already while the
            // store opens.
            var isFull = round % 2 == 0;
            if (!isFull)
                Remount(folder, "ro");
            var time = new ManualTime();
            var disk = new FolderDisk(folder);
            var store = new SettingsStore(disk, _ => reports++, time);
            checker.Check(store);
            if (isFull)
                Fill(filler);
            for (var i = 0; i < 100; i++)
            {
                checker.ChangeRandomly(store);
                time.Pass(0.1);
            }
            store.SaveNow();
            time.Pass(0.25);
            if (isFull)
                File.Delete(filler);
            else
                Remount(folder, "rw");
            time.Pass(0.25); // now it is in the journal; sometimes the game also saves
            // Flush runs in one round of three on average, when Next gives 0.
            Assert.True(chance.Next(3) > 0 || store.Flush());
            checker.MarkDurable();
            // Just the disk is closed: disposing the store would save.
            disk.Dispose(); // killed
        }
        Console.WriteLine(
            $"{Rounds} times full or read-only, {reports} reports, {checker.Checked} values checked, none lost"
        );
    }

    private static void Fill(string filler)
    {
        // Without a buffer each 512 bytes go straight to the file, so the write that finds no room
        // throws inside the try.
        using var file = new FileStream(filler, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0);
        try
        {
            while (true)
                file.Write(new byte[512]);
        }
        catch (IOException)
        {
            // full
        }
    }

    private static void Remount(string folder, string how) =>
        Process.Start("mount", ["-o", $"remount,{how}", folder]).WaitForExit();
}
