/*
 * Shows kill counts and the crowd on the field. ShowSpawnCount drives the rest: from WarningCount
 * the number changes colour and pulses, and at the maximum the overflow clock runs, with
 * Overflowed as its callback. Falling below the maximum hides the clock again.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>A trial's kills and how crowded its field is. A field that stays full ends the trial.</summary>
public sealed class TrialPanel : Component
{
    private const int WarningCount = 75;

    [Wired]
    private Label kills = null!,
        leaderKills = null!,
        crowd = null!;

    [Wired]
    private FightClock overflow = null!;
    private Tween pulse;

    public Signal Overflowed { get; } = new();

    public void ShowKills(int ordinary, int elitesAndBosses)
    {
        kills.TermNumber("DungeonKills", ordinary);
        leaderKills.TermNumber("DungeonKills", elitesAndBosses);
    }

    public void ShowSpawnCount(int count)
    {
        crowd.Number("{0}/{1}", count, TrialDungeon.TrialSpawnMaxCount);
        Warn(count >= WarningCount);
        if (count < TrialDungeon.TrialSpawnMaxCount)
        {
            overflow.Hide();
            return;
        }
        overflow.Show(TrialDungeon.OverflowSeconds, Overflowed.Raise);
        overflow.Start();
    }

    public override void OnDisable()
    {
        // Ends the endless pulse and the clock, so that the panel doesn't come back with either
        // still running.
        Warn(false);
        overflow.Hide();
        base.OnDisable();
    }

    private void Warn(bool isCrowded)
    {
        crowd.Color = isCrowded ? Palette.Health : Palette.Cream;
        // The pulse repeats without end, so its being active doubles as the warning state. Going
        // from 80 to 81 leaves it running undisturbed.
        if (isCrowded == pulse.IsActive)
            return;
        pulse.Cancel();
        // Cancelling can catch the number between 1 and 1.2.
        crowd.Object.LocalScale = Vector2.One;
        if (isCrowded)
            pulse = crowd.Object.ScaleTo(1.2f, 0.25f, new TweenOptions(Repeats: -1, BackAndForth: true));
    }
}
