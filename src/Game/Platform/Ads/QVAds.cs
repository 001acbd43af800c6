using Engine;

namespace Game;

/// <summary>Keeps one rewarded advertisement loaded, and shows it while the game is frozen and silent.</summary>
public sealed class QVAds : Singleton<QVAds>
{
    private const float ExpirySeconds = 50 * 60;
    private const float PreShowSeconds = 0.6f;
    private const float ReloadSeconds = 0.3f;
    private const float MaxRetrySeconds = 60;
    private const float ExpiryCheckSeconds = 60;
    private const int LoadWaitSeconds = 5;
    private const int ExpiryReloadsPerView = 3;

    private IRewardedAdService? service;
    private Running loading;
    private Running showing;
    private double loadedAt = double.NegativeInfinity;
    private int expiryReloadsLeft;
    private bool hasLoggedLoadFailure;
    private (int Placement, Action? Reward, Action? Cancel) request;

    public static QVAds Ins => Instance;

    /// <summary>The player has bought them off: rewards that ask for an advertisement then come without one.</summary>
    public static bool AreRemoved => DB_PlayerGameData.Ins.adFree.Value > 0;
    public static bool IsAdPlaying => QVServerAction.HasInstance && QVServerAction.Ins.IsAdPlaying;

    /// <summary>An advertisement has earned its reward, which follows.</summary>
    public Signal Rewarded { get; } = new();

    private bool IsLoaded => Time.RealNow - loadedAt < ExpirySeconds;

    public override void OnWake()
    {
        base.OnWake();
        Run(ct => Frames.Every(Clock.Real, ExpiryCheckSeconds, ReplaceExpiredAd, ct));
    }

    public void Init(IRewardedAdService adService)
    {
        service = adService;
        Load(0);
    }

    /// <summary>At most one callback runs. A new request takes the place of one that is still under way.</summary>
    public void ShowRewardedAd(int placement, Action reward, Action? cancel = null) =>
        Request(placement, reward, cancel, isHouse: false);

    /// <summary>The same with the advertisement that the game's own server names.</summary>
    public void Show_HouseRewardedAd(int placement, Action reward, Action? cancel = null) =>
        Request(placement, reward, cancel, isHouse: true);

    private void Request(int placement, Action reward, Action? cancel, bool isHouse)
    {
        request = (placement, reward, cancel);
        if (showing.IsRunning)
            return;
        if (AreRemoved)
            Resolve(isRewarded: true);
        else
            showing = Run(ct => Show(isHouse, ct));
    }

    private async Task Show(bool isHouse, CancellationToken ct)
    {
        var isReady = await (isHouse ? QVAdsHouse.Ins.Load(ct) : Prepare(ct));
        var isRewarded = isReady ? await Play(isHouse ? QVAdsHouse.Ins : service!, ct) : null;
        if (isRewarded == null)
            UI_PopUp.MakePopUp_OK(Texts.Get("ADs"), Texts.Get("AD_POPUP_2"));
        if (isRewarded == null || (isHouse && isRewarded == false))
            LogOutcome("ad_cancel");
        if (isRewarded == true)
        {
            LogOutcome("rv_reward");
            DB_PlayerGameData.Ins.adViewAcc.Value++;
            expiryReloadsLeft = ExpiryReloadsPerView;
        }
        if (!loading.IsRunning)
            Load(ReloadSeconds);
        showing = default; // a callback may ask for the next advertisement
        Resolve(isRewarded == true);
    }

    /// <summary>Blocks input until an advertisement is ready; false when none loads in time.</summary>
    private async Task<bool> Prepare(CancellationToken ct)
    {
        using var waiting = UI_Controller.Ins.ShowProgressBar_GameService();
        if (!IsLoaded)
            Load(0);
        for (var second = 0; second < LoadWaitSeconds && !IsLoaded; second++)
            await Frames.Delay(Clock.Real, 1, ct);
        if (!IsLoaded)
            return false;
        await Frames.Delay(Clock.Real, PreShowSeconds, ct);
        return true;
    }

    /// <summary>Whether it was seen to its end; null when the service failed.</summary>
    private async Task<bool?> Play(IRewardedAdService source, CancellationToken ct)
    {
        var timeScale = Time.Scale;
        var (sound, server) = (SoundManager.Instance, QVServerAction.Ins);
        server.IsAdPlaying = true;
        GControl.TimeScale_Set(0);
        sound.MuteForAd();
        try
        {
            return await source.Show(ct);
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            Log.Warn(nameof(QVAds), $"The advertisement could not be shown: {failure.Message}");
            return null;
        }
        finally
        {
            if (Time.Scale == 0) // else a forced logout has stopped the game for good
                GControl.TimeScale_Set(timeScale);
            sound.RestoreFromAd();
            server.IsAdPlaying = false;
        }
    }

    private void Resolve(bool isRewarded)
    {
        var callback = isRewarded ? request.Reward : request.Cancel;
        request = default;
        if (isRewarded)
            Rewarded.Raise();
        Guard.Run(callback, this);
    }

    private void LogOutcome(string name) =>
        QVAnalytics.Ins.LogEventWithProgress(name, ("placement", $"{request.Placement}"));

    // Only for players who have watched one lately; the others load when they ask.
    private void ReplaceExpiredAd()
    {
        if (expiryReloadsLeft == 0 || IsLoaded || loading.IsRunning || showing.IsRunning)
            return;
        expiryReloadsLeft--;
        Load(0);
    }

    private void Load(float delaySeconds)
    {
        loading.Stop();
        loadedAt = double.NegativeInfinity;
        loading = Run(async ct =>
        {
            await Frames.Delay(Clock.Real, delaySeconds, ct);
            for (
                float retrySeconds = 1;
                service != null && !AreRemoved;
                retrySeconds = Math.Min(2 * retrySeconds, MaxRetrySeconds)
            )
            {
                if (await service.Load(ct))
                {
                    loadedAt = Time.RealNow;
                    return;
                }
                if (!showing.IsRunning && !hasLoggedLoadFailure)
                {
                    hasLoggedLoadFailure = true;
                    QVAnalytics.Ins.LogEventWithProgress("ad_load_fail");
                }
                await Frames.Delay(Clock.Real, retrySeconds, ct);
            }
        });
    }
}
