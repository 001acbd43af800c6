/*
 * Pins down what a settings store keeps through restarts, kills, full disks and a second instance
 * on the same folder. All tests but the last use one simulated disk and a manual clock: a store
 * left undisposed stands for a killed game, opening another on the same disk for the restart, and
 * passing 0.25 seconds lets the journal be written. The last test uses a real folder, where
 * ownership matters.
 */
using System.Text;
using Xunit;

namespace Libraries.Tests.Settings;

public class SettingsStoreTests
{
    private const string Main = "QVFilePrefs.json";

    private readonly MemoryDisk disk = new();
    private readonly ManualTime time = new();
    private readonly List<string> reports = [];

    private SettingsStore Open() => new(disk, reports.Add, time);

    [Fact]
    public void Neither_journal_nor_snapshot_takes_changes_before_their_commit()
    {
        using var store = new SettingsStore(disk, reports.Add, time) { AutoCommit = false };
        store.Set("gold", 100);
        store.Commit();
        store.Set("gold", 0);
        store.SaveNow();
        time.Pass(6);
        // The running store answers with the uncommitted 0, while the disk has the committed 100,
        // even though SaveNow and 6 seconds came after the change.
        Assert.Equal((0, (100, 0)), (store.Get("gold", -1), Survivors()));

        store.Set("goods", 1);
        // This commit covers the earlier gold of 0 as well, so both changes arrive together.
        store.Commit();
        time.Pass(6);
        Assert.Equal((0, 1), Survivors());

        (int, int) Survivors()
        {
            using var next = new SettingsStore(disk.AfterPowerCut(new Random(1)), reports.Add, new ManualTime());
            return (next.Get("gold", -1), next.Get("goods", 0));
        }
    }

    [Fact]
    public void Values_come_back_as_they_were()
    {
        using (var store = Open())
        {
            store.Set("att", 1);
            store.Set("ATT", 2);
            store.Set("long", long.MinValue);
            store.Set("float", 0.1f);
            store.Set("double", double.MaxValue);
            store.Set("decimal", 79228162514264337593543950335m);
            store.Set("text", "a|b\n\"궁수\" \\ 🏹");
            store.Set("empty", "");
            store.Set("bool", true);
            store.Set("gone", 1);
            store.Delete("gone");
        }

        using var restarted = Open();

        Assert.Equal((1, 2), (restarted.Get("att", 0), restarted.Get("ATT", 0)));
        Assert.Equal(long.MinValue, restarted.Get("long", 0L));
        Assert.Equal(0.1f, restarted.Get("float", 0f));
        Assert.Equal(double.MaxValue, restarted.Get("double", 0.0));
        Assert.Equal(79228162514264337593543950335m, restarted.Get("decimal", 0m));
        Assert.Equal("a|b\n\"궁수\" \\ 🏹", restarted.Get("text", ""));
        // The default differs, so an empty text can't pass for a missing key.
        Assert.Equal("", restarted.Get("empty", "other"));
        Assert.True(restarted.Get("bool", false));
        Assert.False(restarted.Has("gone"));
        // Text that is no number gives the default when asked for as one.
        Assert.Equal(5, restarted.Get("text", 5));
        Assert.Empty(reports);
    }

