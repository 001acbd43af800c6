using Engine;

namespace Game;

/// <summary>Sends its pooled object back some seconds after each time it was switched on.</summary>
public sealed class AutoObjectReturn : Component
{
    [Wired] private float continueTimer = 3;

    public override void OnEnable()
    {
        base.OnEnable();
        ObjectPoolManager.Instance.AutoReturn(Object, continueTimer);
    }
}
