using Engine;
using Libraries;

namespace Game.Battle;

/// <summary>A gauge that counts game time down, and calls back when none is left.</summary>
public sealed class FightClock : Component
{
    [Wired(".")]
    private Slider gauge = null!;

    [Wired]
    private Label text = null!;
    private CountdownTimer? timer;

    /// <summary>Set when the time has run out, until <see cref="OnUpdate"/> calls it.</summary>
    private Action? timeUp;

    public void Show(float seconds, Action ended)
    {
        Discard();
        Object.SetActive(true);
        timer = new CountdownTimer(seconds) { OnTick = Draw, OnTimerFinished = () => timeUp = ended };
        timer.Reset();
        Draw();
    }

    public void Start() => timer?.Start();

    /// <summary>Only while it runs, and never beyond the full time.</summary>
    public void AddTime(float seconds) => timer?.AddTime(seconds);

    public void Discard()
    {
        timer?.Dispose();
        timer = null;
        timeUp = null;
    }

    public void Hide() => Object.SetActive(false);

    // Timers run out before the fight has noticed what fell in the last frame, and that may have won it.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (timeUp is not { } ended)
            return;
        timeUp = null;
        ended();
    }

    public override void OnDisable()
    {
        Discard();
        base.OnDisable();
    }

    private void Draw()
    {
        var seconds = (int)timer!.CurrentTime;
        gauge.Value = timer.Progress;
        text.Number("{0:00}:{1:00}", seconds / 60, seconds % 60);
    }
}
