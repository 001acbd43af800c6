/*
 * Drives pack downloads with the faults that Packs.Faults can simulate: slow or stalled transfer,
 * waiting for Wi-Fi and failure by key. Run starts the work on a component, lets game time pass
 * and returns how far it came. Work that has not finished by then stays alive, so later steps of a
 * test can change the faults and move the same download on.
 */
using Engine;
using Xunit;

public sealed class PackTests : IDisposable
{
    /// <summary>
    /// With two dollar signs only double braces are filled in, so the JSON keeps its single ones.
    /// The tune has 1000 characters, which gives the Music pack a size that the download times
    /// below rely on.
    /// </summary>
    private readonly ContentFolder content = new(
        $$"""
        == data/PackList.json
        { "packs": { "Music": ["sounds"], "Stage": ["templates/scenes"] } }
        == sounds/tune
        {{new string('-', 1000)}}
        == data/names
        # sprite
        lamp
        # term
        Lamp
        == scenes/Stage.xml
        <Template />
        """
    );

    public void Dispose() => content.Dispose();

    private sealed class Loader : Component;

    /// <summary>
    /// Returns "waits" if the work is still going after the given game seconds, "done" if it ended,
    /// or the type name of its exception. Cancellation is not caught here and so is never reported
    /// as a result.
    /// </summary>
    private static string Run(TestGame game, Func<CancellationToken, Task> work, float seconds = 20)
    {
        var result = "waits";
        new SceneObject("loader")
            .Add<Loader>()
            .Run(async ct =>
            {
                try
                {
                    await work(ct);
                    result = "done";
                }
                catch (Exception failure) when (failure is not OperationCanceledException)
                {
                    result = failure.GetType().Name;
                }
            });
        game.Seconds(seconds);
        return result;
    }

    [Fact]
    public void A_broken_download_goes_on_where_it_stopped()
    {
        using var game = content.Start();
        var states = new List<PackState>();
        void Tell(PackProgress p) => states.Add(p.State);
        // At 100 bytes a second the 1000 bytes take about 10 s: after 4 s some 600 are missing,
        // and the 7 s given to the second download are enough for the rest. Starting again from
        // nothing would not be.
        Packs.Faults.BytesPerSecond = 100;
        Packs.Faults.WaitsForWifi = true;
        Assert.Equal("waits", Run(game, ct => Packs.Download("Music", Tell, ct), 1));
        Assert.Equal(PackState.WaitingForWifi, Packs.State("Music"));
        Packs.Faults.WaitsForWifi = false;
        game.Seconds(4);
        Assert.Equal(PackState.Downloading, Packs.State("Music"));
        Packs.Faults.Fails = key => key == "Music";
        game.Frames(2);
        Assert.Equal(PackState.Failed, Packs.State("Music"));
        Packs.Faults.Fails = _ => false;

        long missing = 0;
        Run(game, async ct => missing = await Packs.Missing("Music", ct), 1);
        Assert.InRange(missing, 550, 650);
        Assert.Equal("done", Run(game, ct => Packs.Download("Music", Tell, ct), 7));
        // Progress is told repeatedly in the same state, so runs of equal states are folded into
        // one before comparing.
        Assert.Equal(
            [
                PackState.Pending,
                PackState.WaitingForWifi,
                PackState.Downloading,
                PackState.Failed,
                PackState.Pending,
                PackState.Downloading,
                PackState.Transferring,
                PackState.Completed,
            ],
            states.Where((s, i) => i == 0 || states[i - 1] != s)
        );
    }

    [Fact]
    public void Unknown_keys_time_outs_and_failures_are_told_apart()
    {
        using var game = content.Start();
        // Bundles may take 600 s, other requests 15 s. Within the 20 s that Run lets pass, a
        // stalled Missing therefore times out while a stalled Download still waits.
        Packs.TimeOut = address => address.EndsWith(".bundle", StringComparison.Ordinal) ? 600 : 15;
        Assert.Equal("MissingKeyException", Run(game, ct => Packs.Missing("Nothing", ct)));
        // Only "lamp" stands under the sprite heading; "Lamp" is a term and "sprite" the heading
        // itself.
        Assert.Equal((true, false, false), (Packs.Has("lamp"), Packs.Has("Lamp"), Packs.Has("sprite")));
        Packs.Faults.Stalls = key => key == "Music";
        Assert.Equal("TimeoutException", Run(game, ct => Packs.Missing("Music", ct)));
        Assert.Equal("waits", Run(game, ct => Packs.Download("Music", _ => { }, ct)));
        Packs.Faults.Fails = key => key == "";
        Assert.Equal("IOException", Run(game, Packs.Open));
    }

    [Fact]
    public void A_scene_waits_for_its_pack()
    {
        using var game = content.Start();
        Packs.Faults.Fails = _ => true;
        Assert.Equal("IOException", Run(game, _ => Scenes.Load("Stage")));
        Assert.Equal("", Scenes.Name);
        // The same call has to succeed now, so a failed load must not be remembered.
        Packs.Faults.Fails = _ => false;
        Run(game, _ => Scenes.Load("Stage"));
        Assert.Equal("Stage", Scenes.Name);
    }
}
