/*
 * Dresses a won item's card from its grade and star count. Show does all the work in one call: the
 * grade picks the face sprite, the colours, the letters and the scale, and that scale then decides
 * whether rays appear and how large they are.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The card of an item that was won. The highest grades are enlarged.</summary>
public sealed class ResultCard : Component
{
    /// <summary>
    /// Show falls back to the "D" entry for a grade that has none here, so that key must stay.
    /// </summary>
    private static readonly Dictionary<string, (Color Rim, Color Ground)> Colors = new()
    {
        ["D"] = (Color.Parse("#aeb9c6"), Color.Parse("#3a4454")),
        ["C"] = (Color.Parse("#9bcf9f"), Color.Parse("#28503f")),
        ["B"] = (Color.Parse("#9cc6de"), Color.Parse("#27466f")),
        ["A"] = (Color.Parse("#bf95dc"), Color.Parse("#4b3077")),
        ["S"] = (Color.Parse("#f0bb6a"), Color.Parse("#6e4a24")),
        ["SS"] = (Color.Parse("#ffb4a0"), Color.Parse("#6a2a40")),
        ["SSS"] = (Color.Parse("#ffc2b8"), Color.Parse("#743d66")),
        ["UR"] = (Palette.TrimLight, Color.Parse("#2e2a66")),
    };

    [Wired]
    private SceneObject card = null!;

    [Wired]
    private Image face = null!;

    [Wired]
    private Panel rim = null!,
        ground = null!;

    [Wired]
    private Label letters = null!;

    [Wired("stars")]
    private Label row = null!;

    [Wired]
    private Image rays = null!;

    [Wired]
    private SceneObject glow = null!;

    public Color RimColor => rim.Color;

    public void Show(string grade, int stars)
    {
        face.Sprite = Sprites.Get("slot_" + grade);
        (rim.Color, ground.Color) = Colors.GetValueOrDefault(grade, Colors["D"]);
        letters.Text = grade;
        row.Text = Stars.Row(stars);
        // "SSS" and "UR" give a card of 1.2 with rays at 1.25; "SS" gives 1.08 with rays at 0.9;
        // the rest stay at 1, which hides the rays.
        var size =
            grade is "SSS" or "UR" ? 1.2f
            : grade == "SS" ? 1.08f
            : 1;
        card.LocalScale = new Vector2(size);
        rays.Object.SetActive(size > 1);
        rays.Color = rim.Color;
        rays.Object.LocalScale = new Vector2(size > 1.1f ? 1.25f : 0.9f);
        glow.SetActive(grade == "S");
    }
}
