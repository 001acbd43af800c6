using Engine;

namespace Game;

/// <summary>A label with the time that is left, which it asks for once a second while it is shown.</summary>
public sealed class Countdown : Component
{
    private Func<long>? secondsLeft;
    private Func<long, string> format = Durations.Left;
    private Action? ended;
    private Running ticking;

    /// <param name="format">One of <see cref="Durations"/>; the time left unless another is given.</param>
    /// <param name="ended">Runs once, when the label first shows that nothing is left. It may show a new time.</param>
    public void Show(Func<long> secondsLeft, Func<long, string>? format = null, Action? ended = null)
    {
        this.secondsLeft = secondsLeft;
        this.format = format ?? Durations.Left;
        this.ended = ended;
        if (IsLive)
            Restart();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Restart();
    }

    private void Restart()
    {
        ticking.Stop();
        if (secondsLeft != null)
            ticking = Run(ct => Tick(secondsLeft, ct), Until.Inactive);
    }

    // It goes on at 0, as a new day or season may begin while it is shown.
    private async Task Tick(Func<long> ask, CancellationToken ct)
    {
        var label = Object.InChildren<Label>()!;
        while (true)
        {
            var seconds = Math.Max(0, ask());
            label.Text = format(seconds);
            if (seconds == 0 && ended is { } callback)
            {
                // A frame later, so that a callback that shows another ended time cannot recurse.
                await Frames.Next(ct);
                ended = null;
                callback();
            }
            await Frames.Delay(Clock.Real, 1, ct);
        }
    }
}
