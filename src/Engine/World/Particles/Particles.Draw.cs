/*
 * Computes a particle's look from the values fixed at its birth and its present age, so no motion
 * is integrated from frame to frame. A draw first brings births up to date, then derives place,
 * size, colour and turn for each living particle. Spawn chooses the random values once and stores
 * them in local or world coordinates, depending on Follow. PlaceAt can be asked for any age, which
 * trails and travel direction rely on.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <content>A particle's initial values, and its appearance at any age.</content>
public sealed partial class Particles
{
    private const int TrailSegments = 8;

    /// <summary>
    /// Ignores the view, since particles may have travelled far from their emitter.
    /// </summary>
    internal override bool IsIn(Rect view) => IsBusy;

    protected internal override void Draw(Painter painter)
    {
        var now = Now;
        Advance(now);
        // With a target, expired particles stay listed: OnUpdate removes them and raises
        // ParticleArrived once for each.
        if (Target == null)
            RemoveExpired(now);
        var target = TargetPosition();
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(living))
            Draw(painter, particle, (float)(now - particle.Born), target);
    }

    private void Spawn(ParticleRandom random, double born, in Matrix3x2 from, double now)
    {
        var life = random.Between(Life);
        // One that died before it could be seen is skipped, but with a target it must still
        // arrive.
        if (Target == null && now - born >= life)
            return;
        var (sin, cos) = MathF.SinCos(random.Next() * MathF.Tau);
        var half = Area / 2;
        // The root spreads particles evenly over the ellipse: a random 0.25 gives half the radius,
        // which encloses a quarter of the area.
        var place = Outlet switch
        {
            Outlet.Circle => new Vector2(cos, sin) * half * MathF.Sqrt(random.Next()),
            Outlet.Ring => new Vector2(cos, sin) * half,
            Outlet.Box => new Vector2(random.Next() * 2 - 1, random.Next() * 2 - 1) * half,
            _ => Vector2.Zero,
        };
        // At the very centre outward has no direction, so the heading applies: 90 with a spread of
        // 20 gives 80 to 100 degrees.
        var heading =
            Outward && place != Vector2.Zero
                ? MathF.Atan2(place.Y, place.X)
                : (Heading + (random.Next() - 0.5f) * Spread) * MathF.PI / 180;
        (sin, cos) = MathF.SinCos(heading);
        var made = new Particle
        {
            Born = born,
            Life = life,
            Velocity = new Vector2(cos, sin) * random.Between(Speed),
            Scale = 1,
            Size = random.Between(Width),
            Tilt = random.Between(Tilt) * MathF.PI / 180,
            Spin = random.Between(Spin) * MathF.PI / 180,
            Phase = random.Next() * MathF.Tau,
            Tint = Tints.Length > 0 ? Tints[(int)(random.Next() * Tints.Length)] : Color.White,
        };
        made.Place = Vector2.Transform(place, from);
        if (Follow)
        {
            // Velocity stays local too; PlaceAt converts the finished place to world coordinates.
            made.Place = Object.ToLocal(made.Place);
        }
        else
        {
            // Undoes the flip before measuring the angle: M11 = -1 and M12 = 0 would otherwise
            // tilt a mirrored particle by 180 degrees.
            var mirror = from.GetDeterminant() < 0 ? -1 : 1;
            made.Velocity = Vector2.TransformNormal(made.Velocity, from);
            made.Scale = ScaleOf(from);
            made.Tilt += MathF.Atan2(from.M12 * mirror, from.M11 * mirror);
        }
        living.Add(made);
    }

    private void Draw(Painter painter, in Particle particle, float age, Vector2? target)
    {
        var share = age / particle.Life;
        // Also hides expired particles that still wait for OnUpdate.
        if (share is < 0 or >= 1)
            return;
        var place = PlaceAt(particle, age, target);
        var scale = particle.Scale * (Follow ? ScaleOf(Object.Matrix) : 1) * Sample(Sizes, share);
        var natural = Sprite is { } known ? known.Size * PixelSize : new Vector2(PixelSize * 16);
        // A positive size sets the width and keeps the proportions: 2 by 1 at size 0.5 becomes 0.5
        // by 0.25.
        var size = (particle.Size > 0 ? natural * (particle.Size / natural.X) : natural) * scale;
        size.Y /= Stretch;
        var color = Color * particle.Tint * Sample(Colors, share);
        if (Trails)
            DrawTrail(painter, particle, age, target, size.X, color.A);

        var turn = particle.Tilt + particle.Spin * age;
        // Looking 0.01 seconds ahead includes drag, gravity, noise and target; a particle at rest
        // keeps its tilt and spin.
        if (Along && PlaceAt(particle, age + 0.01f, target) - place is { } travel && travel != Vector2.Zero)
            turn = MathF.Atan2(travel.Y, travel.X);
        var matrix = Matrix3x2.CreateRotation(turn);
        matrix.Translation = place;
        var look = Look with { Color = color };
        if (Sprite is { } sprite)
            painter.Quad(sprite, Quad.Of(sprite.BoundsAt(size), matrix), look);
        else
            painter.Spot(Quad.Of(new Rect(-size.X / 2, -size.Y / 2, size.X, size.Y), matrix), look);
    }

    private void DrawTrail(Painter painter, in Particle particle, float age, Vector2? target, float width, float alpha)
    {
        var strip = new StripBuilder(painter, Look);
        for (var i = 0; i <= TrailSegments; i++)
        {
            var back = (float)i / TrailSegments;
            // Points before birth collapse onto the birthplace, where the strip ends. With 0.8
            // trail seconds, age 0.25 gives points at 0.25, 0.15, 0.05 and 0.
            var then = MathF.Max(0, age - back * TrailSeconds);
            strip.To(
                PlaceAt(particle, then, target),
                width * TrailWidth * (1 - back),
                TrailColor.Fade(alpha * (1 - back))
            );
            if (then == 0)
                break;
        }
        strip.End();
    }

    private Vector2 PlaceAt(in Particle particle, float age, Vector2? target)
    {
        // With drag k the distance grows as (1 - e^-kt) / k, which tends to t as k tends to 0.
        var travel = Drag > 0.001f ? (1 - MathF.Exp(-Drag * age)) / Drag : age;
        // The same drag applied to constant acceleration, tending to half of t squared without
        // drag.
        var fall = Drag > 0.001f ? (age - travel) / Drag : age * age / 2;
        var place = particle.Place + particle.Velocity * travel + Gravity * (particle.Scale * fall);
        if (Noise && Display.ParticleNoise)
        {
            var phase = particle.Phase;
            var sway = age * NoiseRate * MathF.Tau;
            // Subtracting the value at age 0 makes the sway start from the birthplace.
            place +=
                new Vector2(
                    MathF.Sin(phase + sway) - MathF.Sin(phase),
                    MathF.Cos(phase * 3 + sway * 0.7f) - MathF.Cos(phase * 3)
                ) * (NoiseStrength * particle.Scale);
        }
        if (Follow)
            place = Object.ToWorld(place);
        // The cube delays the pull: an eighth of the way at half the life, all of it at the end.
        // Clamping stops the look-ahead from overshooting.
        var share = Math.Clamp(age / particle.Life, 0, 1);
        return target is { } end ? Vector2.Lerp(place, end, share * share * share) : place;
    }

    private Vector2? TargetPosition()
    {
        if (!Target.IsAlive())
            return null;
        var here = Object.Space;
        var there = Target.Space;
        // Different spaces share only screen coordinates, so the place goes through them.
        return here == there || here == null || there == null
            ? Target.Position
            : here.FromScreen(there.ToScreen(Target.Position));
    }

    private static float ScaleOf(in Matrix3x2 matrix) => MathF.Sqrt(MathF.Abs(matrix.GetDeterminant()));

    private static float Sample(float[] values, float share)
    {
        if (values.Length == 0)
            return 1;
        // Values are spaced evenly over the life: with three, a share of 0.25 lies halfway between
        // the first two.
        var at = share * (values.Length - 1);
        var i = (int)at;
        return i + 1 < values.Length ? float.Lerp(values[i], values[i + 1], at - i) : values[^1];
    }

    private static Color Sample(Color[] values, float share)
    {
        if (values.Length == 0)
            return Color.White;
        var at = share * (values.Length - 1);
        var i = (int)at;
        return i + 1 < values.Length ? Color.Lerp(values[i], values[i + 1], at - i) : values[^1];
    }
}
