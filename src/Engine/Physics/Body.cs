using System.Numerics;

namespace Engine;

/// <summary>Moves its object at a constant velocity. To move it from code, set its position.</summary>
public sealed class Body : Component
{
    /// <summary>The velocity in units per second.</summary>
    public Vector2 Velocity { get; set; }

    internal ISpace? Space;
    internal bool IsListed;

    public override void OnEnable() => App.Current.Shared<PhysicsSystem>().Add(this);
}
