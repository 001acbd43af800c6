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

    public void Show(float seconds, Action ended)
    {
        Discard();
        Object.SetActive(true);
        timer = new CountdownTimer(seconds) { OnTick = Draw, OnTimerFinished = ended };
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
    }

    public void Hide() => Object.SetActive(false);

    public override void OnDisable()
    {
        Discard();
        base.OnDisable();
    }

    private void Draw()
    {
        gauge.Value = timer!.Progress;
        text.Clock(MathF.Floor(timer.CurrentTime));
    }
}
