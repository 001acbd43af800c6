/*
 * Keeps the spirit fighting tab in step with the saved data. OnWake subscribes to six data cells
 * whose reports do no more than set isStale, and OnShow sets it too. OnLateUpdate then redraws the
 * popup through RefreshUI, which ends with ShowSweep, so several changes before one late update
 * cost a single redraw. Code that alters something shown here should set the flag rather than
 * write to the labels.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>The switch and the daily sweep of spirit fighting; a second tab holds its training.</summary>
public sealed class GrowthSelectPopup : PopupObjectParent
{
    [Wired]
    private ModalPanel shop = null!;

    [Wired]
    private UITabGroup tabs = null!;

    [Wired]
    private UITab fightingTab = null!;

    [Wired]
    private SceneObject fightLock = null!;

    [Wired("condition")]
    private Label lockText = null!;

    [Wired]
    private Label fightingLevel = null!,
        fightInfo = null!,
        sweepInfo = null!,
        dailyAmount = null!;

    [Wired]
    private Label[] sweepNeed = null!;

    [Wired]
    private SwitchToggle fightToggle = null!;

    [Wired]
    private PushButton trainButton = null!,
        sweepButton = null!;

    private bool isStale;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.GrowthSelectPopup;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public override void OnWake()
    {
        base.OnWake();
        tabs.Init();
        fightToggle.Init(AskToSwitch);
        DB_PrefInt[] cells =
        [
            Data.fightingLevel,
            Data.onFighting,
            Data.dailyFightingCost,
            Data.fightDailySweep,
            Data.canSweepSecMission,
            Data.clearChapterBoss,
        ];
        foreach (var cell in cells)
            cell.reporter.Add(_ => isStale = true, this);
    }

    public override void OnShow()
    {
        tabs.Select(0);
        isStale = true;
    }

    /// <summary>
    /// The flag is cleared after the redraw, so a cell reported from within RefreshUI causes no
    /// second one.
    /// </summary>
    public override void OnLateUpdate()
    {
        if (isStale)
            RefreshUI();
        isStale = false;
    }

    public void OpenShop() => shop.Open();

    public void OpenFighting() => tabs.Select(fightingTab);

    public void AllSweep() => Rewards.Show(Fighting.Sweep());

    /// <summary>
    /// Puts the done icon before a met condition and the lock icon before an unmet one, as a sprite
    /// tag inside the label's text.
    /// </summary>
    private static string Ticked(bool isMet, string words) =>
        $"<sprite name=\"{(isMet ? "icon_done" : "lock")}\"> {words}";

    private void AskToSwitch(bool isOn)
    {
        isStale = true; // the switch springs back unless the cell changes
        if (Fighting.Level == 0)
        {
            var reason = Texts.Format("UnlockStatLevel", Texts.Get("SpiritFighting"), 1);
            Refusal.Show(reason);
        }
        else
        {
            // The switch is handed over as an action. When it changes the onFighting cell, the
            // subscription from OnWake marks the popup stale again.
            StageManager.ActOutsideFight(() => Fighting.Switch(isOn));
        }
    }

    private void RefreshUI()
    {
        // LockedBecause is null when the feature is open. The text is then emptied and the overlay
        // hidden, and the tab gets the same null.
        lockText.Text = Fighting.LockedBecause ?? "";
        fightLock.SetActive(Fighting.LockedBecause != null);
        fightingTab.LockBecause(Fighting.LockedBecause);
        fightingLevel.Text = LevelText.Of(Fighting.Level);
        trainButton.Object.SetActive(!Fighting.IsMaxLevel);
        // The speed is shown as a fraction built from its reciprocal: an ApplySpeed of 0.5 gives 1
        // / 0.5 = 2 and reads "1/2".
        fightInfo.Text = Texts.Format(
            "SpiritFightingOption",
            $"1/{NumberText.Decimal(1 / Fighting.ApplySpeed)}",
            NumberText.Decimal(Fighting.ApplyDamage)
        );
        // Set without notifying, since a notification would lead back into AskToSwitch as if the
        // player had pressed the switch.
        fightToggle.SetOnWithoutNotify(Fighting.IsOn);
        ShowSweep();
    }

    private void ShowSweep()
    {
        var hasLevel = Fighting.Level >= Fighting.SweepLevel;
        var levelNeed = Texts.Format("SweepNeed1", Texts.Get("SpiritFighting"), Fighting.SweepLevel);
        var killNeed = Texts.Format("SweepNeed2", Fighting.SweepChapter, Fighting.SweepKills);
        sweepInfo.Text = Texts.Format("SweepInfo", Fighting.FirstChapter, Fighting.LastChapter);
        // The order is fixed: label 0 is the level condition and label 1 the kill condition, so
        // the array needs at least two labels.
        sweepNeed[0].Text = Ticked(hasLevel, levelNeed);
        sweepNeed[1].Text = Ticked(Fighting.HasSweepKillRate, killNeed);
        dailyAmount.Text = Texts.Format(
            "DailyAmount",
            NumberText.Full(Data.dailyFightingCost.Value),
            NumberText.Full(Fighting.DailyAmount)
        );
        // The cell counts sweeps already used today: 0 reads "(1/1)" and 1 reads "(0/1)".
        sweepButton.Words.Text = $"{Texts.Get("Sweep")} ({1 - Data.fightDailySweep.Value}/1)";
        // The first reason that applies is given, and null leaves the button usable. The last text
        // is what remains when CanSweep is false although level and kills both suffice.
        sweepButton.RefuseBecause(
            Fighting.CanSweep ? null
            : !hasLevel ? levelNeed
            : !Fighting.HasSweepKillRate ? killNeed
            : Texts.Get("SweepDoneToday")
        );
    }
}
