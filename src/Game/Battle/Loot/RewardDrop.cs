/*
 * Runs a short show for a dropped gift: Spawn places it and sets the start of its flight, then
 * OnUpdate draws it to the archer, hides it and raises Arrived.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>A gift of the guide that lies for a moment and then flies into the archer. It grants nothing.</summary>
public sealed class RewardDrop : Component
{
    private const float WaitSeconds = 1;
    private const float ApproachPerSecond = 10;
    private const float FadeDistance = 1;
    private const float ArriveDistance = 0.1f;

    [Wired]
    private SpriteView picture = null!;
    private double fliesAt;

    public Signal Arrived { get; } = new();

    public void Spawn(Vector2 position)
    {
        Object.Position = position;
        Object.SetActive(true);
        // The last flight left it nearly transparent.
        picture.Color = picture.Color with { A = 1 };
        fliesAt = Time.Now + WaitSeconds;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Time.Now < fliesAt)
            return;
        var archer = Battlefield.Instance.player.Object.Position;
        // Covers a share of the remaining way: a fifth in a frame of 0.02 seconds. The cap at 1
        // keeps a long frame from overshooting.
        Object.Position = Vector2.Lerp(Object.Position, archer, Math.Min(1, ApproachPerSecond * Time.Delta));
        var distance = Vector2.Distance(Object.Position, archer);
        // Opaque until one unit away, then fading with the distance.
        picture.Color = picture.Color with { A = Math.Min(1, distance / FadeDistance) };
        if (distance > ArriveDistance)
            return;
        Object.SetActive(false);
        Arrived.Raise();
    }
}
