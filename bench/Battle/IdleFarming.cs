using System.Diagnostics;
using Engine;
using Game;
using Game.Tests;

namespace Benchmarks.Battle;

/// <summary>What an hour of a veteran's idle farming costs, and what the frame rate does to the kills.</summary>
internal static class IdleFarming
{
    private const int StretchMinutes = 10;

    public static void Run()
    {
        using (var game = new TestGame(Players.Veteran))
        {
            var clock = Stopwatch.StartNew();
            for (var minutes = StretchMinutes; minutes <= 60; minutes += StretchMinutes)
            {
                game.Seconds(StretchMinutes * 60);
                var megabytes = GC.GetTotalMemory(forceFullCollection: true) / 1e6;
                Console.WriteLine(
                    $"{minutes} minutes in {clock.Elapsed.TotalSeconds:0.0} s, {megabytes:0.0} MB of objects"
                );
            }
        }
        foreach (var stepsPerSecond in (int[])[30, 60, 144])
        {
            using var game = new TestGame(Players.Veteran);
            var kills = DB_PlayerGameData.Ins.allKillCount;
            var before = kills.Value;
            game.Frames(StretchMinutes * 60 * stepsPerSecond, 1f / stepsPerSecond);
            Console.WriteLine(
                $"{stepsPerSecond} steps a second: {(kills.Value - before) / StretchMinutes} kills a minute"
            );
        }
    }
}
