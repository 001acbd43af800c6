/*
 * Draws one peg of the board: Dress copies the peg's place and state onto the sprites, Rock sways
 * the goblin's head, and ShowHit dresses the peg again before it plays the hit.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>A gem, or a goblin's head in a hoop.</summary>
public sealed class GoblinPegView : Component
{
    private const float RockDegrees = 6;

    [Wired]
    private SpriteView picture = null!,
        head = null!;

    public void Dress(GoblinPegs.Peg peg)
    {
        Object.LocalPosition = peg.Position;
        picture.Sprite = Sprites.Get($"goblin_pegs_{(peg.IsGoblin ? "hoop" : "gem")}{(peg.IsLit ? "_lit" : "")}");
        picture.Object.LocalScale = new Vector2(peg is { IsLit: true, IsGoblin: false } ? 1.25f : 1);
        head.Sprite = Sprites.Get(peg.IsLit ? "goblin_head_tired" : "goblin_head");
        head.Object.SetActive(peg.IsGoblin);
    }

    /// <summary>
    /// A sine of real time keeps the angle within 6 degrees to either side; the height added to it
    /// makes pegs of different rows sway out of step.
    /// </summary>
    public void Rock() => head.Object.LocalAngle = RockDegrees * (float)Math.Sin(4 * Time.RealNow + Object.Position.Y);

    public void ShowHit(GoblinPegs.Peg peg)
    {
        Dress(peg);
        Object.Pop(1.4f);
        head.Object.Shake(new Vector2(0.28f, 0), 0.3f);
    }
}
