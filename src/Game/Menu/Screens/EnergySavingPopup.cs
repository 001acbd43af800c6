/*
 * Covers the screen while power is saved and shows for how long that has lasted.
 * EnergySaveController calls On and Off. A swipe, Escape or a stopped game never closes the popup
 * directly: each calls StopEnergySaving, which restores the rest of the game and then calls Off.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>The black screen of power saving, above everything. A swipe or Escape ends it.</summary>
public sealed class EnergySavingPopup : Singleton<EnergySavingPopup>, ISingletonPrefab, IDrag
{
    private const float SwipePixels = 200;
    private const float FadeSeconds = 0.3f;

    [Wired]
    private Group panel = null!;

    [Wired]
    private Label clock = null!;

    private Running counting;
    private Tween fade;

    public override void OnWake()
    {
        base.OnWake();
        Input.KeyDown.Add(OnKey, this);
    }

    public void On()
    {
        // A fade still running from an earlier Off would deactivate the object at its end, and
        // with it the screen just opened.
        fade.Cancel();
        Object.SetActive(true);
        panel.Alpha = 1;
        counting = Run(CountSeconds);
    }

    public void Off()
    {
        counting.Stop();
        fade = panel.FadeTo(0, FadeSeconds, new TweenOptions(Ease.Linear, Done: () => Object.SetActive(false)));
    }

    void IDrag.OnDragEnd(Pointer p)
    {
        if (Vector2.Distance(p.Start, p.Position) >= SwipePixels)
            EnergySaveController.Instance.StopEnergySaving();
    }

    private static void OnKey(Key key)
    {
        // The listener stays on after Off. Escape then does nothing here, because StopEnergySaving
        // returns at once when no saving is on.
        if (key == Key.Escape)
            EnergySaveController.Instance.StopEnergySaving();
    }

    private async Task CountSeconds(CancellationToken ct)
    {
        var start = Time.RealNow;
        do
        {
            var elapsed = Time.RealNow - start;
            var seconds = (int)elapsed;
            clock.Text = Durations.Clock(seconds).Replace(":", " : ");
            // During power saving the display draws on demand only, so the new text would not
            // appear without this request.
            Display.RequestDraw();
            // Waits just for the rest of the current second, so that late wake-ups do not add up:
            // at 3.2 seconds it shows 3 and waits 0.8.
            await Frames.Delay(Clock.Real, (float)(seconds + 1 - elapsed), ct);
        } while (!GControl.IsTimeStopped);

        // A stopped game earns nothing, and has a message that this screen would hide.
        EnergySaveController.Instance.StopEnergySaving();
    }
}
