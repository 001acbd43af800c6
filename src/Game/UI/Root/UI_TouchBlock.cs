using Engine;

namespace Game;

/// <summary>Blocks pointer and keyboard input to everything behind it while active.</summary>
public sealed class UI_TouchBlock : Component
{
    private float? left;

    /// <summary>Blocks for this many real seconds, as the game may be stopped meanwhile; 0 unblocks.</summary>
    public void Show(float seconds)
    {
        left = seconds;
        Object.SetActive(seconds != 0);
    }

    public void Dismiss() => Show(0);

    public override void OnUpdate()
    {
        base.OnUpdate();
        if ((left -= Time.RealDelta) < 0)
            Dismiss();
    }
}
