using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>
/// Every projectile of the player's side. Its template says how it flies, how long it lives and what it spawns; a
/// pooled copy starts each flight with <see cref="Move_arrow"/>.
/// </summary>
public sealed partial class Arrow : Component
{
    private const float MultiIntervalSeconds = 0.06f;

    [Wired]
    private SceneObject? look;

    [Wired]
    private Trail? trail;

    /// <summary>Joins a link of a chain, a bounce or a follow-up to where it came from.</summary>
    [Wired]
    private Line? lineTrace;

    private Template template = null!;
    private Launch launch;
    private EnemyRef target;
    private double launchTime;
    private double? multiTime;
    private double nextAddShot;

    public AttackType attackType { get; set; }

    [Names("sound")]
    public string sound { get; set; } = "";

    /// <summary>Its lifetime in seconds.</summary>
    public float continueTime { get; set; } = 2;

    /// <summary>For how many seconds its contacts count; 0 for its whole life.</summary>
    public float continueAttackTime { get; set; }

    /// <summary>Fired at launch, or at the end of a back-step.</summary>
    public Template? startEffArrow { get; set; }

    /// <summary>Fired at a hit, on landing and at the end of its life.</summary>
    public Template? endEffArrow { get; set; }

    /// <summary>The arrow of its chain links, follow-ups and repeated shots.</summary>
    public Template? addShotArrow { get; set; }

    /// <summary>Seconds between repeated shots of <see cref="addShotArrow"/>; 0 for none.</summary>
    public float addShotArrowDelay { get; set; }

    /// <summary>How many follow-up arrows leave the bow behind it.</summary>
    public int multi { get; set; }

    /// <summary>Its trail takes the colour of the equipped bow's grade.</summary>
    public bool hasBowTrail { get; set; }

    /// <summary>Null once the monster has died or left, also when the pool has handed it out again.</summary>
    public Enemy? Target => target.Living;

    private float Age => (float)(Time.Now - launchTime);

    /// <summary>Ends it without any effect, and gives it back to the pool.</summary>
    public void ResetArrow() => FadingTrail.Return(Object, trail);

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (moveType == ArrowMotion.Homing && backStep == null)
            HomeAndHit();
        else
        {
            var from = Object.Position;
            Fly();
            HitAlong(from, Object.Position);
        }
        if (!IsLive)
            return;
        TraceLine();
        SpawnFollowers();
        if (hasLanded && launch.Cast is { } cast)
            LandOnGround(cast);
        else if (Age >= continueTime)
            Expire();
        else if (CameraController.HasLeftView(Object.Position))
            ResetArrow();
    }

    public override void OnDisable()
    {
        if (AttackSystem.HasInstance)
            AttackSystem.Instance.arrow_list.Remove(this);
        base.OnDisable();
    }

    internal void Move_arrow(Template from, Enemy? at, Vector2 aimPoint, in Launch how)
    {
        template = from;
        launch = how;
        launchTime = Time.Now;
        multiTime = launch.MultiCount < multi && launch.ChainCount == 0 ? Time.Now + MultiIntervalSeconds : null;
        nextAddShot = Time.Now + addShotArrowDelay;
        Aim(at);
        ResetHits();
        Object.LocalScale = new Vector2(launch.Scale ?? 1);
        StartFlight(aimPoint);
        TraceLine();
        look?.SetActive(SettingPopup.IsOnPlayerAtkEffect);
        trail?.Clear();
        if (hasBowTrail)
            trail?.Color = BowArrows.TrailColor;
        if (sound != "")
            SoundManager.Instance.Play(sound, Define.Sound.BattleEffect);
        if (randomBack <= 0 && Target != null && !launch.IsBounce)
            Spawn(startEffArrow, Target);
    }

    private void Aim(Enemy? at) => target = new EnemyRef(at);

    private void Spawn(Template? arrow, Enemy? at)
    {
        if (arrow != null)
            AttackSystem.Instance.Fire(arrow, Object.Position, at);
    }

    private void SpawnFollowers()
    {
        if (Time.Now >= multiTime)
        {
            multiTime = null;
            var system = AttackSystem.Instance;
            var next = new Launch { MultiCount = launch.MultiCount + 1 };
            if (system.closeEnemy is { } nearest)
                system.Fire(addShotArrow ?? template, Battlefield.Instance.player.View.BowPoint, nearest, next);
        }
        if (addShotArrowDelay > 0 && Time.Now >= nextAddShot)
        {
            nextAddShot = Time.Now + addShotArrowDelay;
            Spawn(addShotArrow, Target);
        }
    }

    private void TraceLine()
    {
        var isLinked = launch.IsBounce || launch.ChainCount > 0 || launch.MultiCount > 0;
        lineTrace?.Points[0] = isLinked ? Object.ToLocal(origin) : Vector2.Zero;
    }

    private void LandOnGround(Cast cast)
    {
        var place = AttackSystem.ClampToArea(Object.Position);
        ResetArrow();
        SkillCaster.Instance.Land(cast, null, place);
    }

    private void Expire()
    {
        Bounce(from: null);
        Spawn(endEffArrow, Target);
        ResetArrow();
    }
}
