using Engine;
using Game.Battle;

namespace Game.Boot;

/// <summary>The way from the tap on the title to the first playable frame. It outlives the title scene.</summary>
public sealed class Start_Background : Singleton<Start_Background>
{
    private const float WarmupSaveDelaySeconds = 0.5f;
    private const float FirstTouchDelaySeconds = 0.5f;
    private const float StoneNoticeDelaySeconds = 1.5f;

    private Running flow;

    protected override bool SurvivesScenes => true;

    private static QVServerAction Client => QVServerAction.Ins;
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public override void OnWake()
    {
        base.OnWake();
        Client.StartNow.Add(StartGame, this);
    }

    public void TapToStart()
    {
        Client.funnel_boot_put("tap_touch");
        if (Client.bLogined)
            StartGame();
        else
            Client.game_start_check_doing();
    }

    public void StartGame()
    {
        if (!flow.IsRunning && !UI_Controller.Ins.isForceQuit_FromServerOrder)
            flow = Run(Start);
    }

    private async Task Start(CancellationToken ct)
    {
        await WaitForDownload(ct);
        using var waiting = ShowWaiting();
        await Frames.Next(ct);
        // Before the scene, which computes the player's stats from these cells.
        SubArrows.FixSubArrowOverCap();
        Summons.FillUpJobTickets();
        Data.MigrateGradedStonesToUnified();
        Data.MigrateVipProfileFrame();
        if (!await TryLoadBattle(ct))
            return;
        UI_Controller.Ins.SetTouchBlock(FirstTouchDelaySeconds);
        Client.funnel_boot_put("scene_ok");
        Client.game_main_check_all_doing(QVGameSetting.GMCK_GAME_MANAGER_FIRST);
        Run(ShowConvertedStones);
        if (FirstRun.NeedsGender)
            AskForGender();
        else
            HandOver(playsOpening: Data.firstCastle.Value == 0);
    }

    private static async Task WaitForDownload(CancellationToken ct)
    {
        var download = DownloadManager.Instance;
        if (download.IsDownloadCompleted)
            return;
        using (ShowWaiting())
        {
            download.RequestShowDownloadUI();
            await Frames.Until(() => download.IsDownloadCompleted || download.IsDownloadUIVisible, ct);
        }
        await Frames.Until(() => download.IsDownloadCompleted, ct);
    }

    private async Task<bool> TryLoadBattle(CancellationToken ct)
    {
        try
        {
            if (Packs.State(DownloadManager.GameSceneKey) != PackState.Completed)
                await Packs.Download(DownloadManager.GameSceneKey, ShowPercent, ct);
            await Scenes.Load(SceneNames.Battle).WaitAsync(ct);
            return true;
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            Log.Warn("Start", $"The battle could not be loaded: {failure}");
            var error = SceneLoadError.Describe(failure, App.Current.Device.Online);
            UI_PopUp.MakePopUp_OK(Texts.Get("ERROR"), error, StartGame);
            return false;
        }

        static void ShowPercent(PackProgress progress) =>
            UI_Controller.Ins.SetProgressBarText_Server(DownloadGauge.Percent(progress.Share));
    }

    private void AskForGender()
    {
        StageManager.Instance.WaitForOpening();
        SoundManager.Instance.PlayGenderSelectBgm();
        FirstRun.Begin();
        if (FirstRun.NeedsGender)
            GenderSelectPopup.Open(() => HandOver(playsOpening: true));
        else
            HandOver(playsOpening: true);
    }

    private void HandOver(bool playsOpening)
    {
        if (playsOpening)
            StageManager.Instance.PlayOpeningSequence();
        StatManager.Instance.CalPowerPoint();
        Data.firstCastle.Value = 1;
        Run(SaveOnce);
        QVProcessExitReporter.Ins.ReportPreviousExits();
    }

    /// <summary>The first save of a run is the slowest, so it happens before the player asks for one.</summary>
    private static async Task SaveOnce(CancellationToken ct)
    {
        await Frames.Delay(Clock.Real, WarmupSaveDelaySeconds, ct);
        if (!Client.hasBuiltSaveJsonThisSession && !Client.isCloudSavingNow)
            Client.account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_WARMUP, true);
    }

    private static async Task ShowConvertedStones(CancellationToken ct)
    {
        await Frames.Delay(Clock.Real, StoneNoticeDelaySeconds, ct);
        await Frames.Until(() => PopupManager.Instance.IsScreenFree, ct);
        Reward[] stones =
        [
            new(MoneyVisualType.CastleStone, Data.pendingStoneConvertCastle),
            new(MoneyVisualType.BeyondStone, Data.pendingStoneConvertBeyond),
        ];
        Data.pendingStoneConvertCastle = Data.pendingStoneConvertBeyond = 0;
        if (Array.FindAll(stones, stone => stone.Amount > 0) is { Length: > 0 } converted)
            BaseItemToast.Instance.Open(converted, Texts.Get("StonesConverted"));
    }

    private static IDisposable ShowWaiting() => UI_Controller.Ins.ShowProgressBar_Server(float.PositiveInfinity);
}
