using Engine;
using Libraries;

namespace Game;

/// <summary>
/// Returns its object to the pool some seconds after the last activation, even if it was deactivated meanwhile.
/// </summary>
public sealed class AutoObjectReturn : Component
{
    private readonly CountdownTimer timer = new(0);

    [Wired]
    private float continueTimer = 3;
    private PoolObjSet set = null!;
    private int takeCount;

    public override void OnWake()
    {
        base.OnWake();
        set = Object.GetOrAdd<PoolObjSet>();
        timer.OnTimerFinished = () =>
        {
            if (set.TakeCount == takeCount)
                set.ReturnToPool();
        };
    }

    public override void OnEnable()
    {
        base.OnEnable();
        takeCount = set.TakeCount;
        timer.Reset(continueTimer);
        timer.Start();
    }

    public override void OnDestroy()
    {
        timer.Dispose();
        base.OnDestroy();
    }
}
