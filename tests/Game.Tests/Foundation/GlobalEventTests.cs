/*
 * Checks that GlobalEventModule calls listeners for their own event only, and stops once they are
 * removed or their owner is destroyed.
 */
using Engine;
using Xunit;

namespace Game.Tests.Foundation;

public sealed class GlobalEventTests
{
    [Fact]
    public void Listeners_hear_their_event_until_they_leave_or_end()
    {
        using var game = new TestGame();
        var first = new SceneObject("first").Add<Listener>();
        var second = new SceneObject("second").Add<Listener>();
        foreach (var listener in (Listener[])[first, second])
            GlobalEventModule.AddEvent(PlayerStat.OnStatChanged, listener.Hear, listener);

        GlobalEventModule.EmitEvent(PlayerStat.OnTempStatChanged);
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        first.Object.Destroy();
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        GlobalEventModule.RemoveEvent(PlayerStat.OnStatChanged, second.Hear);
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);

        // Neither counts OnTempStatChanged. The first hears one event and is then destroyed
        // without RemoveEvent; the second hears two and leaves before the last.
        Assert.Equal((1, 2), (first.Heard, second.Heard));
    }

    private sealed class Listener : Component
    {
        public int Heard { get; private set; }

        public void Hear() => Heard++;
    }
}
