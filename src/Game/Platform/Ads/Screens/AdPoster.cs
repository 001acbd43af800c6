using Engine;

namespace Game.Screens;

/// <summary>A poster of the game's own world. Closing it before its countdown ends gives up the reward.</summary>
public sealed class AdPoster : Component
{
    private const int Seconds = 5;

    [Wired]
    private Label countdown = null!;

    [Wired]
    private SceneObject poster = null!;
    private bool isClosed;

    public void Close() => isClosed = true;

    /// <summary>True when the countdown ran to its end.</summary>
    public async Task<bool> Play(CancellationToken ct)
    {
        poster.ScaleTo(1, 0.35f, new TweenOptions(Ease.OutBack), 0.85f);
        for (var left = Seconds; left > 0 && !isClosed; left--)
        {
            countdown.Text = Texts.Format("AdRewardIn", left);
            var next = Time.RealNow + 1;
            await Frames.Until(() => isClosed || Time.RealNow >= next, ct);
        }
        Object.Destroy();
        return !isClosed;
    }
}

/// <summary>Serves the poster as the rewarded advertisement.</summary>
public sealed class PosterAds : Starter, IRewardedAdService
{
    public override void Begin(SceneObject life)
    {
        if (QVAds.AreRemoved)
            QVAnalytics.Ins.ApplyStoredConsent();
        else
            AdConsent.Instance.InitializeAdsConsent(new ConsentForm(), this);
    }

    public Task<bool> Load(CancellationToken ct) => Task.FromResult(QVGameSetting.Ins.i_ad_poster_fails == 0);

    public Task<bool> Show(CancellationToken ct)
    {
        var earned = new AdValue(Micros: 0); // nobody pays for the game's own poster
        AttributionEvents.TrackAdImpression("poster", "rewarded_video", earned, nameof(PosterAds), source: "");
        return Templates.Create<AdPoster>("AdPoster").Play(ct);
    }
}
