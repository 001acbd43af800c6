/*
 * Runs a store on a simulated disk whose power fails after a random number of writing calls, then
 * reopens it on what survived, 20 times in a row per seed. The seed decides the changes, the waits
 * and the cuts, so a failing run can be repeated.
 */
using Xunit;

namespace Libraries.Tests.Settings;

public class PowerCutTests(ITestOutputHelper output)
{
    [Fact]
    public void What_was_flushed_outlasts_any_number_of_power_cuts()
    {
        var cuts = Faults.Times(1000, 200_000);
        var values = 0;
        for (var seed = 0; seed < cuts / 20; seed++)
        {
            var chance = new Random(seed);
            var checker = new StoreChecker(chance);
            var disk = new MemoryDisk();
            for (var cut = 0; cut < 20; cut++)
                disk = Play(disk, checker, chance).AfterPowerCut(chance);
            values += checker.Checked;
        }
        output.WriteLine($"{cuts} power cuts, {values} values checked, none lost");
    }

    private static MemoryDisk Play(MemoryDisk disk, StoreChecker checker, Random chance)
    {
        var time = new ManualTime();
        var store = new SettingsStore(disk, _ => { }, time);
        checker.Check(store);
        // Set after opening and checking, so the cut never falls into those; with 0 the round
        // makes no changes.
        disk.CallsLeft = chance.Next(60);
        while (disk.CallsLeft > 0)
        {
            for (var i = chance.Next(20); i >= 0; i--)
                checker.ChangeRandomly(store);
            // Half of the cases, 3 to 5, promise nothing.
            var isSafe = chance.Next(6) switch
            {
                0 => store.Flush(),
                1 => SaveNow(),
                2 => Wait(5.25), // the longest time that a power cut takes back
                _ => false,
            };
            if (isSafe)
                checker.MarkDurable();
            Wait(chance.NextDouble() * 3);
        }
        return disk;

        bool SaveNow()
        {
            store.SaveNow();
            return Wait(0);
        }

        bool Wait(double seconds)
        {
            time.Pass(seconds);
            // With no calls left, a save may have been cut short, so it doesn't count as durable.
            return disk.CallsLeft > 0;
        }
    }
}