    [Fact]
    public void Older_files_are_read()
    {
        // Of the two entries for name the last wins, and snapshotSeq 2 makes journal 1 count as
        // outdated, so gold stays 42.
        disk[Main] = Encoding.UTF8.GetBytes(
            """{"snapshotSeq":2,"entries":[{"k":"gold","t":"i","v":"42"},{"k":"name","t":"s","v":"A"},"""
                + """{"k":"name","t":"s","v":"B"},{"k":"old","t":"s","v":"x"}]}"""
        );
        disk[Main + ".journal.1"] = Encoding.UTF8.GetBytes(Line("s", "gold", "1")); // older than the main file
        // Journals go by number: 2 is replayed before 10 and ten ends as 10, where an order by
        // text would give 2.
        disk[Main + ".journal.10"] = Encoding.UTF8.GetBytes(Line("s", "ten", "10"));
        // The empty line, the unknown kind, the line without separators and the invalid Base64 are
        // skipped, yet the deletion after them still counts. The last line has lost its newline,
        // so it is taken for half written and cut is not set.
        disk[Main + ".journal.2"] = Encoding.UTF8.GetBytes(
            Line("s", "ten", "2")
                + "\r\n"
                + Line("s", "empty", "")
                + "?|x|y\nalone\ns|no Base64|\n"
                + Line("d", "old", "")
                + Line("s", "cut", "12")[..^1]
        );
        disk[Main + ".journal.x"] = [1];

        using var store = Open();

        Assert.Equal((42, 42L, 42f), (store.Get("gold", 0), store.Get("gold", 0L), store.Get("gold", 0f)));
        Assert.Equal(("B", "", 10), (store.Get("name", ""), store.Get("empty", "?"), store.Get("ten", 0)));
        Assert.False(store.Has("old") || store.Has("cut"));

        static string Line(string kind, string key, string value) => $"{kind}|{Base64(key)}|{Base64(value)}\n";

        static string Base64(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));
    }

    [Fact]
    public void A_killed_game_loses_a_quarter_second_at_most()
    {
        var killed = Open();
        killed.Set("gold", 500);
        time.Pass(0.25);
        killed.Set("gold", 501);

        // No time has passed since 501 was set, so only the 500 is in the journal.
        Assert.Equal(500, Open().Get("gold", 0));
    }

    [Fact]
    public void Old_journals_never_win_against_newer_values()
    {
        var store = Open();
        store.Set("gold", 100);
        time.Pass(0.25);
        disk.CallsLeft = 1; // a snapshot that fails leaves its number's journal behind
        store.SaveNow();
        time.Pass(0.25);
        disk.CallsLeft = int.MaxValue;
        // The first store goes on after the failed snapshot; its 200 must then lose to the 500
        // that the second saves on closing.
        store.Set("gold", 200);
        time.Pass(0.25);

        using (var second = Open())
        {
            second.Set("gold", 500);
        }

        Assert.Equal(500, Open().Get("gold", 0));
    }

    [Fact]
    public void Saving_is_limited()
    {
        using var store = Open();
        // The first save goes through, 10 seconds later is too soon, and 31 seconds after the
        // first is enough.
        Assert.Equal([true, false, true], [Saves(0), Saves(10), Saves(21)]);
        store.HasFocus = false;
        // Without focus 1 second is still too soon, but 6 are enough.
        Assert.Equal([false, true], [Saves(1), Saves(5)]);

        bool Saves(double after)
        {
            time.Pass(after);
            store.Set("gold", after);
            var before = disk.Read(Main);
            store.Save();
            time.Pass(0);
            // Compares references: every write to the disk makes a new array, so even equal bytes
            // would show as a save.
            return disk.Read(Main) != before;
        }
    }

    [Fact]
    public void On_a_full_disk_everything_is_kept_until_there_is_room()
    {
        var chance = new Random(1);
        var checker = new StoreChecker(chance);
        for (var round = 0; round < 100; round++)
        {
            var store = Open();
            checker.Check(store);
            disk.FreeBytes = chance.Next(3000);
            for (var i = 0; i < 50; i++)
            {
                checker.ChangeRandomly(store);
                time.Pass(0.1);
            }
            if (chance.Next(2) == 0)
            {
                store.SaveNow();
                time.Pass(0.25);
            }
            disk.FreeBytes = MemoryDisk.Enough;
            time.Pass(0.25); // now it is in the journal, and the game is killed or goes on
            checker.MarkDurable();
            if (chance.Next(2) == 0)
            {
                Assert.True(store.Flush());
                Assert.Contains("\"snapshotSeq\"", Encoding.UTF8.GetString(disk[Main]));
            }
            // All rounds share the clock, so a timer of this abandoned store would otherwise write
            // into the next round.
            time.StopTimers();
        }
        Assert.InRange(reports.Count, 1, 500); // it says so, but not four times a second
    }

    [Fact]
    public void A_save_that_does_not_fit_leaves_the_room_to_the_journal()
    {
        var store = Open();
        store.Set("long", new string('x', 5000));
        time.Pass(0.25);
        disk.FreeBytes = 1000;
        // A snapshot would need room for the 5000 characters again and fails with 1000 bytes free.
        store.SaveNow();
        time.Pass(0.25);
        Assert.False(store.IsFailing); // the journal has it all
        store.Set("gold", 500);
        time.Pass(0.25);

        Assert.Equal(500, Open().Get("gold", 0));
    }

    [Fact]
    public void The_second_game_on_a_folder_writes_nothing()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        using (var first = new SettingsStore(new FolderDisk(folder), reports.Add))
        {
            first.Set("gold", 500);
            Assert.True(first.IsOwner && first.Flush());
            using var second = new SettingsStore(new FolderDisk(folder), reports.Add);
            Assert.False(second.IsOwner);
            Assert.Equal(500, second.Get("gold", 0));
            second.Set("gold", 1);
            Assert.False(second.Flush());
        }
        using (var third = new SettingsStore(new FolderDisk(folder), reports.Add))
        {
            Assert.True(third.IsOwner);
            // Still 500: the 1 set by the second never reached the folder, not even when it was
            // closed.
            Assert.Equal(500, third.Get("gold", 0));
        }
        Directory.Delete(folder, recursive: true);
    }
}
