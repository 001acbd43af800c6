using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>A curtain that crosses the screen from left to right.</summary>
public sealed class OpeningCurtain : Component
{
    private const float Seconds = 1;

    [Wired]
    private Box curtain = null!;

    public Task Cover(CancellationToken ct) => Slide(-1, 0, ct);

    public Task Uncover(CancellationToken ct) => Slide(0, 1, ct);

    /// <summary>Places are in widths of the curtain.</summary>
    private Task Slide(float from, float to, CancellationToken ct)
    {
        SoundManager.PlayInterface("SFX/WindowOpen");
        return Tween.Value(Object, from, to, Seconds, Place, new TweenOptions(Ease.InOutSine)).Finished(ct);

        void Place(float x) => curtain.Place = new Vector2(x * curtain.Size.X, 0);
    }
}
