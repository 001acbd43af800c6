using Engine;

namespace Game.Battle;

/// <summary>Three bars that open the damage meter: from the top castle level on, and not while it is open.</summary>
public sealed class MeterButton : Component
{
    [Wired]
    private DamageMeter damageMeter = null!;

    public override void OnWake()
    {
        base.OnWake();
        damageMeter.Toggled.Add(ShowOrHide, this);
        DB_PlayerGameData.Ins.castleLevel.reporter.Add(_ => ShowOrHide(), this);
        ShowOrHide();
    }

    public void Open() => damageMeter.OpenDamageMeter();

    private void ShowOrHide() =>
        Object.SetActive(!damageMeter.IsOpen && CastleDatabase.CurLevel == CastleDatabase.MaxLevel);
}
