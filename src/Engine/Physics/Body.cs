using System.Numerics;

namespace Engine;

/// <summary>Moves its object steadily. To move it by code, set its position.</summary>
public sealed class Body : Component
{
    /// <summary>In units a second.</summary>
    public Vector2 Velocity { get; set; }

    internal ISpace? Space;
    internal bool IsListed;

    public override void OnEnable() => App.Current.Shared<Contacts>().Add(this);
}
