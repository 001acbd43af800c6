using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The enemy of a conquest battle. It stands, and fires at the player's castle from any distance.</summary>
public sealed class ConquestMonsterCastle : Enemy
{
    private const float CollapseSeconds = 0.5f;
    private const float FadeSeconds = 1;

    /// <summary>Everybody shoots at it, and without a pause it would flicker.</summary>
    private const float FlashIntervalSeconds = 0.5f;

    [Wired]
    private float attackDelay = 1;

    [Wired]
    private SceneObject gate = null!;

    [Wired]
    private Template deadEffect = null!;
    private double nextShotTime;
    private double nextFlashTime;

    public override bool IsLarge => true;
    public override Vector2 MeleePoint => gate.Position;

    protected override void MoveAttack()
    {
        if (Time.Now < nextShotTime)
            return;
        nextShotTime = Time.Now + attackDelay;
        Launch(isRanged: true);
    }

    protected override bool AllowFlash()
    {
        if (Time.Now < nextFlashTime)
            return false;
        nextFlashTime = Time.Now + FlashIntervalSeconds;
        return true;
    }

    internal override void Dead()
    {
        DeleteFromList();
        SoundManager.Instance.Play("SFX/CastleDestroy", Define.Sound.BattleEffect);
        SharedEffects.Instance.Play(deadEffect, AimPoint);
        Play("dead", loop: false);
        BeginDissolve(CollapseSeconds, FadeSeconds);
    }
}
