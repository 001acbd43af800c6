using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>The one large thing that a game's taps strike: an ore, a golem, a slime.</summary>
public sealed class TapTarget : Component
{
    [Wired]
    private SpriteView? shadow;

    [Wired]
    public SpriteView Picture { get; private set; } = null!;

    /// <summary>Fits the shadow to a target of this size, at a share of the size below its centre.</summary>
    public void PlaceShadow(float size, float depth)
    {
        shadow!.Size = new Vector2(0.85f, 0.2f) * size;
        shadow.Object.LocalPosition = new Vector2(0, -depth * size);
    }

    /// <summary>Makes it wider and flatter, tilted at random, and lets it spring back.</summary>
    public void Punch(float width, float seconds, float mostDegrees = 0)
    {
        var body = Picture.Object;
        body.Squash(new Vector2(width, 2 - width), seconds);
        body.TurnTo(0, seconds, new TweenOptions(Ease.InQuad), from: Chance.Float(-mostDegrees, mostDegrees));
    }
}
