using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <content>What a particle is like at its birth and at any age.</content>
public sealed partial class Particles
{
    private const int TrailKnots = 8;

    internal override bool IsIn(Rect view) => IsBusy;

    protected internal override void Draw(Painter painter)
    {
        var now = Now;
        Advance(now);
        if (Target == null)
            Bury(now);
        var goal = Goal();
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(living))
            Draw(painter, particle, (float)(now - particle.Born), goal);
    }

    private void Throw(Lots lots, double born, in Matrix3x2 from, double now)
    {
        var life = lots.Between(Life);
        if (Target == null && now - born >= life)
            return;
        var (sin, cos) = MathF.SinCos(lots.Next() * MathF.Tau);
        var half = Area / 2;
        var place = Outlet switch
        {
            Outlet.Circle => new Vector2(cos, sin) * half * MathF.Sqrt(lots.Next()),
            Outlet.Ring => new Vector2(cos, sin) * half,
            Outlet.Box => new Vector2(lots.Next() * 2 - 1, lots.Next() * 2 - 1) * half,
            _ => Vector2.Zero,
        };
        var heading =
            Outward && place != Vector2.Zero
                ? MathF.Atan2(place.Y, place.X)
                : (Heading + (lots.Next() - 0.5f) * Spread) * MathF.PI / 180;
        (sin, cos) = MathF.SinCos(heading);
        var made = new Particle
        {
            Born = born,
            Life = life,
            Velocity = new Vector2(cos, sin) * lots.Between(Speed),
            Scale = 1,
            Size = lots.Between(Width),
            Tilt = lots.Between(Tilt) * MathF.PI / 180,
            Spin = lots.Between(Spin) * MathF.PI / 180,
            Phase = lots.Next() * MathF.Tau,
            Tint = Tints.Length > 0 ? Tints[(int)(lots.Next() * Tints.Length)] : Color.White,
        };
        made.Place = Vector2.Transform(place, from);
        if (Follow)
        {
            made.Place = Object.ToLocal(made.Place);
        }
        else
        {
            var mirror = from.GetDeterminant() < 0 ? -1 : 1;
            made.Velocity = Vector2.TransformNormal(made.Velocity, from);
            made.Scale = ScaleOf(from);
            made.Tilt += MathF.Atan2(from.M12 * mirror, from.M11 * mirror);
        }
        living.Add(made);
    }

    private void Draw(Painter painter, in Particle particle, float age, Vector2? goal)
    {
        var share = age / particle.Life;
        if (share is < 0 or >= 1)
            return;
        var place = PlaceAt(particle, age, goal);
        var scale = particle.Scale * (Follow ? ScaleOf(Object.Matrix) : 1) * Over(Sizes, share);
        var natural = Sprite is { } known ? known.Size * PixelSize : new Vector2(PixelSize * 16);
        var size = (particle.Size > 0 ? natural * (particle.Size / natural.X) : natural) * scale;
        size.Y /= Stretch;
        var color = Color * particle.Tint * Over(Colors, share);
        if (Trails)
            DrawTrail(painter, particle, age, goal, size.X, color.A);

        var turn = particle.Tilt + particle.Spin * age;
        if (Along && PlaceAt(particle, age + 0.01f, goal) - place is { } way && way != Vector2.Zero)
            turn = MathF.Atan2(way.Y, way.X);
        var matrix = Matrix3x2.CreateRotation(turn);
        matrix.Translation = place;
        var look = Look with { Color = color };
        if (Sprite is not { } sprite)
            painter.Spot(Quad.Of(new Rect(-size.X / 2, -size.Y / 2, size.X, size.Y), matrix), look);
        else
            painter.Quad(
                sprite,
                Quad.Of(
                    new Rect(
                        -sprite.Pivot.X / sprite.Size.X * size.X,
                        -sprite.Pivot.Y / sprite.Size.Y * size.Y,
                        size.X,
                        size.Y
                    ),
                    matrix
                ),
                look
            );
    }

    private void DrawTrail(Painter painter, in Particle particle, float age, Vector2? goal, float width, float alpha)
    {
        var band = new Band(painter, Look);
        for (var i = 0; i <= TrailKnots; i++)
        {
            var back = (float)i / TrailKnots;
            var then = MathF.Max(0, age - back * TrailSeconds);
            band.To(
                PlaceAt(particle, then, goal),
                width * TrailWidth * (1 - back),
                TrailColor.Fade(alpha * (1 - back))
            );
            if (then == 0)
                break;
        }
        band.End();
    }

    private Vector2 PlaceAt(in Particle particle, float age, Vector2? goal)
    {
        // With drag k a way grows as (1 - e^-kt) / k, which is t itself for none.
        var way = Drag > 0.001f ? (1 - MathF.Exp(-Drag * age)) / Drag : age;
        var fall = Drag > 0.001f ? (age - way) / Drag : age * age / 2;
        var place = particle.Place + particle.Velocity * way + Gravity * (particle.Scale * fall);
        if (Noise)
        {
            var (phase, sway) = (particle.Phase, age * NoiseRate * MathF.Tau);
            place +=
                new Vector2(
                    MathF.Sin(phase + sway) - MathF.Sin(phase),
                    MathF.Cos(phase * 3 + sway * 0.7f) - MathF.Cos(phase * 3)
                ) * (NoiseStrength * particle.Scale);
        }
        if (Follow)
            place = Object.ToWorld(place);
        var share = Math.Clamp(age / particle.Life, 0, 1);
        return goal is { } end ? Vector2.Lerp(place, end, share * share * share) : place;
    }

    private Vector2? Goal()
    {
        if (!Target.IsAlive())
            return null;
        var (here, there) = (Object.Space, Target.Space);
        return here == there || here == null || there == null
            ? Target.Position
            : here.FromScreen(there.ToScreen(Target.Position));
    }

    private static float ScaleOf(in Matrix3x2 matrix) => MathF.Sqrt(MathF.Abs(matrix.GetDeterminant()));

    private static float Over(float[] values, float share)
    {
        if (values.Length == 0)
            return 1;
        var at = share * (values.Length - 1);
        var i = (int)at;
        return i + 1 < values.Length ? float.Lerp(values[i], values[i + 1], at - i) : values[^1];
    }

    private static Color Over(Color[] values, float share)
    {
        if (values.Length == 0)
            return Color.White;
        var at = share * (values.Length - 1);
        var i = (int)at;
        return i + 1 < values.Length ? Color.Lerp(values[i], values[i + 1], at - i) : values[^1];
    }
}
