using System.Numerics;
using Engine;

namespace Game.Battle.Parade;

/// <summary>Flies in an arc to whom it is meant for. Where nobody stands any more it sticks in the road.</summary>
public sealed class Shot : Component
{
    private const float Stuck = 1.2f;

    [Wired(".")]
    private SpriteView picture = null!;

    /// <summary>Units a second.</summary>
    [Wired]
    private float speed = 10;

    /// <summary>Degrees a second; without, it points where it flies.</summary>
    [Wired]
    private float spin;

    /// <summary>What it does where it strikes.</summary>
    [Wired]
    private string effect = "Arrow";

    /// <summary>Stays in the road when it has missed.</summary>
    [Wired]
    private bool sticks;

    private Stage stage = null!;
    private Monster? foe;
    private Vector2 from,
        to,
        place;
    private float arc,
        seconds,
        age;
    private bool lies;

    public string Effect => effect;

    public override void OnWake()
    {
        base.OnWake();
        Enabled = false;
    }

    public void Fly(Stage on, Vector2 from, Monster at, float arc)
    {
        (stage, foe, this.from, place, this.arc, age, lies, Enabled) = (on, at, from, from, arc, 0, false, true);
        to = at.Heart;
        at.Coming++;
        seconds = MathF.Max(0.15f, Vector2.Distance(from, to) / speed);
        picture.Color = picture.Color with { A = 1 };
        Move();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        age += Time.Delta;
        if (lies)
            Lie();
        else if (age < seconds)
            Move();
        else
            Strike();
    }

    private void Move()
    {
        if (foe is { IsStanding: true })
            to = foe.Heart;
        else if (foe != null)
            Miss();
        var t = Math.Clamp((age + 0.001f) / seconds, 0, 1);
        var next = Vector2.Lerp(from, to, t) + new Vector2(0, arc * 4 * t * (1 - t));
        var way = next - place;
        if (spin != 0)
            Object.LocalAngle += spin * Time.Delta;
        else if (way != Vector2.Zero)
            Object.LocalAngle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
        Object.LocalPosition = place = next;
    }

    private void Miss()
    {
        to = Road.At(to.X + Dice.Float(-0.3f, 1.2f), foe!.Lane + Dice.Float(-0.3f, 0.2f));
        foe = null;
    }

    private void Strike()
    {
        if (foe is { IsStanding: true })
        {
            foe.Coming--;
            stage.Hit(this, foe);
        }
        else if (sticks)
        {
            (lies, age) = (true, 0);
            return;
        }
        else
            stage.Effects.Play(effect, place);
        stage.Return(this);
    }

    private void Lie()
    {
        place.X -= stage.Speed * Time.Delta;
        Object.LocalPosition = place;
        picture.Color = picture.Color with { A = Math.Clamp((Stuck - age) * 3, 0, 1) };
        if (age >= Stuck)
            stage.Return(this);
    }
}
