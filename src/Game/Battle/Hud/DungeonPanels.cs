/*
 * Holds the panels with a dungeon's counters, which DungeonUI switches on by kind of battle.
 * RemainingPanel and BountyPanel just show the numbers they are given. TrialPanel also watches the
 * crowd: from a count of 75 it pulses as a warning, and at 80 it starts a clock that raises
 * Overflowed after five seconds, unless the count falls first.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

public sealed class RemainingPanel : Component
{
    [Wired]
    private Label count = null!;

    /// <summary>The panel goes when nobody is left.</summary>
    public void Show(int remaining)
    {
        Object.SetActive(remaining > 0);
        count.Number(Texts.Get("EnemyRemaining"), remaining);
    }
}

public sealed class BountyPanel : Component
{
    [Wired]
    private Label kills = null!,
        bountyGold = null!,
        bountyDiamonds = null!;

    public void Show(int killCount, decimal gold, int diamonds)
    {
        kills.Number(Texts.Get("DungeonKills"), killCount);
        bountyGold.Short((double)gold);
        bountyDiamonds.Number("{0:,}", diamonds);
    }
}

/// <summary>A trial's kills and how crowded its field is. A field that stays full ends the trial.</summary>
public sealed class TrialPanel : Component
{
    public const int TrialSpawnMaxCount = 80;
    private const int WarningCount = 75;
    private const float OverflowSeconds = 5;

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
        kills.Number(Texts.Get("DungeonKills"), ordinary);
        leaderKills.Number("{0}", elitesAndBosses);
    }

    /// <summary>
    /// A lower count hides the clock, which drops its countdown; a call with a full field begins
    /// the five seconds anew.
    /// </summary>
    public void ShowSpawnCount(int count)
    {
        crowd.Number("{0}/{1}", count, TrialSpawnMaxCount);
        Warn(count >= WarningCount);
        if (count < TrialSpawnMaxCount)
        {
            overflow.Hide();
            return;
        }
        overflow.Show(OverflowSeconds, Overflowed.Raise);
        overflow.Start();
    }

    public override void OnDisable()
    {
        Warn(false);
        overflow.Hide();
        base.OnDisable();
    }

    private void Warn(bool isCrowded)
    {
        crowd.Color = isCrowded ? Palette.Health : Palette.Cream;
        // The pulse repeats without end, so whether it runs tells what was last shown. Without
        // this check each new count would start it afresh.
        if (isCrowded == pulse.IsActive)
            return;
        pulse.Cancel();
        // A cancelled pulse may have stopped anywhere between 1 and 1.2.
        crowd.Object.LocalScale = Vector2.One;
        if (isCrowded)
            pulse = crowd.Object.ScaleTo(1.2f, 0.25f, new TweenOptions(Repeats: -1, BackAndForth: true));
    }
}
