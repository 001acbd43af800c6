using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>What rises from places of the field onto the interface: numbers, and coins that fly to the score.</summary>
public sealed class FieldOverlay : Component
{
    private const float RisePixels = 40;

    [Wired]
    private GameField field = null!;

    [Wired]
    private Label[] risingText = null!;

    [Wired]
    private Particles flyingCoins = null!;
    private int next;

    /// <summary>When all labels are in use, the oldest is taken.</summary>
    public void ShowText(string text, Vector2 at, Color color, float fontSize = 32, float seconds = 0.5f)
    {
        var label = risingText[next++ % risingText.Length];
        Tween.CancelAll(label.Object);
        label.Object.SetActive(true);
        label.Text = text;
        label.Color = color;
        label.FontSize = fontSize;
        label.Object.Position = OnCanvas(at);
        label.Object.MoveTo(label.Object.LocalPosition + new Vector2(0, RisePixels), seconds);
        label.FadeTo(
            0,
            seconds / 2,
            new TweenOptions(Delay: seconds * 0.7f, Done: () => label.Object.SetActive(false))
        );
    }

    public void FlyCoins(int count, Vector2 from) => flyingCoins.Emit(count, OnCanvas(from));

    public void Clear()
    {
        flyingCoins.Clear();
        foreach (var label in risingText)
            label.Object.SetActive(false);
    }

    private Vector2 OnCanvas(Vector2 at) => Object.Space!.FromScreen(field.World.ToScreen(at));
}
