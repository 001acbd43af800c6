using System.Numerics;
using Engine;

namespace Game.Screens;

public static class ArrowFlight
{
    private const float Seconds = 0.08f;

    /// <summary>Shoots the one arrow of a game, in place of its last flight.</summary>
    public static void Fly(this SceneObject arrow, Vector2 from, Vector2 to, Action? hit = null)
    {
        Tween.CancelAll(arrow);
        arrow.SetActive(false); // empties its trail
        arrow.LocalPosition = from;
        arrow.LocalAngle = (to - from).Angle();
        arrow.SetActive(true);
        arrow.MoveTo(to, Seconds, new TweenOptions(Ease.Linear, Done: Land));

        void Land()
        {
            arrow.SetActive(false);
            hit?.Invoke();
        }
    }
}
