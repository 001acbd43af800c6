/*
 * Times CloudDelta.AddTo after 200 integer cells have changed, and again after the whole CellCache
 * has been invalidated. Both benchmarks share one delta, which the setup has already run once, so
 * neither measures its very first call.
 */
using System.Text.Json.Nodes;
using BenchmarkDotNet.Attributes;
using Engine;
using Game;

namespace Benchmarks.Server;

/// <summary>What a cloud save takes of the frame in which it is asked for. The rest happens on other threads.</summary>
[MemoryDiagnoser]
public class SaveBenchmarks
{
    private const int Changes = 200;

    private readonly CloudDelta delta = new();
    private TestGame game = null!;
    private DB_PrefInt[] cells = null!;
    private int save = 1;

    [GlobalSetup]
    public void FillTheSave()
    {
        game = new TestGame();
        _ = game.App;
        QVGameSetting.Ins.i_cloud_save_all = 0;
        // The table must hold at least 200 integer cells, or WithAFewChanges would run past the
        // end of this array.
        cells = [.. DB_PlayerGameData.Ins.CellsOfTable(15).OfType<DB_PrefInt>()];
        delta.AddTo([], save, _ => true);
    }

    [GlobalCleanup]
    public void Clean() => game.Dispose();

    [Benchmark]
    public JsonObject WithAFewChanges()
    {
        for (var i = 0; i < Changes; i++)
        {
            cells[i].Value++;
        }
        var request = new JsonObject();
        // The setup used number 1, so measured calls count up from 2 and none repeats a number.
        delta.AddTo(request, ++save, _ => true);
        return request;
    }

    [Benchmark]
    public JsonObject TheFirstAfterALogin()
    {
        CellCache.Ins.InvalidateAll();
        var request = new JsonObject();
        delta.AddTo(request, ++save, _ => true);
        return request;
    }
}
