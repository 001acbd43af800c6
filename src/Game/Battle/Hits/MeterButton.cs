using Engine;

namespace Game.Battle;

/// <summary>Three bars that open the damage meter, and hide while it is open.</summary>
public sealed class MeterButton : Component
{
    [Wired]
    private DamageMeter damageMeter = null!;

    public override void OnWake()
    {
        base.OnWake();
        damageMeter.Toggled.Add(open => Object.SetActive(!open), this);
    }

    public void Open() => damageMeter.OpenDamageMeter();
}
