using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>A game's large announcement. After a moment it glides aside, and the onlookers hop.</summary>
public sealed class GameBanner : Component
{
    private const float StaySeconds = 0.8f;
    private const float AsideScale = 0.6f;

    private readonly List<Onlooker> onlookers = [];

    [Wired]
    private GameField field = null!;

    [Wired]
    private Label words = null!;

    [Wired]
    private Particles confetti = null!;

    /// <summary>Where it appears, from the middle of the screen.</summary>
    public Vector2 Spot { get; set; }

    /// <summary>Where it then waits.</summary>
    public Vector2 Aside { get; set; }

    public override void OnWake()
    {
        base.OnWake();
        field.Object.InChildren(onlookers);
    }

    public void Show(string text)
    {
        var sign = words.Object;
        words.Show(text);
        sign.Pop(1.8f, 0.4f);
        sign.LocalPosition = confetti.Object.LocalPosition = Spot;
        var later = new TweenOptions(Ease.InOutQuad, Delay: StaySeconds);
        sign.MoveTo(Aside, 0.35f, later);
        sign.ScaleTo(AsideScale, 0.35f, later);
        confetti.Play();
        foreach (var onlooker in onlookers)
            onlooker.Hop();
    }

    public void Hide() => words.Show("");
}
