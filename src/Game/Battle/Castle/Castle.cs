using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>
/// The castle on the field. It rolls by moving the battlefield's root, which carries all that travels with it.
/// </summary>
public sealed class Castle : Component
{
    private const float Acceleration = 2;
    private const float MinSpeed = 0.01f;
    private const float DungeonSpeed = 1;
    private const float BountySpeed = 2.5f;
    private const float HaltDistance = 2.5f;
    private const float HaltDistancePerLevel = 0.2f;

    /// <summary>Where the battlefield's root stands at home.</summary>
    public static readonly Vector2 CastlePosOrigin = new(-5.5f, 0.5f);

    [Wired]
    private SceneObject aim = null!;

    private float runSpeed;
    private bool canMove;
    private bool movesCamera;

    [Wired(".")]
    public PlayerEntity Entity { get; private set; } = null!;

    [Wired]
    public CastleView View { get; private set; } = null!;

    /// <summary>What monsters measure their distance to, and shoot at.</summary>
    public Vector2 AimPoint => aim.Position;

    /// <summary>In units a second; 0 while a tween moves it.</summary>
    public float CurrentSpeed { get; private set; }
    public bool IsMoving => CurrentSpeed > MinSpeed;

    private static SceneObject Root => Battlefield.Instance.MoveObject;

    private static float RootX
    {
        get => Root.Position.X;
        set => Root.Position = Root.Position with { X = value };
    }

    /// <summary>Rolls at the speed of the running dungeon, or brakes.</summary>
    public void SetMoveState(bool state) =>
        SetMoveState(
            state,
            StageManager.Instance.sp_Stage_Type switch
            {
                Sp_stage_type.Infiltration or Sp_stage_type.Front => DungeonSpeed,
                Sp_stage_type.Bounty => BountySpeed,
                _ => runSpeed,
            }
        );

    public void SetMoveState(bool state, float speed)
    {
        canMove = state;
        runSpeed = state ? speed : 0;
    }

    public void StopMoveImmediate()
    {
        SetMoveState(false, 0);
        CurrentSpeed = 0;
    }

    public void SetMoveCamera(bool follows) => movesCamera = follows;

    public void StartMoveFromX(float startX, bool moveCamera)
    {
        StopMoveImmediate();
        Place(startX, moveCamera ? startX - CastlePosOrigin.X : null);
        movesCamera = moveCamera;
        SetMoveState(true);
    }

    /// <summary>Speeds up, rolls on with the camera, and brakes so that it comes to rest after the distance.</summary>
    public async Task MoveForwardSmooth(float distance, float speed, CancellationToken ct)
    {
        var endX = RootX + distance;
        CurrentSpeed = 0;
        movesCamera = true;
        SetMoveState(true, speed);
        await Frames.Until(() => endX - RootX <= CurrentSpeed * CurrentSpeed / (2 * Acceleration), ct);
        SetMoveState(false, 0);
        await Frames.Until(() => !IsMoving, ct);
    }

    /// <summary>Rolls in to its home. If the camera comes along, it ends at 0 when the castle arrives.</summary>
    public Task EnterToOriginSmooth(CastleEntrance entrance, CancellationToken ct)
    {
        var (startX, seconds, withCamera) = entrance;
        StopMoveImmediate();
        movesCamera = withCamera;
        Move(startX);
        return Tween
            .Value(Object, startX, CastlePosOrigin.X, seconds, Move, new TweenOptions(Ease.InOutSine, Clock.Game))
            .Finished(ct);

        void Move(float x) => Place(x, withCamera ? x - CastlePosOrigin.X : null);
    }

    public void ResetCameraPosition()
    {
        Root.LocalPosition = CastlePosOrigin;
        CameraController.SetPosition(Vector2.Zero);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        var target = canMove && !IsBlocked() ? runSpeed : 0;
        var step = Acceleration * Time.Delta;
        CurrentSpeed = Math.Clamp(target, CurrentSpeed - step, CurrentSpeed + step);
        if (!IsMoving)
            return;
        var distance = CurrentSpeed * Time.Delta;
        Place(RootX + distance, movesCamera ? CameraController.Position.X + distance : null);
    }

    private static void Place(float x, float? cameraX)
    {
        RootX = x;
        if (cameraX is { } at)
            CameraController.SetPosition(CameraController.Position with { X = at });
    }

    /// <summary>
    /// The castle halts for the nearest monster once that is about to attack. It never does in a bounty hunt, nor in a
    /// transition, where nobody shoots and it would wait for ever.
    /// </summary>
    private static bool IsBlocked()
    {
        if (StageManager.Instance is { sp_Stage_Type: Sp_stage_type.Bounty } or { IsFading: true })
            return false;
        Enemy? nearest = null;
        foreach (var enemy in Monsters.Living)
            if (nearest == null || enemy.disTarget < nearest.disTarget)
                nearest = enemy;
        return nearest != null
            && Vector2.Distance(Root.Position, nearest.Object.Position)
                <= nearest.monsterEntity.Stats.Final(StatString.AttackRange)
                    + HaltDistance
                    + HaltDistancePerLevel * CastleDatabase.CurLevel;
    }
}
