using Engine;

namespace Game.Screens;

/// <summary>Answers when the button goes down: a click's release would come too late for the timing bar.</summary>
public sealed class StrikeButton : Component, IPress
{
    public Signal Pressed { get; } = new();

    void IPress.OnDown(Pointer p) => Pressed.Raise();
}
