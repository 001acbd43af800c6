/*
 * Shows one of three states of a building: highest rank, running upgrade, or mission for the next
 * rank. Show stores the building and starts a loop that calls Refresh every second until the panel
 * is hidden; OnEnable starts it again for the stored building. Refresh picks the state and each
 * one ends in Write, which sets the icon, texts and gauge. Between two refreshes of a running
 * upgrade, a tween moves the gauge on.
 */
using Engine;

namespace Game.Screens;

/// <summary>The way to a building's next rank: its mission, or the time that the running upgrade still takes.</summary>
public sealed class BuildingMissionPanel : Component
{
    [Wired]
    private Image missionIcon = null!;

    [Wired]
    private Label missionText = null!;

    [Wired]
    private Slider gauge = null!;

    [Wired("progress/gauge/track/fill")]
    private Image fill = null!;

    [Wired("progress/gauge/text")]
    private Label gaugeText = null!;

    [Wired]
    private PushButton upgradeButton = null!;

    [Wired]
    private SceneObject instantButton = null!;
    private Building? building;
    private Running refreshing;
    private Tween filling;

    /// <summary>Stays up to date while it is shown, since the battle and the clock go on behind the popup.</summary>
    public void Show(Building shown)
    {
        // Stored before the test, so a panel that is not live yet can catch up in OnEnable.
        building = shown;
        if (!IsLive)
            return;
        Refresh();
        // Show may be called again while the loop runs; without this, two loops would refresh side
        // by side.
        refreshing.Stop();
        refreshing = Run(ct => Frames.Every(Clock.Real, 1, Refresh, ct), Until.Inactive);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        if (building != null)
            Show(building);
    }

    public void OfferInstantFinish() => PopupManager.Instance.ShowPopup(new InstantCompletePopupArgs(building!));

    private void Refresh()
    {
        var shown = building!;
        // A tween from the last refresh would otherwise go on writing its old values over the new
        // gauge.
        filling.Cancel();
        upgradeButton.Object.SetActive(!shown.IsMax && !shown.HasUpgrade);
        instantButton.SetActive(!shown.IsMax && shown.HasUpgrade);
        // The highest rank is tested first because it has no next mission to show. Its gauge is
        // simply full.
        if (shown.IsMax)
            Write("territory_rank_SSS", Texts.Get("GoldMax"), Texts.Get("GoldMax"), "fill_exp", 1);
        else if (shown.HasUpgrade)
            ShowUpgrade(shown.RemainingSeconds, Math.Max(shown.UpgradeSeconds, 1));
        else
            ShowMission(shown);
    }

    /// <summary>
    /// The total must be above 0, since it is divided by twice; Refresh passes at least 1.
    /// </summary>
    private void ShowUpgrade(long remaining, float total)
    {
        // With 30 of 120 seconds left the gauge stands at 0.75.
        Write("icon_clock", Texts.Get("TimeLeft"), Durations.Left(remaining), "fill_mana", 1 - remaining / total);
        // Where the gauge should be at the next refresh, here about 0.758. Moving there evenly in
        // one second hides the steps of the loop.
        var inOneSecond = Math.Min(gauge.Value + 1 / total, 1);
        filling = Tween.Value(Object, gauge.Value, inOneSecond, 1, gauge.SetQuietly, new TweenOptions(Ease.Linear));
    }

    private void ShowMission(Building shown)
    {
        var (mission, count, goal) = (shown.Mission, shown.MissionCount, shown.MissionGoal);
        // Stages count from 0 inside but from 1 on screen, so a count of 4 and a goal of 9 read
        // 5/10. An armour step is only reached or not, 0/1 or 1/1. UpToGoal stops at the goal,
        // while the remaining units may pass it, as in 12/10.
        var (text, have, need) = mission.Unit switch
        {
            MissionUnit.Stage => (Stages.Title(goal, mission.Term), count + 1, goal + 1),
            MissionUnit.ArmorStep => (
                Texts.Format(mission.Term, ArmorGrowthStepData.Table[goal].Label),
                count >= goal ? 1 : 0,
                1
            ),
            MissionUnit.UpToGoal => (Texts.Format(mission.Term, goal), Math.Min(count, goal), goal),
            _ => (Texts.Format(mission.Term, goal), count, goal),
        };
        // A goal below 1 counts as reached, which also avoids dividing by zero.
        var progress = need < 1 ? 1 : (float)have / need;
        Write(mission.Icon, text, $"{NumberText.Full(have)}/{NumberText.Full(need)}", "fill_exp", progress);
        upgradeButton.Words.Text = Texts.Get(shown.IsBuilt ? "Upgrade" : "BuildingBuild");
        upgradeButton.HasBadge = shown.CanUpgrade;
        // An unmet goal gives the mission's own text as the reason. If the goal is met and the
        // upgrade is still not possible, the server time is named.
        upgradeButton.RefuseBecause(
            shown.CanUpgrade ? null
            : count < goal ? text
            : Texts.Get("ServerTimeError")
        );
    }

    private void Write(string icon, string text, string gaugeWords, string paper, float progress)
    {
        missionIcon.Sprite = Sprites.Get(icon);
        missionText.Text = text;
        gaugeText.Text = gaugeWords;
        fill.Sprite = Sprites.Get(paper);
        gauge.Value = progress;
    }
}
