using Engine;

namespace Game.Battle;

/// <summary>Three bars that open the damage meter: from the top castle level on, and not while it is open.</summary>
public sealed class MeterButton : Component
{
    [Wired]
    private DamageMeter damageMeter = null!;
    private bool isMeterOpen;

    public override void OnWake()
    {
        base.OnWake();
        damageMeter.Toggled.Add(Show, this);
        DB_PlayerGameData.Ins.castleLevel.reporter.Add(_ => Show(isMeterOpen), this);
        Show(isOpen: false);
    }

    public void Open() => damageMeter.OpenDamageMeter();

    private void Show(bool isOpen)
    {
        isMeterOpen = isOpen;
        Object.SetActive(!isOpen && CastleDatabase.CurLevel == CastleDatabase.MaxLevel);
    }
}
