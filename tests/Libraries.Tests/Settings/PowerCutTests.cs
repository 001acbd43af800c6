using Xunit;

namespace Libraries.Tests.Settings;

public class PowerCutTests(ITestOutputHelper output)
{
    [Fact]
    public void WhatWasFlushedOutlastsAnyNumberOfPowerCuts()
    {
        int cuts = Faults.Times(2000, 200_000), values = 0;
        for (int seed = 0; seed < cuts / 20; seed++)
        {
            var chance = new Random(seed);
            var witness = new Witness(chance);
            var disk = new MemoryDisk();
            for (int cut = 0; cut < 20; cut++)
            {
                disk = Play(disk, witness, chance).AfterPowerCut(chance);
            }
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
            for (int i = chance.Next(20); i >= 0; i--)
            {
                witness.Act(store);
            }
            switch (chance.Next(4))
            {
                case 0 when store.Flush():
                    witness.IsSafe();
                    break;
                case 1:
                    store.SaveNow();
                    break;
            }
            time.Pass(chance.NextDouble() * 3);
        }
        return disk;
    }
}
