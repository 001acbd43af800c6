/*
 * Simulates a ball-like body thrown over a row of random obstacles. The constructor lays out the
 * field, and the owner sets Velocity to launch; each Step then applies gravity and drag, moves the
 * body, handles the ground and lets obstacles kick it. Bounced and Kicked are raised in the middle
 * of a step. HasEnded turns true after a long enough rest or at the time limit, and the caller is
 * the one to stop stepping.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The chestnut's way over a field of drums, hoops and birds, in metres. The ground is at height 0.</summary>
public sealed class SmashFlight
{
    private const float Radius = 0.5f;
    private const float Gravity = 9.81f;
    private const float AirDrag = 0.1f;
    private const float Restitution = 0.45f;
    private const float BounceFriction = 0.85f;
    private const float RollingFriction = 2;
    private const float LeastRebound = 0.5f;
    private const float RestSpeed = 0.2f;
    private const float RestSeconds = 1.5f;
    private const float LongestFlightSeconds = 60;
    private const float DegreesPerMetre = -60;

    private readonly List<Obstacle> obstacles = [];
    private float flightSeconds;
    private float restingSeconds;

    public SmashFlight(Random random)
    {
        // The first obstacle stands at 15 metres, and each next one 12 to 25 metres further on, up
        // to 400.
        for (var x = 15f; x < 400; x += random.Between(12, 25))
        {
            var kind = (Kind)random.Next(3);
            var y = kind switch
            {
                Kind.JumpPad => 0.35f,
                Kind.Booster => random.Between(2.5f, 9),
                _ => random.Between(5, 14),
            };
            obstacles.Add(new Obstacle(kind, new Vector2(x, y)));
        }
    }

    public enum Kind
    {
        JumpPad,
        Booster,
        Bird,
    }

    public IReadOnlyList<Obstacle> Obstacles => obstacles;
    public Vector2 Position { get; internal set; } = new(0, 0.8f);
    public Vector2 Velocity { get; internal set; }
    /// <summary>
    /// Follows from the position alone, one full turn every 6 metres, so the spin stops when the
    /// chestnut does.
    /// </summary>
    public float Angle => Position.X * DegreesPerMetre;
    public float AirSeconds { get; private set; }
    public bool HasEnded => restingSeconds >= RestSeconds || flightSeconds >= LongestFlightSeconds;

    public Signal Bounced { get; } = new();
    public Signal<Obstacle> Kicked { get; } = new();

    public void Step(float seconds)
    {
        flightSeconds += seconds;
        // The speed changes before the position, which then uses the new speed. The floor of 0
        // keeps drag from reversing the movement in a very long step.
        Velocity = (Velocity - new Vector2(0, Gravity * seconds)) * Math.Max(0, 1 - AirDrag * seconds);
        Position += Velocity * seconds;
        if (Position.Y <= Radius)
            TouchGround(seconds);
        else
            AirSeconds += seconds;
        // Comes after the ground, so a jump pad can throw up a chestnut that TouchGround has just
        // stopped.
        foreach (var obstacle in obstacles)
        {
            // An obstacle kicks once. The reach is both radii together: 3 metres for a jump pad,
            // 2.2 for the others.
            if (obstacle.IsUsed || Vector2.Distance(obstacle.Position, Position) > obstacle.Radius + Radius)
                continue;
            obstacle.IsUsed = true;
            Velocity = obstacle.Kick(Velocity);
            Kicked.Raise(obstacle);
        }
        // Measured after the kicks, so a kick starts the count again. Only 1.5 seconds of unbroken
        // slowness end the flight.
        restingSeconds = Velocity.Length() <= RestSpeed ? restingSeconds + seconds : 0;
    }

    private void TouchGround(float seconds)
    {
        Position = Position with { Y = Radius };
        if (Velocity.Y < 0)
        {
            var rebound = -Velocity.Y * Restitution;
            // A fall at 4 m/s rebounds at 1.8. A fall at 1 m/s would give 0.45, under the least
            // rebound, so the height speed becomes exactly 0 and no bounce is raised.
            Velocity = new Vector2(Velocity.X * BounceFriction, rebound > LeastRebound ? rebound : 0);
            if (Velocity.Y > 0)
                Bounced.Raise();
        }
        if (Velocity.Y == 0)
            Velocity = new Vector2(Math.Max(0, Velocity.X - RollingFriction * seconds), 0);
    }

    public sealed class Obstacle(Kind kind, Vector2 position)
    {
        public Kind Kind => kind;
        public Vector2 Position => position;
        public float Radius => kind == Kind.JumpPad ? 2.5f : 1.7f;
        public bool IsUsed { get; internal set; }

        public Vector2 Kick(Vector2 velocity) =>
            kind switch
            {
                Kind.JumpPad => velocity with { Y = Math.Max(velocity.Y, 11) },
                Kind.Booster => velocity + new Vector2(7, 0),
                _ => velocity + new Vector2(4, 5),
            };
    }
}
