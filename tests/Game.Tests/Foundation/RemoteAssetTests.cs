/*
 * Checks how remote asset slots load, keep and release what they hold. A slot has one asset at a
 * time, a slot array has one for each position, and RemoteAssetManager.ReleaseAll empties them
 * from outside. Packs.Faults makes a chosen load stall or fail, and the asynchronous test records
 * its answers in order of arrival.
 */
using Engine;
using Xunit;

namespace Game.Tests.Foundation;

public sealed class RemoteAssetTests : IDisposable
{
    private readonly ContentFolder content = new(
        """
        == data/Picture/a.json
        {}
        == data/Picture/b.json
        {}
        == data/Picture/c.json
        {}
        """
    );
    private readonly TestGame game;
    private readonly AssetRef<Picture> a = new("a");
    private readonly AssetRef<Picture> b = new("b");
    private readonly AssetRef<Picture> c = new("c");

    public RemoteAssetTests() => game = content.Start();

    public void Dispose()
    {
        game.Dispose();
        content.Dispose();
    }

    public sealed class Picture;

    [Fact]
    public void A_slot_holds_one_load_at_a_time()
    {
        var slot = new RemoteAssetSlot<Picture>();
        var first = slot.LoadSync(a);
        Assert.NotNull(first);
        Assert.Same(first, slot.LoadSync(a));
        Assert.NotSame(first, slot.LoadSync(b));
        Assert.NotSame(first, slot.LoadSync(a)); // it was given back, so it is loaded anew

        // An empty reference yields null and also empties the slot.
        Assert.Null(slot.LoadSync(new("")));
        Assert.Null(slot.Cached);
        slot.LoadSync(a);
        RemoteAssetManager.Instance.ReleaseAll();
        Assert.Null(slot.Cached);
    }

    [Fact]
    public void The_latest_request_wins()
    {
        var slot = new RemoteAssetSlot<Picture>();
        var screen = new SceneObject("screen");
        var answers = new List<string>();
        Packs.Faults.Stalls = id => id == "a";
        Load(a);
        Load(b);
        // Asking for b ends the stalled request for a at once with null, before any frame has run.
        Assert.Equal(["no a"], answers);
        game.Frames();
        Assert.Equal(["no a", "b"], answers);

        Load(a);
        game.Seconds(20);
        // A stalled load gives no answer by itself, even after 20 seconds. It takes ReleaseAll, or
        // the end of the screen whose Life was passed, to finish it.
        Assert.Equal(2, answers.Count);
        RemoteAssetManager.Instance.ReleaseAll();
        Load(a);
        screen.Destroy();
        Assert.Equal(["no a", "no a"], answers[2..]);

        // Load passes screen.Life, which ended with the old screen, so further loads need a new
        // one.
        screen = new SceneObject("screen");
        Packs.Faults.Fails = id => id == "c";
        Load(c);
        game.Frames();
        Assert.Equal("no c", answers[^1]);
        // A failure is not remembered: the same reference loads once the fault is gone.
        Packs.Faults.Fails = _ => false;
        Load(c);
        game.Frames();
        Assert.Equal("c", answers[^1]);

        async void Load(AssetRef<Picture> picture) =>
            answers.Add(await slot.LoadAsync(picture, screen.Life) == null ? $"no {picture}" : $"{picture}");
    }

    [Fact]
    public void A_list_keeps_what_stays_in_its_place()
    {
        var slots = new RemoteAssetSlotArray<Picture>();
        AssetRef<Picture>?[] list = [a, null, c];
        var first = slots.LoadSync(list)!;
        Assert.Equal([true, false, true], first.Select(picture => picture != null));
        Assert.Same(first, slots.LoadSync(list));
        // Position 0 still asks for a and keeps its object, although the list got shorter and
        // position 1 changed.
        Assert.Same(first[0], slots.LoadSync([a, b])![0]);

        RemoteAssetManager.Instance.ReleaseAll();
        Assert.NotSame(first[0], slots.LoadSync([a])![0]);
        // An empty list gives null, not an empty array.
        Assert.Null(slots.LoadSync([]));
    }
}
