/*
 * Shows the figures that DamageMeterManager gathers, and starts and stops its runs.
 * OpenDamageMeter only resets the view: counting begins with StartDamageCheck and ends with
 * StopDamageCheck or with closing. While the panel is open and a run goes on, OnUpdate calls
 * Refresh about five times a second, which copies the sorted sources into the rows. The fold state
 * lives here, the totals in the manager.
 */
using Engine;

namespace Game.Battle;

/// <summary>The panel of the damage meter: time, total, and the largest sources in a list that can be folded.</summary>
public sealed class DamageMeter : Component
{
    private const float RefreshSeconds = 0.2f;
    private const float FoldSeconds = 0.2f;
    private const float UnfoldedHeight = 150;
    private const float FoldedHeight = 48;

    private readonly List<MeterEntry> entries = [];

    [Wired]
    private SceneObject openObj = null!,
        playButton = null!,
        stopButton = null!,
        foldSign = null!;

    [Wired]
    private Box frame = null!;

    [Wired]
    private Group rows = null!;

    [Wired]
    private Label time = null!,
        total = null!;

    [Wired]
    private MeterRow[] row = null!;
    private bool isListShown;
    private double nextRefreshAt;

    /// <summary>Raised when the panel has opened or closed.</summary>
    public Signal Toggled { get; } = new();

    public bool IsOpen => openObj.ActiveSelf;

    private static DamageMeterManager Meter => DamageMeterManager.Instance;

    public void OpenDamageMeter()
    {
        openObj.SetActive(true);
        openObj.ScaleTo(1, 0.22f, new TweenOptions(Ease.OutBack), from: 0.85f);
        ShowList(false, seconds: 0);
        ShowEmpty();
        Toggled.Raise();
    }

    public void CloseDamageMeter()
    {
        // Without this the manager would go on counting hits for a closed panel.
        Meter.Stop();
        openObj.SetActive(false);
        Toggled.Raise();
    }

    /// <summary>Starts a new measurement, whether one runs or not.</summary>
    public void StartDamageCheck()
    {
        Meter.ResetAndStart();
        // Leaves the dashes for the first 0.2 seconds. This pace follows Time.RealNow but the
        // measured time follows Time.Now, so the two must not be mixed.
        nextRefreshAt = Time.RealNow + RefreshSeconds;
        ShowEmpty();
    }

    public void StopDamageCheck()
    {
        Meter.Stop();
        ShowButtons();
        // OnUpdate passes over a stopped meter, so this last call brings in the hits since the
        // previous refresh.
        Refresh();
    }

    public void SwitchDamageInfo()
    {
        Input.IgnoreSecondPress(); // that of a double click would undo the first
        ShowList(!isListShown, FoldSeconds);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (IsOpen && Time.RealNow >= nextRefreshAt && Meter.IsRunning)
            Refresh();
    }

    private void ShowList(bool shown, float seconds)
    {
        isListShown = shown;
        foldSign.TurnTo(shown ? 180 : 0, seconds);
        frame.SizeTo(frame.Size with { Y = shown ? UnfoldedHeight : FoldedHeight }, seconds);
        rows.FadeTo(shown ? 1 : 0, seconds);
    }

    private void ShowEmpty()
    {
        time.Text = total.Text = "-";
        // Refresh only turns rows on, so those of the last run must be hidden here.
        foreach (var each in row)
            each.Object.SetActive(false);
        ShowButtons();
    }

    private void ShowButtons()
    {
        playButton.SetActive(!Meter.IsRunning);
        stopButton.SetActive(Meter.IsRunning);
    }

    private void Refresh()
    {
        nextRefreshAt = Time.RealNow + RefreshSeconds;
        // Drops the fraction: 75.9 becomes 75, shown as 1 minute and 15 seconds.
        var seconds = (int)Meter.ElapsedSeconds;
        time.Number("{0}:{1:00}", seconds / 60, seconds % 60);
        total.Short(Math.Truncate(Meter.GrandTotal));
        Meter.GetSnapshot(entries);
        // Sources beyond the last row are not listed, but still count in the total.
        for (var i = 0; i < Math.Min(row.Length, entries.Count); i++)
            row[i].Show(entries[i], Meter.GrandTotal);
    }
}
