using Engine;
using Libraries;

namespace Game;

/// <summary>Sends its pooled object back some seconds after it was last switched on, even if it was switched off meanwhile.</summary>
public sealed class AutoObjectReturn : Component
{
    private readonly CountdownTimer timer = new(0);

    [Wired]
    private float continueTimer = 3;
    private PoolObjSet set = null!;
    private int use;

    public override void OnWake()
    {
        base.OnWake();
        set = Object.GetOrAdd<PoolObjSet>();
        timer.OnTimerFinished = () =>
        {
            if (set.Use == use)
                set.ReturnToPool();
        };
    }

    public override void OnEnable()
    {
        base.OnEnable();
        use = set.Use;
        timer.Reset(continueTimer);
        timer.Start();
    }

    public override void OnDestroy()
    {
        timer.Dispose();
        base.OnDestroy();
    }
}
