/*
 * Checks that the save holds either nothing or the whole of a summon when the process dies.
 * KillAndRestart takes a different path in each process: the parent starts its own executable for
 * the current test method and passes a folder in an environment variable, while the child finds
 * that variable, plays and ends in Kill. The two share only that folder, with the save and
 * expected.txt in it. The parent then logs in on the same save and compares its Progress with the
 * file.
 */
using System.Diagnostics;
using Engine;
using Game.Screens;
using Game.Tests.Server;
using Xunit;

namespace Game.Tests;

/// <summary>Each case starts itself again as a child process, which summons and is killed on the way.</summary>
public sealed class SummonKillTests
{
    private const string FolderVariable = "TARNWICKELLO_KILLED_FOLDER";
    private const int Tickets = 25;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>
    /// Puts the tickets, the count of drawn numbers and each companion's copies into one text,
    /// which the child can write to a file and the parent can compare in one step.
    /// </summary>
    private static string Progress =>
        $"{Data.zirerNormalTicket.Value} tickets, {Data.zirerSummonSeed.Count.Value} numbers drawn, "
        + string.Join(' ', Data.zirerEvolution.Select(cell => cell.Value));

    [Fact]
    public void A_game_killed_between_two_draws_has_paid_nothing() =>
        KillAndRestart(
            Tickets,
            (game, folder) =>
            {
                // Taken before the tap, because the handler runs in the middle of the summon, when
                // the values in memory may already have changed.
                var before = Progress;
                GlobalEventModule.AddEvent(
                    ZirerEvent.Received,
                    () =>
                    {
                        Thread.Sleep(600); // the store's timer comes round
                        Kill(folder, before);
                    },
                    null
                );
                game.Tap("tenButton");
                game.Seconds(5);
            }
        );

    [Fact]
    public void A_game_killed_at_its_first_card_keeps_all_ten() =>
        KillAndRestart(
            Tickets - 10,
            (game, folder) =>
            {
                var stage = game.Get<SummonStage>();
                game.Tap("tenButton");
                game.Until(() => stage.IsShown);
                // Progress is read after the summon this time: the tickets are down by ten, and
                // the save must already agree although the cards have only begun.
                Kill(folder, Progress);
            }
        );

    private static void KillAndRestart(int ticketsLeft, Action<TestGame, string> summon)
    {
        // Only the child has this variable. Its summon is expected to end the process; if it
        // returns, no expected.txt is written and the parent fails with the child's output.
        if (Environment.GetEnvironmentVariable(FolderVariable) is { } given)
        {
            summon(OpenBanner(given), given);
            return;
        }
        var folder = Directory.CreateTempSubdirectory("killed-").FullName;
        var method = $"*.{TestContext.Current.TestMethod!.MethodName}";
        using var child = Process.Start(
            new ProcessStartInfo(Environment.ProcessPath!, ["-method", method])
            {
                RedirectStandardOutput = true,
                Environment = { [FolderVariable] = folder, ["TMPDIR"] = folder }, // it cannot clean up
            }
        )!;
        // Reads to the end before waiting, since a child that fills the redirected pipe would
        // block and never exit.
        var output = child.StandardOutput.ReadToEnd();
        child.WaitForExit();

        using var server = new TestServer(folder);
        Assert.True(File.Exists(ExpectedFile(folder)), output);
        using var game = server.Play();
        TestServer.LogIn(game);
        Assert.Equal(File.ReadAllText(ExpectedFile(folder)), Progress);
        Assert.Equal(ticketsLeft, Data.zirerNormalTicket.Value);
    }

    private static TestGame OpenBanner(string folder)
    {
        var game = new TestServer(folder).Play(scene: SceneNames.Battle);
        TestServer.LogIn(game);
        (Data.nowQuestNum.Value, Data.zirerNormalTicket.Value, Data.onSkipGachaZirer.Value) = (200, Tickets, 1);
        game.Open(new SummonPopupArgs(SummonBlock.Companions));
        // Writes the prepared state out, so that the save to compare with starts from the 25
        // tickets.
        SaveFile.Values.Flush();
        return game;
    }

    private static void Kill(string folder, string expected)
    {
        // The file has to be complete first, because nothing after Kill runs, not even a finally
        // block or Dispose.
        File.WriteAllText(ExpectedFile(folder), expected);
        Process.GetCurrentProcess().Kill();
    }

    private static string ExpectedFile(string folder) => Path.Combine(folder, "expected.txt");
}
