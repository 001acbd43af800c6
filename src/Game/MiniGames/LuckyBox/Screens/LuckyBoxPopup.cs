using Engine;

namespace Game.Screens;

/// <summary>
/// The flow of the lucky box: stake, run, result. A run begins only when the server knows of its stake, and a payout is
/// shown only when the server has it. A run goes on while another popup covers it.
/// </summary>
public sealed class LuckyBoxPopup : FullScreenGame
{
    private const string RulesSeenKey = "LuckyBoxDescSeen";
    private const string NetworkTrouble = "MESSAGE_SERVER_CONNECT_FAIL_NETWORK_NOT_GOOD";
    private const float UpgradeLockSeconds = 0.2f;
    private const float ResultDelaySeconds = 1;
    private const float SaveLimitSeconds = 45;

    [Wired]
    private LuckyBoxBet bet = null!;

    [Wired]
    private LuckyBoxRules rules = null!;

    [Wired]
    private LuckyBoxFigure box = null!;

    [Wired]
    private LuckyBoxHud hud = null!;

    [Wired]
    private LuckyBoxResult result = null!;

    [Wired]
    private ModalPanel quests = null!,
        shop = null!;

    [Wired]
    private Button leaveButton = null!;

    /// <summary>The start, the stage's clock or the result: each replaces the one before.</summary>
    private Running step;
    private double upgradeLockedUntil;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.LuckyBoxPopup;

    /// <summary>Null while the stake is chosen.</summary>
    public LuckyBoxRun? Current { get; private set; }

    public override bool CanOpen()
    {
        if (!LuckyBox.IsOpen)
            BaseSimpleToastManager.Instance.SetToast("Developing");
        return LuckyBox.IsOpen;
    }

    public override void OnShow()
    {
        base.OnShow();
        ReturnStake();
        ShowBet();
    }

    public override void OnHide()
    {
        step.Stop();
        box.StandStill();
        ReturnStake();
        Current = null;
        base.OnHide();
    }

    public void ShowBet()
    {
        Current = null;
        leaveButton.Interactable = true;
        hud.Object.SetActive(false);
        result.Object.SetActive(false);
        ClosePanels();
        box.Appear();
        bet.Show();
    }

    public void ShowRules() => OpenRules(canStart: false);

    public void ShowQuests() => quests.Open();

    public void ShowShop() => shop.Open();

    /// <summary>The first start on a device shows the rules before.</summary>
    public void StartGame()
    {
        if (LuckyBoxStake.IsTaken || Current != null)
            return;
        if (!bet.CheckStake())
        {
            rules.Object.SetActive(false); // they would hide what it says
            return;
        }
        if (!SaveFile.Values.Get(RulesSeenKey, false))
        {
            OpenRules(canStart: true);
            return;
        }
        if (!QVServerAction.CheckOnline())
            return;
        var stake = bet.Stake;
        bet.IsFrozen = true;
        if (!LuckyBoxStake.Take(stake))
        {
            bet.Show();
            return;
        }
        leaveButton.Interactable = false;
        Replace(ct => SaveStake(stake, ct));
    }

    /// <summary>Begins a run whose stake is settled.</summary>
    public void BeginRun(int stake)
    {
        Current = new LuckyBoxRun(stake, Chance.Source);
        ClosePanels();
        bet.Object.SetActive(false);
        box.Appear();
        hud.Show(Current);
        Replace(RunClock);
    }

    public void Upgrade()
    {
        if (Current is not { IsOver: false } || Time.RealNow < upgradeLockedUntil || !QVServerAction.IsOnline)
            return;
        Current.Open();
        if (!Current.HasExploded)
            SoundManager.PlayInterface("SFX/RelicOpen");
        upgradeLockedUntil = Time.RealNow + UpgradeLockSeconds;
        ShowOutcome();
    }

    public void CashOut()
    {
        if (Current is not { CanCashOut: true })
            return;
        Current.CashOut();
        ShowOutcome();
    }

    /// <summary>Shows what the last choice led to, and goes on with the next stage or the result.</summary>
    public void ShowOutcome()
    {
        var run = Current!;
        hud.Show(run);
        if (run.HasExploded)
            box.Explode();
        else if (run.IsOver)
            box.Open(run.Stage);
        else
            box.HopTo(run.Stage);
        Replace(run.IsOver ? ShowResult : RunClock);
    }

    private void Replace(Func<CancellationToken, Task> next)
    {
        step.Stop();
        step = Run(next);
    }

    private void ClosePanels()
    {
        rules.Object.SetActive(false);
        quests.Object.SetActive(false);
        shop.Object.SetActive(false);
    }

    private void OpenRules(bool canStart)
    {
        rules.Open(canStart);
        SaveFile.Values.Set(RulesSeenKey, true);
        SaveFile.Values.Save();
    }

    private void ReturnStake()
    {
        LuckyBoxStake.Return();
        bet.IsFrozen = false;
    }

    private async Task SaveStake(int stake, CancellationToken ct)
    {
        if (await Save(QVGameSetting.CLOUD_SAVE_LUCKYBOX_START, ct))
        {
            LuckyBoxStake.Spend();
            BeginRun(stake);
            return;
        }
        ReturnStake();
        leaveButton.Interactable = true;
        if (QVServerAction.IsOnline) // else it has been told that another game plays now
            BaseSimpleToastManager.Instance.SetToast(NetworkTrouble);
    }

    // Without a connection the first box stays shut, and its time begins again.
    private async Task RunClock(CancellationToken ct)
    {
        var run = Current!;
        while (!ct.IsCancellationRequested)
        {
            for (float left = LuckyBoxRun.StageSeconds; left > 0; left -= Time.Step(Clock.Real))
            {
                hud.ShowTime(left);
                await Frames.Next(ct);
            }
            hud.ShowTime(0);
            if (run.CanCashOut)
                CashOut();
            else
                Upgrade();
        }
    }

    private async Task ShowResult(CancellationToken ct)
    {
        var run = Current!;
        var due = Time.RealNow + ResultDelaySeconds;
        while (run.Payout > 0 && !await Save(QVGameSetting.CLOUD_SAVE_LUCKYBOX_RESULT, ct))
        {
            if (!QVServerAction.IsOnline)
                return; // the end of a login has a message of its own, which leads out of the game
            var isRead = false;
            UI_PopUp.MakePopUp_OK(Texts.Get("NETWORK_ERROR"), Texts.Get(NetworkTrouble), () => isRead = true);
            await Frames.Until(() => isRead, ct);
        }
        await Frames.Until(() => Time.RealNow >= due, ct);
        leaveButton.Interactable = true;
        result.Show(run);
    }

    private async Task<bool> Save(int reason, CancellationToken ct)
    {
        if (!QVServerAction.IsOnline)
            return false;
        using var waiting = UI_Controller.Ins.ShowProgressBar_Server(SaveLimitSeconds);
        bool? hasArrived = null;
        var limit = Time.RealNow + SaveLimitSeconds;
        var saving = Run(async token => hasArrived = await QVServerAction.Ins.SaveToServer(reason, token));
        await Frames.Until(() => hasArrived != null || Time.RealNow >= limit, ct);
        saving.Stop();
        return hasArrived == true;
    }
}
