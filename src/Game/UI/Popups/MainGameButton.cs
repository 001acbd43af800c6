using Engine;

namespace Game;

/// <summary>One of the six main buttons.</summary>
public sealed class MainGameButton : Component
{
    [Wired(".")]
    public Button Button { get; private set; } = null!;

    [Wired]
    public Image Lock { get; private set; } = null!;

    /// <summary>Plays when a flying icon reaches the button.</summary>
    [Wired]
    public Motion Motion { get; private set; } = null!;
}
