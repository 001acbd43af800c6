using Xunit;

namespace Libraries.Tests.Settings;

public class PowerCutTests(ITestOutputHelper output)
{
    [Fact]
    public void WhatWasFlushedOutlastsAnyNumberOfPowerCuts()
    {
        var cuts = Faults.Times(1000, 200_000);
        var values = 0;
        for (var seed = 0; seed < cuts / 20; seed++)
        {
            var chance = new Random(seed);
            var witness = new Witness(chance);
            var disk = new MemoryDisk();
            for (var cut = 0; cut < 20; cut++)
                disk = Play(disk, witness, chance).AfterPowerCut(chance);
            values += witness.Checked;
        }
        output.WriteLine($"{cuts} power cuts, {values} values checked, none lost");
    }

    static MemoryDisk Play(MemoryDisk disk, Witness witness, Random chance)
    {
        var time = new ManualTime();
        var store = new SettingsStore(disk, _ => { }, time);
        witness.Check(store);
        disk.CallsLeft = chance.Next(60);
        while (disk.CallsLeft > 0)
        {
            for (var i = chance.Next(20); i >= 0; i--)
                witness.Act(store);
            bool isSafe = chance.Next(6) switch
            {
                0 => store.Flush(),
                1 => SaveNow(),
                2 => Wait(5.25), // the longest time that a power cut takes back
                _ => false,
            };
            if (isSafe)
                witness.IsSafe();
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
            return disk.CallsLeft > 0;
        }
    }
}
