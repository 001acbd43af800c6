using Engine;

namespace Game;

/// <summary>Deactivates its object some seconds after each activation, pooled or not.</summary>
public sealed class AutoFalse : Component
{
    [Wired]
    private float continueTimer = 3;
    private float left;

    public override void OnEnable()
    {
        base.OnEnable();
        left = continueTimer;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        left -= Time.Delta;
        if (left <= 0)
            Object.SetActive(false);
    }
}
