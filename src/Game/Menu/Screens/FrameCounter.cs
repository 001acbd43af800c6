/*
 * Measures the frame rate over spans of half a second and writes it to a label. Show stores the
 * option and switches the object on or off; each activation starts a count that ends with it.
 */
using Engine;

namespace Game.Screens;

/// <summary>Shows the frames per second in a corner.</summary>
public sealed class FrameCounter : Singleton<FrameCounter>, ISingletonPrefab
{
    [Wired]
    private Label rate = null!;

    public static void Show(bool on)
    {
        Options.Ins.ShowsFrameRate = on;
        Instance.Object.SetActive(on);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Run(Count, Until.Inactive);
    }

    private async Task Count(CancellationToken ct)
    {
        while (true)
        {
            var (frame, time) = (Time.Frame, Time.RealNow);
            await Frames.Delay(Clock.Real, 0.5f, ct);
            // Divides by the time that really passed, since a delay can overrun: 31 frames in 0.52
            // seconds are 59.6, shown as 60.
            rate.Text = Texts.Format("FramesPerSecond", (int)Math.Round((Time.Frame - frame) / (Time.RealNow - time)));
        }
    }
}
