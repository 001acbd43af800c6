using System.Numerics;
using Engine;

namespace Game.Battle.Parade;

/// <summary>Where the parade takes place: who is on the field, and what happens between them. It knows no rule of combat.</summary>
public sealed class Stage : Component
{
    private const float Cruise = 0.75f,
        Brake = 1.6f;

    /// <summary>The castle stops for whoever is nearer than this, and shoots at nobody further away than that.</summary>
    private const float Safe = 7.4f,
        Range = 10.2f;

    /// <summary>Seconds from one sound of the fight to the next.</summary>
    private const double Quiet = 0.11;

    private readonly List<Monster> monsters = [];
    private readonly List<Layer> layers = [];

    [Wired]
    private Castle castle = null!;

    [Wired]
    private Archer archer = null!;

    [Wired]
    private Effects effects = null!;

    [Wired]
    private Companion[] companions = null!;

    [Wired]
    private Template monster = null!,
        boss = null!,
        damageText = null!;

    [Wired]
    private Template[] shots = null!;
    private ObjectPoolManager pools = null!;
    private int aim;
    private double nextSound;

    /// <summary>How fast the road rolls by, in units a second.</summary>
    public float Speed { get; private set; }

    /// <summary>The castle stands, whatever is ahead.</summary>
    public bool IsHalted { get; set; }
    public bool HasFever { get; set; }

    /// <summary>Just beyond what the camera sees on the right.</summary>
    public float Edge => Object.Get<World>()!.Camera.View.Right + 0.8f;
    public Effects Effects => effects;
    public Archer Archer => archer;
    public IReadOnlyList<Monster> Monsters => monsters;

    public Signal<(string Effect, double Amount)> Dealt { get; } = new();
    public Signal<Monster> Beaten { get; } = new();
    public Signal<Monster> Struck { get; } = new();

    public override void OnWake()
    {
        base.OnWake();
        pools = ObjectPoolManager.Instance;
        Object.InChildren(layers);
    }

    /// <summary>Sets the scene for a chapter, at once or as a change of scenery.</summary>
    public void Show(ParadeData.Chapter chapter, bool atOnce)
    {
        foreach (var layer in layers)
        {
            if (atOnce)
                layer.Show(chapter.Landscape);
            else
                layer.ChangeTo(chapter.Landscape);
        }
        castle.Become(this, chapter.Castle, atOnce);
        archer.Join(this, chapter.Look, atOnce);
        for (var i = 0; i < companions.Length; i++)
            companions[i].Join(this, chapter.Companions[i], atOnce ? 0 : 0.5f + i * 0.13f);
    }

    public Monster Bring(string name, string hit, float x, float lane, int lives)
    {
        var made = pools.GetInActiveObj<Monster>(monster, Object);
        made.Object.SetActive(true);
        made.Enter(this, name, hit, x, lane, lives);
        monsters.Add(made);
        return made;
    }

    public Boss BringBoss(string name, int lives)
    {
        var made = pools.GetInActiveObj<Boss>(boss, Object);
        made.Object.SetActive(true);
        made.Enter(this, name, "SFX/HitArmour", 10.2f, 0.1f, lives);
        made.Drop();
        monsters.Add(made);
        return made;
    }

    /// <summary>Somebody to shoot at: one of the nearest, in turn.</summary>
    public Monster? Foe()
    {
        aim++;
        Monster? first = null,
            second = null;
        foreach (var one in monsters)
        {
            if (!one.IsStanding || one.IsDoomed || one.X > Range)
                continue;
            if (first == null || one.X < first.X)
                (first, second) = (one, first);
            else if (second == null || one.X < second.X)
                second = one;
        }
        return aim % 3 == 0 ? second ?? first : first;
    }

    public void Shoot(string kind, Vector2 from, Monster at, float arc)
    {
        foreach (var template in shots)
        {
            if (template.Name == kind)
                pools.Get<Shot>(template, from).Fly(this, from, at, arc);
        }
    }

    public void Hit(Shot by, Monster foe)
    {
        effects.Play(by.Effect, foe.Heart);
        var critical = Dice.Float(0, 1) < 0.22f;
        var amount = Dice.Float(30, 60) * 1e9 * (critical ? 2.6 : 1);
        foe.Count(amount, critical);
        foe.Suffer(critical ? 2 : 1);
        Play(foe.Hit);
        Dealt.Raise((by.Effect, amount));
    }

    public DamageText Number() => pools.Get<DamageText>(damageText, Vector2.Zero);

    /// <summary>One of the many sounds of a fight. They are spaced, so that an hour of them is pleasant.</summary>
    public void Play(string sound)
    {
        if (Time.RealNow < nextSound)
            return;
        nextSound = Time.RealNow + Quiet;
        SoundManager.Instance.Play(sound, Define.Sound.BattleEffect);
    }

    public void Strike(Monster by)
    {
        Play("SFX/HitWood");
        castle.Shake();
        Struck.Raise(by);
    }

    public void Fell(Monster one)
    {
        effects.Play(one is Boss ? "Change" : "Fall", one.Heart);
        if (one is Boss)
            SoundManager.Instance.Play("SFX/BossDeath", Define.Sound.Effect);
        else
            Play("SFX/MonsterDeath");
        Beaten.Raise(one);
    }

    /// <summary>The whole field shakes.</summary>
    public void Land(Boss one)
    {
        effects.Play("Land", one.Object.Position);
        SoundManager.Instance.Play("SFX/Roar", Define.Sound.Effect);
        Object
            .Get<World>()!
            .Camera.Object.Shake(new Vector2(0.06f, 0.2f), 0.7f, options: new TweenOptions(Clock: Clock.Game));
    }

    public void Leave(Monster one)
    {
        monsters.Remove(one);
        Return(one);
    }

    public void Return(Component one) => pools.ReturnObject(one.Object);

    public override void OnUpdate()
    {
        base.OnUpdate();
        var free = !IsHalted;
        foreach (var one in monsters)
            free &= !one.IsStanding || one.X > Safe;
        Speed += Math.Clamp((free ? Cruise : 0) - Speed, -Brake * Time.Delta, Brake * 0.6f * Time.Delta);
        foreach (var layer in layers)
            layer.Roll(Speed * Time.Delta);
        castle.Roll(Speed);
    }
}
