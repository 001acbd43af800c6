/*
 * Drives a goblin by its distance ahead of the castle: each MoveAttack chooses between sprinting
 * and standing, and sets speed, animation and sweat to match.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>A goblin that never attacks: it sprints when the castle comes near, and pants when it is far ahead.</summary>
public sealed class BountyMonster : Enemy
{
    private const float PanicDistance = 5;
    private const float RestDistance = 10;
    private const float SprintSpeed = 5;
    private const float PantingSpeed = 3;

    [Wired]
    private SceneObject sweat = null!;

    public bool IsPanicking { get; private set; }

    public override void InitStatus()
    {
        base.InitStatus();
        // Cleared for each new use, or a goblin that starts between the two distances could sprint
        // from the state of its last life.
        IsPanicking = false;
    }

    protected override void MoveAttack()
    {
        var distance = Object.Position.X - Battlefield.Instance.castle.Object.Position.X;
        // Two limits keep it from flickering between states. At 5 or less it runs, at 10 or more
        // it rests, and between them it goes on as before: at 7 a runner still runs and a resting
        // one still rests.
        IsPanicking = distance <= PanicDistance || (IsPanicking && distance < RestDistance);
        Velocity = new Vector2(IsPanicking ? SprintSpeed : 0, 0);
        Figure.Loop(IsPanicking ? "run" : "tired");
        Figure.Speed = IsPanicking ? 1 : PantingSpeed;
        sweat.SetActive(!IsPanicking);
    }

    protected override void EndFight()
    {
        base.EndFight();
        sweat.SetActive(false);
    }
}
