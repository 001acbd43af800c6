using Engine;

namespace Game.Battle;

public sealed class RemainingPanel : Component
{
    [Wired]
    private Label count = null!;

    /// <summary>The panel goes when nobody is left.</summary>
    public void Show(int remaining)
    {
        Object.SetActive(remaining > 0);
        count.TermNumber("EnemyRemaining", remaining);
    }
}
