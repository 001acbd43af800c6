using System.Text;
using Xunit;

namespace Libraries.Tests.Settings;

public class DamageTests(ITestOutputHelper output)
{
    const string Main = "QVFilePrefs.json", Backup = Main + ".bak";
    const int Keys = 30;

    [Theory]
    [InlineData(Main)]
    [InlineData(Backup)]
    [InlineData(Main + ".journal.1")]
    [InlineData(Main + ".journal.2")]
    public void OneDamagedFileCostsNothingOrTheOneValueItHit(string file)
    {
        var chance = new Random(1);
        int times = Faults.Times(300, 30_000), older = 0;
        byte[] whole = DiskWithEverything()[file];
        for (int i = 0; i < times; i++)
        {
            var disk = DiskWithEverything();
            bool isCut = i % 2 == 0;
            byte[] damaged = isCut ? whole[..chance.Next(whole.Length)] : [.. whole];
            if (!isCut)
            {
                damaged[chance.Next(whole.Length)] ^= (byte)chance.Next(1, 256);
            }
            disk[file] = damaged;

            using var store = Open(disk, out var found);

            int outdated = 0;
            for (int key = 0; key < Keys; key++)
            {
                string value = store.Get($"k{key}", "gone");
                Assert.Contains(value, History(key));
                outdated += value == History(key)[^1] ? 0 : 1;
            }
            bool isNewest = file == Main + ".journal.2";
            Assert.True(isNewest || outdated == 0, $"{outdated} values lost");
            Assert.True(outdated == 0 || found.Count > 0, "the log says nothing about it");
            older += outdated;
        }
        output.WriteLine($"{times} times damaged, {times * Keys} values checked, {older} had to fall back to the one before");
    }

    [Fact]
    public void ADamagedMainFileNeverReplacesTheGoodBackup()
    {
        var disk = DiskWithEverything();
        disk[Main] = disk[Main][..100];
        using (var store = Open(disk, out _))
        {
            store.Set("k0", "newest");
            disk.CallsLeft = 4;                 // enough for the journal, and for the first step of a new main file
            Assert.False(store.Flush());
        }
        disk.CallsLeft = int.MaxValue;

        using var restarted = Open(disk, out _);

        Assert.Equal("newest", restarted.Get("k0", "gone"));
        Assert.Equal(History(1)[^1], restarted.Get("k1", "gone"));
    }

    [Fact]
    public void WhenNothingIsWholeWhatCanBeReadIsKept()
    {
        var disk = new MemoryDisk();
        disk[Main] = Encoding.UTF8.GetBytes("""{"snapshotSeq":7,"entries":[{"k":"a","t":"s","v":"1"},{"k":"b","t":"s","v":"2"},{"k":"c","t":""");
        disk[Main + ".journal.7"] = Encoding.UTF8.GetBytes("s|Yg==|Mw==\n");          // b = 3

        using var store = Open(disk, out var found);

        Assert.Equal((1, 3, 0), (store.Get("a", 0), store.Get("b", 0), store.Get("c", 0)));
        Assert.NotEmpty(found);
    }

    // Two snapshots and the journals between and after them; each key was set three times.
    static MemoryDisk DiskWithEverything()
    {
        var disk = new MemoryDisk();
        var store = Open(disk, out _);
        for (int time = 0; time < 3; time++)
        {
            for (int key = 0; key < Keys; key++)
            {
                store.Set($"k{key}", History(key)[time]);
            }
            if (time < 2)
            {
                Assert.True(store.Flush());
            }
        }
        disk.CallsLeft = 2;                     // the journal and its sync: then the game is killed
        Assert.False(store.Flush());
        disk.CallsLeft = int.MaxValue;
        return disk;
    }

    static string[] History(int key) => [$"{key}a", $"{key}bb", $"{key}ccc"];

    static SettingsStore Open(MemoryDisk disk, out List<string> found)
    {
        var reports = found = [];
        return new SettingsStore(disk, reports.Add, new ManualTime());
    }
}
