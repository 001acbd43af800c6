using Xunit;

namespace Libraries.Tests.Settings;

public class DamageTests(ITestOutputHelper output)
{
    private const string Main = "QVFilePrefs.json";
    private const string Backup = Main + ".bak";
    private const string Newest = Main + ".journal.2";
    private const int Keys = 30;

    [Theory]
    [InlineData(Main)]
    [InlineData(Backup)]
    [InlineData(Main + ".journal.1")]
    [InlineData(Newest)]
    public void One_damaged_file_costs_nothing_or_the_one_value_it_hit(string file)
    {
        var chance = new Random(1);
        var times = Faults.Times(300, 30_000);
        var older = 0;
        var whole = DiskWithEverything()[file];
        for (var i = 0; i < times; i++)
        {
            var disk = DiskWithEverything();
            var damaged = i % 2 == 0 ? whole[..chance.Next(whole.Length)] : [.. whole];
            if (i % 2 == 1)
                damaged[chance.Next(whole.Length)] ^= (byte)chance.Next(1, 256);
            disk[file] = damaged;

            using var store = Open(disk, out var found);

            var lost = CountOlderValues(store);
            Assert.True(lost == 0 || file == Newest, $"{lost} values lost");
            Assert.True(lost == 0 || found.Count > 0, "the log says nothing about it");
            older += lost;
        }
        output.WriteLine(
            $"{times} times damaged, {times * Keys} values checked, {older} had to fall back to the one before"
        );
    }

    [Fact]
    public void What_changed_together_comes_back_together()
    {
        var disk = new MemoryDisk();
        var time = new ManualTime();
        var store = new SettingsStore(disk, _ => { }, time);
        for (var i = 1; i <= 3; i++)
        {
            store.Set("paid", i);
            store.Set("received", i);
            time.Pass(0.25);
        }
        var whole = disk[Main + ".journal.0"];
        for (var length = 0; length < whole.Length; length++)
        {
            disk[Main + ".journal.0"] = whole[..length];
            var restarted = Open(disk, out _);
            Assert.Equal(restarted.Get("paid", 0), restarted.Get("received", 0));
        }
    }

    /// <summary>The first save after damage must not make it worse, wherever the power fails.</summary>
    [Fact]
    public void Repairing_is_safe_too()
    {
        for (var seed = 0; seed < 500; seed++)
        {
            var chance = new Random(seed);
            var disk = DiskWithEverything();
            disk[Main] = disk[Main][..100];
            var store = Open(disk, out var found);
            Assert.NotEmpty(found);
            store.Set("new", "1");
            disk.CallsLeft = seed % 10;
            store.Flush();

            var restarted = Open(disk.AfterPowerCut(chance), out _);

            Assert.Equal(0, CountOlderValues(restarted));
        }
    }

    [Fact]
    public void A_power_cut_may_damage_the_main_file_at_any_moment()
    {
        for (var seed = 0; seed < 500; seed++)
        {
            var disk = DiskWithEverything();
            var store = Open(disk, out _);
            store.Set("new", "1");
            disk.CallsLeft = 3 + seed % 10;
            store.Flush();
            disk = disk.AfterPowerCut(new Random(seed));
            disk[Main] = [];

            Assert.Equal(0, CountOlderValues(Open(disk, out _)));
        }
    }

    /// <summary>Half a state would be played on, and replace the whole copy on the server.</summary>
    [Fact]
    public void What_cannot_be_read_whole_is_set_aside_wherever_the_power_fails()
    {
        for (var seed = 0; seed < 100; seed++)
        {
            var disk = DiskWithEverything();
            disk[Main][60] ^= 1;
            disk[Backup][60] ^= 1;
            var damaged = disk[Main];
            disk.CallsLeft = seed % 5;
            Assert.True(Open(disk, out _).WasDamaged);
            disk = disk.AfterPowerCut(new Random(seed));

            var store = Open(disk, out _);
            for (var key = 0; key < Keys; key++)
                Assert.False(store.Has($"k{key}"));
            store.Set("new", "1");
            Assert.True(store.Flush());

            Assert.Equal(damaged, disk[Main + ".damaged"]);
            var restarted = Open(disk, out var found);
            Assert.Equal((false, 1), (restarted.WasDamaged, restarted.Get("new", 0)));
            Assert.Empty(found);
        }
    }

    [Fact]
    public void Until_the_second_snapshot_the_journals_have_everything()
    {
        var disk = new MemoryDisk();
        using (var store = Open(disk, out _))
            store.Set("gold", 5);
        disk[Main] = [];

        Assert.Equal(5, Open(disk, out _).Get("gold", 0));
    }

    // Two snapshots and the journals between and after them. A third of the keys was set once, a third twice, the rest
    // three times.
    private static MemoryDisk DiskWithEverything()
    {
        var disk = new MemoryDisk();
        var store = Open(disk, out _);
        for (var time = 0; time < 3; time++)
        {
            for (var key = 0; key < Keys; key++)
            {
                if (time < History(key).Length)
                    store.Set($"k{key}", History(key)[time]);
            }
            disk.CallsLeft = time < 2 ? int.MaxValue : 2; // the journal and its sync: then the game is killed
            Assert.Equal(time < 2, store.Flush());
        }
        disk.CallsLeft = int.MaxValue;
        return disk;
    }

    private static string[] History(int key) => ((string[])[$"{key}a", $"{key}bb", $"{key}ccc"])[..(1 + key % 3)];

    private static int CountOlderValues(SettingsStore store)
    {
        var older = 0;
        for (var key = 0; key < Keys; key++)
        {
            var value = store.Get($"k{key}", "gone");
            Assert.Contains(value, History(key));
            older += value == History(key)[^1] ? 0 : 1;
        }
        return older;
    }

    private static SettingsStore Open(MemoryDisk disk, out List<string> found)
    {
        var reports = found = [];
        return new SettingsStore(disk, reports.Add, new ManualTime());
    }
}
