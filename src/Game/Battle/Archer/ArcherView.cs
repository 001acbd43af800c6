using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The archer's figure, dressed as the saved state says.</summary>
public sealed class ArcherView : Component
{
    private const string Aiming = "aiming";

    /// <summary>From the feet. It is no point of the figure, so that an animation changes no shot.</summary>
    private static readonly Vector2 BowOffset = new(0.34f, 0.52f);

    [Wired]
    private Skeleton figure = null!;

    [Wired]
    private Particles greatBow = null!;

    /// <summary>Where arrows leave.</summary>
    public Vector2 BowPoint => Object.Position + BowOffset;

    /// <summary>Where the beams of the great bow begin.</summary>
    public Vector2 GreatBowPoint => greatBow.Object.Position;

    public override void OnWake()
    {
        base.OnWake();
        var data = DB_PlayerGameData.Ins;
        foreach (var cell in (DB_PrefInt[])[data.playerGender, data.costumeNum, data.jobTier, data.weapon])
            cell.reporter.Add(_ => PlayerSkin(), this);
        GlobalEventModule.AddEvent(StageEvent.CastleFell, PlayRetire, this);
        GlobalEventModule.AddEvent(StageEvent.Restarted, PlayAiming, this);
    }

    public override void OnStart()
    {
        base.OnStart();
        PlayerSkin();
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        figure.Shift = figure.Object.ToLocal(Battlefield.Instance.castle.View.Deck);
    }

    public void PlayAttack() => figure.PlayOnce("attack", then: Aiming);

    public void PlayAiming() => figure.Play(Aiming, loop: true);

    public void PlayRetire() => figure.Play("retire", loop: false);

    /// <summary>A frozen archer keeps its pose.</summary>
    public void SetFrozen(bool on) => figure.Enabled = !on;

    /// <summary>A great copy of the worn bow appears before the archer for a moment.</summary>
    public void ShowGreatBow()
    {
        if (!SettingPopup.IsOnPlayerAtkEffect)
            return;
        greatBow.Sprite = Sprites.Get(Bows.InHand.Picture);
        greatBow.Play();
    }

    private void PlayerSkin() => ArcherLook.Dress(figure);
}
