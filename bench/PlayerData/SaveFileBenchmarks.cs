using BenchmarkDotNet.Attributes;
using Engine;
using Game;
using Libraries;

namespace Benchmarks.PlayerData;

/// <summary>The saved state of a player who has everything: about 6,700 values.</summary>
[MemoryDiagnoser]
public class SaveFileBenchmarks
{
    private const int Times = 100_000;

    private readonly string fullSave = Directory.CreateTempSubdirectory("save-").FullName;
    private TestGame game = null!;
    private DB_PrefInt[] cells = null!;
    private readonly string journal = Directory.CreateTempSubdirectory("journal-").FullName;
    private readonly Worker worker = new();
    private SettingsStore journaled = null!;

    [GlobalSetup]
    public void FillTheSave()
    {
        game = new TestGame();
        _ = game.App;
        cells = [.. DB_PlayerGameData.Ins.AllCells.OfType<DB_PrefInt>()];
        using var save = new SettingsStore(new FolderDisk(fullSave), _ => { });
        journaled = new SettingsStore(new FolderDisk(journal), _ => { }, worker);
        foreach (var cell in DB_PlayerGameData.Ins.AllCells)
        {
            save.Set("3U123456789" + cell.GetKeyName(), 123456);
            journaled.Set("3U123456789" + cell.GetKeyName(), 123456);
        }
        journaled.Flush();
    }

    [GlobalCleanup]
    public void Clean()
    {
        game.Dispose();
        journaled.Dispose();
        Directory.Delete(journal, recursive: true);
        Directory.Delete(fullSave, recursive: true);
    }

    [Benchmark]
    public long Read100000Cells()
    {
        long sum = 0;
        for (var i = 0; i < Times; i++)
            sum += cells[i % cells.Length].Value;
        return sum;
    }

    [Benchmark]
    public void Write100000Cells()
    {
        for (var i = 0; i < Times; i++)
            cells[i % cells.Length].Value = i;
    }

    [Benchmark]
    public void LoadAFullSave()
    {
        using var save = new SettingsStore(new FolderDisk(fullSave), _ => { });
    }

    /// <summary>The worker thread's load after a busy quarter second.</summary>
    [Benchmark]
    public void JournalTickWith200Changes()
    {
        for (var i = 0; i < 200; i++)
            journaled.Set(cells[i].GetKeyName(), i);
        worker.Tick();
    }

    /// <summary>Writes and syncs a full snapshot.</summary>
    [Benchmark]
    public bool WriteAFullSave()
    {
        journaled.Set("changed", 1);
        return journaled.Flush();
    }

    private sealed class Worker : TimeProvider, ITimer
    {
        public Action Tick { get; private set; } = () => { };

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
        {
            Tick = () => callback(state);
            return this;
        }

        public bool Change(TimeSpan dueTime, TimeSpan period) => true;

        public void Dispose() { }

        public ValueTask DisposeAsync() => ValueTask.CompletedTask;
    }
}
