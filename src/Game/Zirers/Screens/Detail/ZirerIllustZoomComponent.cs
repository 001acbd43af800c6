/*
 * Fades a companion's full picture in over a ground in the colour of its element, and out again on
 * Close. PanZoom does the panning and zooming within the box and limits given here.
 */
using System.Numerics;
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>A companion over the whole screen. A pinch or the wheel enlarges it; a drag lets it slide.</summary>
public sealed class ZirerIllustZoomComponent : PanZoom
{
    private const float FadeSeconds = 0.25f;

    [Wired(".")]
    private Group group = null!;

    [Wired]
    private Image ground = null!;

    [Wired]
    private ZirerIllustLoader fullPicture = null!;

    [Wired("fullPicture")]
    private Box content = null!;

    private Tween fading;

    protected override Box Content => content;

    protected override (float Least, float Most) ScaleLimits => (1, 3);

    public void Open(int number)
    {
        Object.SetActive(true);
        ground.Color = ZirerImageDataSO.GetElementColor(ZirerDatabase.GetZirerType(number));
        fullPicture.Load(number);
        // The same component serves each companion, so the movement, scale and position left by
        // the last one are reset.
        Halt();
        SetScale(1);
        MoveTo(Vector2.Zero);
        // Drops a fade-out still running from Close, whose end would deactivate the view just
        // reopened.
        fading.Cancel();
        fading = group.FadeTo(1, FadeSeconds, default, 0);
    }

    public void Close()
    {
        fading.Cancel();
        // The object stays active until the fade has ended, or the picture would vanish at once.
        fading = group.FadeTo(0, FadeSeconds, new TweenOptions(Done: () => Object.SetActive(false)));
    }
}
