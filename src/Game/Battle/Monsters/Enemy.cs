using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>
/// What every monster does on the field. A pooled monster starts each life with <see cref="InitStatus"/>; its timers
/// are plain fields, so a fight leaves no garbage.
/// </summary>
public partial class Enemy : Component
{
    protected const string Idle = "idle";
    protected const string Walk = "walk";
    protected const string Attack = "attack";

    private const float ChestShare = 0.45f;
    private const float BodyRadius = 0.4f;
    private const float ShadowAlpha = 0.5f;
    private const float UnitsPerPixel = 0.01f;

    /// <summary>As a share of the view's width.</summary>
    private const float RightmostWithRoom = 0.7f;

    [Wired]
    private SpriteView shadow = null!;

    [Wired(".")]
    private Collider enemyCollider = null!;

    [Wired]
    private HealthBar healthBar = null!;

    /// <summary>Just above the head; carries the damage numbers.</summary>
    [Wired]
    private SceneObject head = null!;

    [Wired]
    private Particles aura = null!;

    private string hitSound = "";
    private bool diesSilently;
    private float width = 1;
    private float height = 1;

    public static Vector2 EliteScale => new(2.7f);
    public static Vector2 StageBossScale => new(2.25f);

    [Wired(".")]
    public MonsterEntity monsterEntity { get; private set; } = null!;

    [Wired]
    public Skeleton Figure { get; private set; } = null!;

    /// <summary>Its health is shown on the boss bar.</summary>
    public bool isBoss { get; set; }

    /// <summary>
    /// Counts its lives, so that whoever kept a pooled monster can tell whether it is still the same.
    /// </summary>
    public int Life { get; private set; }

    /// <summary>Where shots aim.</summary>
    public Vector2 AimPoint => Object.ToWorld(new Vector2(0, height * ChestShare));
    public Vector2 HeadPoint => head.Position;

    /// <summary>Beside the chest, on the side with more room in the view.</summary>
    public Vector2 SidePoint =>
        Object.ToWorld(
            new Vector2(
                Object.Space!.ToView(Object.Position).X < RightmostWithRoom ? width / 2 : -width / 2,
                height / 2
            )
        );

    /// <summary>A building, or a part of a giant. It stays where it was put, also off the road.</summary>
    public virtual bool IsLarge => false;

    /// <summary>Where melee companions go to strike it.</summary>
    public virtual Vector2 MeleePoint => Object.Position;

    /// <summary>It is one of <see cref="Monsters.Living"/>, and does not feign its death.</summary>
    public bool IsTargetable { get; private set; }

    /// <summary>False while a boss walks in, and when the fight is over.</summary>
    public bool CanBeHit => enemyCollider.Enabled;

    /// <summary>Around <see cref="AimPoint"/>.</summary>
    public float HitRadius => BodyRadius * Math.Max(Object.LocalScale.X, height);

    public virtual void SetLook(MonsterEntry entry)
    {
        var data = Skeletons.Get(entry.Figure)!;
        Figure.Object.LocalScale = new Vector2(entry.Scale);
        var size = data.Size * UnitsPerPixel * Figure.Object.LocalScale;
        width = size.X;
        Figure.Data = data;
        height = data.Height * UnitsPerPixel * Figure.Object.LocalScale.Y;
        hitSound = entry.HitSound;
        diesSilently = entry.DiesSilently;
        monsterEntity.monster_Type = entry.Type;
        shadow.Size = new Vector2(0.25f + 0.55f * size.X, 0.18f);
        head.LocalPosition = new Vector2(0, height + 0.1f);
        enemyCollider.Offset = new Vector2(0, height * ChestShare);
    }

    /// <summary>Whether something round that moves from one point to the other hits the body.</summary>
    public bool IsOnWay(Vector2 from, Vector2 to, float radius)
    {
        var way = to - from;
        var body = AimPoint - from;
        var share = way == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(body, way) / way.LengthSquared(), 0, 1);
        return CanBeHit && Vector2.Distance(body, way * share) <= radius + HitRadius;
    }

    public void SetScale(Vector2 scale)
    {
        Object.LocalScale = scale;
        healthBar.Object.LocalScale = Vector2.One / scale; // all bars have one size
    }

    /// <summary>Begins a life, with the rank, flags and stats that the spawner has set before.</summary>
    public virtual void InitStatus()
    {
        Life++;
        ResetMovement();
        ResetReactions();
        ResetDeath();
        monsterEntity.ResetDeath();
        SetActiveCollider(true);
        healthBar.Object.SetActive(false);
        if (monsterEntity.monster_Rank is Monster_rank.Elite or Monster_rank.Boss)
            aura.Play();
        if (isBoss)
            BossHpBar.Instance.SetStatus(this);
        LeaveLists();
        AddToList();
        Monsters.OnField.Add(this);
        Monsters.OnAnyMonsterSpawned.Raise();
    }

    public void SetActiveCollider(bool on) => enemyCollider.Enabled = on;

    /// <summary>A monster that nobody attacks for a while still counts as one to be defeated.</summary>
    public void SetTargetable(bool on)
    {
        IsTargetable = on;
        SetActiveCollider(on);
    }

    public void AddToList()
    {
        IsTargetable = true;
        Monsters.Living.Add(this);
    }

    public void DeleteFromList()
    {
        IsTargetable = false;
        Monsters.Living.Remove(this);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        UpdateReactions();
        UpdateDeath();
        if (isMarching)
            March();
        Object.Position += Velocity * Time.Delta;
    }

    public override void OnDisable()
    {
        LeaveLists();
        aura.Stop(clear: true);
        base.OnDisable();
    }

    private void LeaveLists()
    {
        DeleteFromList();
        Monsters.OnField.Remove(this);
    }
}
