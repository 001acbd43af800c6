/*
 * Pins down how a signal runs when its listeners change the list or raise it again midway, and
 * that it lets go of listeners whose owner is destroyed.
 */
using System.Runtime.CompilerServices;
using Xunit;

namespace Engine.Tests.Core;

public class SignalTests
{
    [Fact]
    public void Listeners_may_come_go_and_raise_again_while_they_run()
    {
        using var game = new TestGame();
        var signal = new Signal<int>();
        var log = new List<string>();
        void Second(int value)
        {
            log.Add($"second {value}");
            // Off the list, Second misses the nested raise of 2. Added again it stands at the end,
            // without a second turn in the same raise, so 3 reaches it last.
            signal.Remove(Second);
            if (value == 1)
                signal.Raise(2);
            signal.Add(Second);
        }
        signal.Add(value => log.Add($"first {value}"));
        signal.Add(Second);
        signal.Add(value => log.Add($"third {value}"));
        signal.Raise(1);
        signal.Raise(3);
        Assert.Equal(["first 1", "second 1", "first 2", "third 2", "third 1", "first 3", "third 3", "second 3"], log);
    }

    [Fact]
    public void A_signal_that_is_never_raised_keeps_no_destroyed_listeners()
    {
        using var game = new TestGame();
        var signal = new Signal();
        var first = Listen(signal);
        for (var i = 0; i < 20; i++)
            Listen(signal);
        game.Frames(2);
        GC.Collect();
        Assert.False(first.IsAlive);
    }

    /// <summary>
    /// Inlined, the local reference could live on in the caller's frame and keep the object from
    /// being collected.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference Listen(Signal to)
    {
        var thing = new SceneObject("thing");
        to.Add(() => thing.Name = "heard", thing);
        thing.Destroy();
        return new WeakReference(thing);
    }
}
