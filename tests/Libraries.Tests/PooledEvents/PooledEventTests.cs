using Engine.Tests;
using Xunit;

namespace Libraries.Tests.PooledEvents;

public sealed class PooledEventTests : IDisposable
{
    private readonly TestHost game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_event_calls_what_was_bound_last_until_it_is_disposed()
    {
        var hits = new List<int>();
        var hit = PooledEvent<int>.Create();
        hit.Invoke(1);
        hit.Bind(hits, static (_, _) => throw new InvalidOperationException());
        hit.Invoke(2);
        Assert.Same(hits, Assert.Single(game.Failures).About);

        hit.Bind(hits, static (into, value) => into.Add(value));
        hit.Invoke(3);
        hit.Invoke(4);
        hit.Dispose();
        hit.Invoke(5);

        Assert.Equal([3, 4], hits);
    }

    [Fact]
    public void A_disposed_copy_never_touches_the_next_owner()
    {
        var hits = new List<int>();
        var old = PooledEvent<int>.Create().Bind(hits, static (into, value) => into.Add(-value));
        var copy = old;
        old.Dispose();

        var next = PooledEvent<int>.Create().Bind(hits, static (into, value) => into.Add(value));
        copy.Dispose();
        copy.Invoke(1);
        var another = PooledEvent<int>.Create();
        another.Bind(hits, null);
        next.Invoke(2);

        Assert.Equal([2], hits);
    }

    [Fact]
    public void A_warm_event_leaves_no_garbage()
    {
        var hits = new int[1];
        Burst();
        Assert.Equal(1000, hits[0]);
        Assert.Equal(0, Garbage.Of(Burst));

        void Burst()
        {
            for (var i = 0; i < 1000; i++)
            {
                var hit = PooledEvent<int>.Create().Bind(hits, static (count, by) => count[0] += by);
                hit.Invoke(1);
                hit.Dispose();
            }
        }
    }
}
