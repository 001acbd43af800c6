using System.Numerics;
using Engine;

namespace Game;

/// <summary>A card of something that was won. The two highest grades come forward.</summary>
public sealed class ResultCard : Component
{
    [Wired] private SceneObject card = null!;
    [Wired] private Image face = null!;
    [Wired] private Image frame = null!;
    [Wired] private Label letters = null!;
    [Wired("stars")] private Label row = null!;
    [Wired] private Image rays = null!;
    [Wired] private SceneObject glow = null!;

    public string Grade { get; set; } = "B";
    public int Stars { get; set; }

    public override void OnEnable()
    {
        base.OnEnable();
        Show(Grade, Stars);
    }

    public void Show(string grade, int stars)
    {
        (Grade, Stars) = (grade, stars);
        face.Sprite = Sprites.Get("card_" + grade);
        frame.Sprite = Sprites.Get("slot_frame_" + grade);
        letters.Text = grade;
        row.Text = Game.Stars.Row(stars);
        var size = grade is "SSS" or "UR" ? 1.2f : grade == "SS" ? 1.08f : 1;
        card.LocalScale = new Vector2(size);
        rays.Object.SetActive(size > 1);
        rays.Object.LocalScale = new Vector2(size > 1.1f ? 1.25f : 0.9f);
        glow.SetActive(grade == "S");
    }
}
