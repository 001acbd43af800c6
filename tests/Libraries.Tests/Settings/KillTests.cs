/*
 * Kills a child process at a random moment, again and again on one folder, and checks that the
 * next store finds every value the child had flushed, or a newer one. The child never reports its
 * changes: both sides draw them from a Random with the same seed, so the parent replays one burst
 * per printed line. Replaying a burst before marking it durable keeps the checker in step with the
 * child.
 */
using Xunit;

namespace Libraries.Tests.Settings;

/// <summary>Starts this program again as a game that saves all the time, and kills it at random moments.</summary>
public class KillTests(ITestOutputHelper output)
{
    [Fact]
    public void A_killed_game_comes_back_with_all_it_flushed()
    {
        var kills = Faults.Times(12, 1000);
        var flushes = 0;
        var folder = Directory.CreateTempSubdirectory().FullName;
        var checker = new StoreChecker(new Random(0));
        var moment = new Random();
        // The replayed changes need a store to go to; this one is never read back.
        using var shadow = new SettingsStore(new MemoryDisk(), _ => { }, new ManualTime());
        for (var seed = 1; seed <= kills; seed++)
        {
            checker.Chance = new Random(seed);
            foreach (var line in LinesUntilKilled(folder, seed, moment.Next(300)))
            {
                Burst(checker, shadow);
                if (line == "flushed")
                {
                    checker.MarkDurable();
                    flushes++;
                }
            }
            Burst(checker, shadow); // it may have been in the middle of the next one

            using var store = new SettingsStore(new FolderDisk(folder), line => output.WriteLine(line));
            checker.Check(store);
        }
        Assert.InRange(flushes, kills, int.MaxValue); // each game has flushed before it was killed
        output.WriteLine($"{kills} kills after {flushes} flushes, {checker.Checked} values checked, none lost");
        Directory.Delete(folder, recursive: true);
    }

    private static IEnumerable<string> LinesUntilKilled(string folder, int seed, int milliseconds)
    {
        using var game = ChildProcess.Start(nameof(KillTests), folder, seed);
        // Waiting for the line of burst 0, which calls Flush, gives even a delay of 0 ms a flush
        // to check.
        var lines = new List<string> { game.StandardOutput.ReadLine()! };
        Thread.Sleep(milliseconds);
        game.Kill();
        // Lines printed before the kill are still in the pipe, and their flushes count.
        while (game.StandardOutput.ReadLine() is { } line)
            lines.Add(line);
        game.WaitForExit();
        return lines;
    }

    private static void Burst(StoreChecker checker, SettingsStore store)
    {
        for (var i = checker.Chance.Next(200); i >= 0; i--)
            checker.ChangeRandomly(store);
    }

    /// <summary>The child process that is killed.</summary>
    internal static void Play(string folder, int seed)
    {
        var checker = new StoreChecker(new Random(seed));
        var store = new SettingsStore(new FolderDisk(folder), _ => { });
        for (var burst = 0; ; burst++)
        {
            Burst(checker, store);
            store.SaveNow();
            Thread.Sleep(burst % 3);
            // Odd bursts print without flushing, so the parent replays them but marks nothing
            // durable.
            Console.WriteLine(burst % 2 == 0 && store.Flush() ? "flushed" : "played");
        }
    }
}
