using System.Numerics;

namespace Game;

/// <summary>A ball on a board of round pegs between two walls.</summary>
public class Marble(float radius)
{
    public Vector2 Position;
    public Vector2 Velocity;

    public void Fall(float gravity, float seconds)
    {
        Velocity.Y -= gravity * seconds;
        Position += Velocity * seconds;
    }

    public void BounceOffWalls(float halfWidth, float restitution)
    {
        if (Math.Abs(Position.X) <= halfWidth - radius)
            return;
        var side = Math.Sign(Position.X);
        Position.X = side * (halfWidth - radius);
        Velocity.X = -side * Math.Abs(Velocity.X) * restitution;
    }

    /// <returns>The direction from the peg to the marble; null if they do not touch.</returns>
    public Vector2? BounceOffPeg(Vector2 peg, float pegRadius, float restitution)
    {
        var reach = pegRadius + radius;
        var away = Position - peg;
        if (away.LengthSquared() >= reach * reach)
            return null;
        var normal = away.LengthSquared() > 0.0001f ? Vector2.Normalize(away) : Vector2.UnitY;
        Position = peg + normal * reach;
        Velocity -= normal * Math.Min(0, Vector2.Dot(Velocity, normal)) * (1 + restitution);
        return normal;
    }
}
